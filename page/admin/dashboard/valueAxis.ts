import type { ChartOptions } from "chart.js";

type Axis = NonNullable<NonNullable<ChartOptions<"bar">["scales"]>[string]>;

/**
 * A logarithmic axis, because the figures may differ by a factor of a thousand. It begins below the smallest figure,
 * which would otherwise have no bar. Its labels are powers of ten and, for small ranges, also 2 and 5 times these.
 */
export function valueAxis(
  values: readonly number[],
  { font_color: color, grey }: { font_color: string; grey: string },
) {
  const smallest = Math.min(1, ...values.filter((value) => value > 0));
  const axis: Axis = {
    type: "logarithmic",
    min: smallest / 2,
    border: { display: false },
    grid: { color: grey },
    ticks: {
      color,
      font: { size: 12 },
      callback(value) {
        const number = Number(value);
        const digits = number / 10 ** Math.floor(Math.log10(number));
        const isWritten = digits === 1 || (this.max / this.min < 300 && [2, 5].includes(digits));
        return number >= 1 && isWritten ? number.toLocaleString("en") : null;
      },
    },
  };
  return axis;
}
