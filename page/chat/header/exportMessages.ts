import type { ShownMessage } from "@page/controls/chat/ShownMessage";

/** Removes diagrams and generated images, which can't be read as text. */
export const cleanTextForExport = (text: string) =>
  text.replace(/```mermaid.*?```/gs, "").replace(/!\[vq_image\]\([^)]*\)/g, "![image]");

/** Saves the conversation as a file. */
export function createMessagesExportFile(messages: readonly ShownMessage[], chatId = "") {
  const exported = messages.map(({ _id, user, text, createdAt }) => ({
    id: _id,
    user,
    text: cleanTextForExport(text ?? ""),
    createdAt,
  }));
  const file = new Blob([JSON.stringify(exported, null, 4)], { type: "text/plain;charset=utf-8" });
  const link = document.createElement("a");
  link.href = URL.createObjectURL(file);
  link.download = `${chatId}-messages-export.txt`;
  link.click();
  // The browser reads the address some time after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
