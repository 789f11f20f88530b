import type { syntaxTree } from "@codemirror/language";

export interface CodeProblem {
  from: number;
  to: number;
  message: string;
}

/** A string that is closed by the same quotes that opened it. */
const wholeText = /^[a-z]*("""|'''|"|')(?:[^\\]|\\.)*?\1$/is;

/**
 * Finds errors in Python code. The parser accepts open strings and wrong indentation, because it must also handle
 * unfinished code, so these are checked here.
 */
export function pythonProblems(tree: ReturnType<typeof syntaxTree>, code: string): CodeProblem[] {
  const problems: CodeProblem[] = [];
  const indentOf = (place: number) => {
    const before = code.slice(code.lastIndexOf("\n", place - 1) + 1, place);
    return before.trim() ? undefined : before;
  };

  tree.iterate({
    enter({ type, from, to, node }) {
      if (type.isError) problems.push({ from, to: Math.max(to, from + 1), message: "Syntax error" });
      if (type.name === "String" && !wholeText.test(code.slice(from, to))) {
        problems.push({ from, to, message: "This text has no closing quote" });
      }
      if (type.name !== "Script" && type.name !== "Body") return;
      let indent: string | undefined = type.name === "Script" ? "" : undefined;
      for (let statement = node.firstChild; statement; statement = statement.nextSibling) {
        const ownIndent = statement.type.isError || statement.name === "Comment" ? undefined : indentOf(statement.from);
        if (ownIndent === undefined || statement.name === ":") continue;
        indent ??= ownIndent;
        if (ownIndent === indent) continue;
        problems.push({ from: statement.from, to: statement.to, message: "Unexpected indentation" });
      }
    },
  });
  return problems.sort((one, other) => one.from - other.from);
}
