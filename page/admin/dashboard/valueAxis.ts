import type { ChartOptions } from "chart.js";

type Axis = NonNullable<NonNullable<ChartOptions<"bar">["scales"]>[string]>;

/**
 * For figures that differ by a factor of a thousand. It begins below the smallest one, which would otherwise have no bar,
 * and writes out powers of ten, and 2 and 5 between them where there is room.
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
