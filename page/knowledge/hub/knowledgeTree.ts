import type { Folders } from "@page/data/model/knowledge";
import { documentExtensionOf } from "@page/documents/import/externalPath";
import type { KnowledgeDocument, KnowledgeItem } from "@page/state/AppState";

/** These folders always exist. They hold the documents that are in no other folder. */
const roots = [
  ["mrcRoot", "📕 General content"],
  ["qaRoot", "📘 Q&A"],
  ["domainRoot", "🌐 Domains pages"],
  ["canvasRoot", "🖌 Canvas content"],
] as const;

export const rootIds: string[] = roots.map(([id]) => id);

/** All folders and documents in a flat list, from which the tree control makes its tree. */
export function buildKnowledgeTree(
  folders: readonly Folders[],
  documents: readonly KnowledgeDocument[],
): KnowledgeItem[] {
  return [
    ...folders.map((folder) => ({
      ...folder,
      name: folder.name || "No title",
      parent: folder.parent || "root",
      droppable: true,
      children: [],
    })),
    ...roots.map(([id, name]) => ({
      id,
      name,
      droppable: true,
      status: "active",
      parent: "root",
      readOnly: true,
    })),
    ...documents.map((document) => {
      const { id, folderid, type, external_path } = document;
      const extension = fileExtensionOf(external_path);
      return {
        id: String(id),
        parent: folderid || (type === "readComprehensionUrl" ? "domainRoot" : "mrcRoot"),
        name: shownTitle(document),
        droppable: false,
        ...(extension && { type: extension, external_path }),
      };
    }),
  ];
}

/** The extension of a file, if it looks like one. The address of a crawled page may end in anything. */
function fileExtensionOf(externalPath?: string | null) {
  const extension = documentExtensionOf(externalPath ?? "");
  return /^[a-z\d]+$/i.test(extension) ? extension : "";
}

/** The title as the tree shows it. Files are stored without the extension in their title. */
function shownTitle({ title, external_path }: KnowledgeDocument) {
  if (!title) return "No title";
  const extension = fileExtensionOf(external_path);
  return extension ? `${titleToStore(title, external_path)}.${extension}` : title;
}

/** Removes the extension that the tree shows, if the user has typed it too. */
export function titleToStore(name: string, externalPath?: string | null) {
  const ending = `.${fileExtensionOf(externalPath)}`;
  return ending.length > 1 && name.toLowerCase().endsWith(ending.toLowerCase()) ? name.slice(0, -ending.length) : name;
}
