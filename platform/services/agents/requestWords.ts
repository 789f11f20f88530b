/**
 * Words in a message that tell an agent what to put into its answer, how to write it or how to fail. The rest of the
 * message is answered as usual. The word "help" lists them all.
 */
export const requestWords = {
  thinking: "show my reasoning first",
  code: "add code in several languages",
  table: "add a table",
  diagram: "draw a diagram",
  "two diagrams": "draw two",
  "broken diagram": "draw one that cannot be drawn",
  "sequence diagram": "draw who talks to whom",
  maths: "add formulas",
  footnotes: "add footnotes",
  picture: "show stored pictures",
  links: "add eight links and bare addresses",
  html: "add raw HTML with a script in it",
  "3d": "add a 3D object as text",
  media: "hand over pictures, a film, a sound, a 3D model and files that I made",
  "web results": "show what I found on the web",
  "use tools": "call a function of each kind",
  "in the canvas": "write the answer into the chat's canvas as well",
  suggestion: "end with a suggestion in place of questions",
  "make a plan": "work as a planner and ask before I begin",
  "ask at each step": "as a planner, ask before each step too",
  "use my desktop": "as a planner, do one step on the desktop",

  slowly: "write slowly, which leaves time to stop me",
  "at length": "write 100,000 characters",

  "error 401": "refuse the request with an error code",
  "error 500": "fail the request",
  "time out": "let the request time out, but answer all the same",
  "stay silent": "accept the request and never write a word",
  "stop half way": "fall silent in the middle of the answer",
  "fail half way": "give up in the middle and say so",
  "empty answer": "end without a word",
} as const;

export type RequestWord = keyof typeof requestWords;

/** The longest words first, so that "two diagrams" is not also found as "diagram". */
const words = (Object.keys(requestWords) as RequestWord[]).sort((a, b) => b.length - a.length);
const pattern = new RegExp(`\\b(?:${words.join("|")})\\b`, "gi");

export const isRequestWord = (text?: string): text is RequestWord => Object.hasOwn(requestWords, text ?? "");

/** Returns the words in a message, in the order of the table, and the rest of its text. */
export function readRequest(message: string) {
  const found = new Set(message.match(pattern)?.map((word) => word.toLowerCase()));
  return {
    asks: new Set((Object.keys(requestWords) as RequestWord[]).filter((word) => found.has(word))),
    question: message.replace(pattern, " "),
  };
}
