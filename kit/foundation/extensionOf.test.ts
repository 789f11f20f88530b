import { expect, it } from "vitest";
import { extensionOf } from "./extensionOf";

it.each([
  ["Report.final.PDF", "PDF"],
  ["s3://store/w/1790000000000lanes.xlsx", "xlsx"],
  ["README", ""],
  ["README.", ""],
  [".gitignore", ""],
  ["notes/.gitignore", ""],
  ["v1.2/README", ""],
])("finds in %s the extension '%s'", (path, extension) => expect(extensionOf(path)).toBe(extension));
