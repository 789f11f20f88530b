import { expect, it } from "vitest";
import { pictureSize } from "./copyRenderedAnswer";

it.each([
  { drawn: [1400, 700], copied: [700, 350] },
  { drawn: [300, 600], copied: [350, 700] },
  { drawn: [100, 1000], copied: [75, 750] },
  { drawn: [200, 200], copied: [350, 350] },
])("copies a diagram of $drawn as a picture of $copied", ({ drawn: [width = 0, height = 0], copied }) => {
  expect(Object.values(pictureSize(width, height))).toEqual(copied);
});
