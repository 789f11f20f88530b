import { array, boolean, object, string, ValidationError } from "yup";

type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** The first mistake in the definitions of the arguments, with its place in the JSON. */
function faultIn(properties: Fields): { place: string; message: string } | undefined {
  for (const [name, definition] of Object.entries(properties)) {
    if (!isRecord(definition)) return { place: name, message: `Property "${name}" must be an object` };
    for (const field of ["type", "description"]) {
      if (!definition[field]) {
        return { place: `${name}.${field}`, message: `Property "${name}" must have a ${field} field` };
      }
    }
  }
}

/** Checks the description of a function's arguments, which agents read before they call the function. */
export const parametersVal = object({
  type: string()
    .required("Type is required")
    .test("object", 'Type must be "object"', (type) => !type || type === "object"),
  properties: object()
    .required()
    .default(undefined)
    .test("properties-structure", "Properties must contain valid field definitions", (properties, { path }) => {
      const fault = isRecord(properties) && faultIn(properties);
      return !fault || new ValidationError(fault.message, properties, `${path}.${fault.place}`);
    }),
  required: array()
    .of(string().required("Required fields must be strings"))
    .nullable()
    .test("required-fields-exist", "Required fields must exist in properties", function (names) {
      const { properties } = this.parent;
      if (!Array.isArray(names) || !isRecord(properties)) return true;
      const missing = names.find((name) => !Object.hasOwn(properties, name));
      return (
        missing === undefined ||
        this.createError({ message: `Required field "${missing}" must be defined in properties` })
      );
    }),
  additionalProperties: boolean().nullable(),
})
  .typeError("Parameters must be an object")
  .required()
  .default(undefined)
  .label("Parameters");

/** The mistakes for the margin of the editor. Each is shown at the nearest place that exists in the text. */
export function parametersProblems(parameters: unknown) {
  try {
    parametersVal.validateSync(parameters, { abortEarly: false, disableStackTrace: true });
    return [];
  } catch (error) {
    if (!(error instanceof ValidationError)) throw error;
    const mistakes = error.inner.length > 0 ? error.inner : [error];
    return mistakes.map(({ path = "", message }) => ({
      path: writtenPart(parameters, path.split(".")),
      message,
      severity: "error",
    }));
  }
}

function writtenPart(value: unknown, [name, ...further]: string[]): string[] {
  if (name === undefined || !isRecord(value) || !Object.hasOwn(value, name)) return [];
  return [name, ...writtenPart(value[name], further)];
}
