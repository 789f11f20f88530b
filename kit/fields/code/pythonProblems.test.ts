import { pythonLanguage } from "@codemirror/lang-python";
import { expect, it } from "vitest";
import { pythonProblems } from "./pythonProblems";

const program = `import pandas as pd

# Rows by week.
@cached
def table(rows, *, country="SE"):
    """A text
  of two lines"""
    if rows: return [row for row in rows if row]
    print(f'{country:>3} {rows!r}', """ "quoted" """, 'it\\'s')
      # a comment may stand anywhere
    return {**rows, "sum": lambda: 1}


class Report(Base):
    title: str = (
  "North"
    )

try:
  pass
except Error as error:
  raise Problem from error
else:
    x = 1; y = 2
`;

it.each([
  ["a whole program", program, undefined],
  ["nothing", "", undefined],
  ["no colon", "x = 1\ndef f()\n    return 1\n", 2],
  ["an open bracket", "print((1, 2)\nx = 1\n", 2],
  ["an open text", "x = 1\ny = 'abc\nz = 2\n", 2],
  ["a line that stands too far in", "a = 1\n    b = 2\n", 2],
  ["a line that stands too far out", "def f():\n    a = 1\n  b = 2\n", 3],
  ["no block", "if a:\nb = 1\n", 2],
  ["no value", "x = \ny = 1", 1],
])("finds the line in code with %s", (_, code, line) => {
  const [problem] = pythonProblems(pythonLanguage.parser.parse(code), code);
  expect(problem && code.slice(0, problem.from).split("\n").length).toBe(line);
});
