import { expect, it } from "vitest";
import { AppFormUtilities } from "./AppFormUtilities";

it("makes a part of each value that is not left out, and of a file a file", () => {
  const file = new File(["text"], "notes.txt");
  const data = AppFormUtilities.getFormData({ a: 1, b: 2, file }, [["b"]]);
  expect([...data.keys()]).toEqual(["a", "file"]);
  expect(data.get("a")).toBe("1");
  expect((data.get("file") as File).name).toBe("notes.txt");
});
