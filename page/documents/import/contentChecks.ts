/** Returns what is wrong with a file's text. Each message is shown as a toast of its own. */
type ContentCheck = (fileName: string, text: string) => string[];

/** Limits the messages: in a file of the wrong kind every line is wrong. */
const maxShownProblems = 10;

const shortened = (problems: string[]) =>
  problems.length > maxShownProblems
    ? [...problems.slice(0, maxShownProblems), `${problems.length - maxShownProblems} more lines are wrong`]
    : problems;

const filledLines = (text: string) => text.split("\n").filter((line) => line.trim());

const conversationRule =
  "Each line in the jsonl file must be a valid json with a 'messages' property containing an array of objects. Each object must have only 'role' and 'content' properties, both strings.";

const checkConversations: ContentCheck = (fileName, text) =>
  shortened(
    filledLines(text).flatMap((line, index) =>
      isConversation(line) ? [] : `Error while importing file ${fileName} on index ${index}\n${conversationRule}`,
    ),
  );

function isConversation(line: string) {
  try {
    const { messages } = JSON.parse(line);
    return Array.isArray(messages) && messages.length > 0 && messages.every(isMessage);
  } catch {
    return false;
  }
}

const isMessage = (message: unknown) =>
  typeof message === "object" &&
  message !== null &&
  Object.keys(message).sort().join() === "content,role" &&
  Object.values(message).every((value) => typeof value === "string");

const maxCharacters = 6000;

const checkQuestions: ContentCheck = (fileName, text) => {
  const problems = text.trim()
    ? filledLines(text).flatMap((line, index) =>
        questionProblems(line).map((problem) => `Line ${index + 1}: ${problem}`),
      )
    : ["File parsing error: Empty file content"];
  return problems.length > 0 ? [`Error while importing file ${fileName}:\n${shortened(problems).join("\n")}`] : [];
};

function questionProblems(line: string): string[] {
  const fields = line.split(";").map((field) => field.trim());
  if (fields.length < 2 || fields.length > 4) {
    return ["Invalid number of fields. Expected 2-4 fields (question;answer;reasoning; context)"];
  }
  const names = ["Question", "Answer", "Reasoning", "Context"];
  return [
    ...names.slice(0, 2).flatMap((name, position) => (fields[position] ? [] : `${name} field is required`)),
    ...fields.flatMap((field, position) =>
      field.length > maxCharacters ? `${names[position]} exceeds ${maxCharacters} characters` : [],
    ),
  ];
}

/** The checks by the type of the import. Files of other types are not checked. */
export const contentChecks: Record<string, ContentCheck | undefined> = {
  gen_ai_training: checkConversations,
  benchmark_ai: checkQuestions,
};
