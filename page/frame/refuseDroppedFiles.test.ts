import { fireEvent } from "@testing-library/react";
import { expect, it } from "vitest";
import { refuseDroppedFiles } from "./refuseDroppedFiles";

it("lets no dropped file replace the page, and all else through", () => {
  const stop = refuseDroppedFiles();
  const files = { dataTransfer: { types: ["Files"] } };
  expect([fireEvent.dragOver(document.body, files), fireEvent.drop(document.body, files)]).toEqual([false, false]);
  expect(fireEvent.drop(document.body, { dataTransfer: { types: ["text/plain"] } })).toBe(true);
  stop();
  expect(fireEvent.drop(document.body, files)).toBe(true);
});
