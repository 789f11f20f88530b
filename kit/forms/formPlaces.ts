import { type AnyObjectSchema, reach } from "yup";
import { type FormErrors, wholeForm } from "./checkValues";
import { liesIn } from "./fieldPath";

interface FieldPlace {
  element: HTMLElement;
  label?: string;
}

/** A part of a form that can be closed. It then draws none of its fields. */
export interface SectionPlace {
  element: HTMLElement;
  /** The labels of its fields, by name. */
  fields: Readonly<Record<string, string>>;
  open: () => void;
}

/** Something that keeps a form from being sent. */
export interface FormProblem {
  /** The field's name. */
  name: string;
  label: string;
  message: string;
}

/** All messages in a record of errors, each with its path. */
function messagesOf(errors: unknown, path = ""): [path: string, message: string][] {
  if (typeof errors === "string") return [[path, errors]];
  if (typeof errors !== "object" || errors === null) return [];
  return Object.entries(errors).flatMap(([name, error]) => messagesOf(error, path ? `${path}.${name}` : name));
}

/** The number of these fields that have an error. */
export function countProblems(errors: FormErrors, fields: readonly string[]): number {
  const messages = messagesOf(errors);
  return fields.filter((field) => messages.some(([path]) => liesIn(path, field))).length;
}

function labelInSchema(schema: AnyObjectSchema | undefined, name: string): string | undefined {
  try {
    return schema && (reach(schema, name) as { spec?: { label?: string } }).spec?.label;
  } catch {
    return undefined;
  }
}

/** Turns "agentFnParams" into "Agent fn params". */
const inWords = (name: string) => {
  const words = name.replace(/[._[\]]+/g, " ").replace(/(?<=[a-z\d])[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`);
  return words.charAt(0).toUpperCase() + words.slice(1);
};

const focusable = ["input", "textarea", "select", "button", "[contenteditable=true]", "[tabindex]"]
  .map((selector) => `${selector}:not(:disabled, [type=hidden], [tabindex="-1"])`)
  .join();

/**
 * Knows the elements of a form's fields and sections, so that the user can be led to a field, even in a closed section.
 */
export function createFormPlaces() {
  const fields = new Map<string, FieldPlace>();
  const sections = new Set<SectionPlace>();
  /** The field that gets the focus when its section has opened. */
  let awaited: string | undefined;

  const sectionOf = (name: string) =>
    [...sections].find((section) => Object.keys(section.fields).some((field) => liesIn(name, field)));

  function focus({ element }: FieldPlace) {
    element.scrollIntoView?.({ block: "center" });
    element.querySelector<HTMLElement>(focusable)?.focus({ preventScroll: true });
  }

  return {
    addField(name: string, place: FieldPlace) {
      fields.set(name, place);
      if (awaited === name) {
        awaited = undefined;
        focus(place);
      }
      return () => {
        if (fields.get(name) === place) fields.delete(name);
      };
    },
    addSection(section: SectionPlace) {
      sections.add(section);
      return () => void sections.delete(section);
    },

    /** Whether the field is on the screen or in a closed section. */
    has: (name: string) => fields.has(name) || sectionOf(name) !== undefined,

    /** Whether the field is on the screen. */
    isShown: (name: string) => fields.has(name),

    /** Scrolls to a field and gives it the focus. */
    lead(name: string) {
      const place = fields.get(name);
      awaited = place ? undefined : name;
      if (place) focus(place);
      else sectionOf(name)?.open();
    },

    /** The fields with errors, in their order on the screen. */
    problemsOf(errors: FormErrors, schema?: AnyObjectSchema): FormProblem[] {
      const names = [...fields.keys(), ...[...sections].flatMap((section) => Object.keys(section.fields))];
      const found = new Map<string, FormProblem & { element?: HTMLElement }>();
      for (const [path, message] of messagesOf(errors)) {
        const name = names.find((known) => liesIn(path, known)) ?? path;
        const section = sectionOf(name);
        const label =
          name === wholeForm
            ? message
            : fields.get(name)?.label || section?.fields[name] || labelInSchema(schema, name) || inWords(name);
        found.set(name, { name, label, message, element: fields.get(name)?.element ?? section?.element });
      }
      return [...found.values()]
        .sort((one, other) => {
          if (!one.element || !other.element) return Number(!one.element) - Number(!other.element);
          const order = one.element.compareDocumentPosition(other.element);
          return order & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : order & Node.DOCUMENT_POSITION_PRECEDING ? 1 : 0;
        })
        .map(({ name, label, message }) => ({ name, label, message }));
    },
  };
}

export type FormPlaces = ReturnType<typeof createFormPlaces>;
