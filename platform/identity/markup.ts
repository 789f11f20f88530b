/** A piece of HTML. All values that are put into it are escaped. */
export class Markup {
  constructor(readonly text: string) {}
}

type Value = Markup | string | false | undefined | (Markup | string)[];

const escapeText = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

function textOf(value: Value): string {
  if (Array.isArray(value)) return value.map(textOf).join("");
  if (value instanceof Markup) return value.text;
  return value ? escapeText(value) : "";
}

export const markup = (parts: TemplateStringsArray, ...values: Value[]) =>
  new Markup(parts.reduce((text, part, index) => text + textOf(values[index - 1]) + part));
