/**
 * A colour of six hexadecimal digits, given an opacity: `new Color("#1db8c6").alpha(0.1).css()`. A public name, kept
 * on purpose.
 */
export class Color {
  readonly r: number;
  readonly g: number;
  readonly b: number;
  a?: number;

  constructor(hexadecimal: string) {
    const digits = hexadecimal.replace("#", "");
    const part = (start: number) => Number.parseInt(digits.slice(start, start + 2), 16);
    this.r = part(0);
    this.g = part(2);
    this.b = part(4);
  }

  alpha(a: number): this {
    this.a = a;
    return this;
  }

  css(): string {
    return `rgba(${this.r}, ${this.g}, ${this.b}, ${this.a})`;
  }
}
