export const upperCaseFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

export const camelCaseToSpaced = (text: string) =>
  upperCaseFirstLetter(text.replace(/([a-z0-9])([A-Z0-9])/g, (_, end, start) => `${end} ${start.toLowerCase()}`));
