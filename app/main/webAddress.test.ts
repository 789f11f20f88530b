import { expect, it, vi } from "vitest";

vi.mock("electron", () => ({ shell: {} }));
const { addressForLog } = await import("./webAddress");

it.each([
  ["https://a.example/files/x.pdf?signature=secret", "https://a.example/files/x.pdf"],
  ["ftp://mia:secret@a.example/files", "ftp://a.example/files"],
  ["mailto:mia@northwind.example?subject=secret", "mailto:northwind.example"],
  ["data:text/plain,secret", "data:"],
  ["https://a.example/@team", "https://a.example/@team"],
])("logs %s as %s", (address, logged) => expect(addressForLog(address)).toBe(logged));
