import type { QuantumDocument, QuantumNode } from "@kit/editor/documentValues";
import { documentToMarkdown } from "@kit/editor/extraction/documentToMarkdown";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { appHistory, Route } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { registerPageTexts } from "@page/state/texts/registerPageTexts";
import { userIds, workspaceIds } from "@platform/seed/ids";
import { act, render, waitFor, within } from "@testing-library/react";
import { expect } from "vitest";
import type { DocumentEditor, DocumentEditorOptions } from "../DocumentEditor";
import { DocumentScreen, type Person } from "../samples/DocumentScreen";

const workspaceid = workspaceIds.support;

export const addressOf = (documentId = "") => `/workspaces/${workspaceid}/mrc_contents/${documentId}`;

export const paragraph = (text: string, type = "paragraph") => ({ type, children: [{ text }] });

/** Creates a document for a single test. */
export async function createDocument(texts: string[], fields: object = {}) {
  const blocks = texts.map((text, index) => paragraph(text, index ? "paragraph" : "title"));
  const { data } = await TrainingDataService.postTrainingData({
    data: [
      {
        workspaceid,
        type: "readComprehensionContent",
        document: JSON.stringify(blocks),
        rawtext: documentToMarkdown(blocks),
        ...fields,
      },
    ],
  });
  return data?.data[0]?.id as string;
}

export async function storedDocument(id: string) {
  const { data } = await TrainingDataService.getDocumentById(id, undefined, workspaceid);
  return data?.data[0];
}

const textOf = (node: QuantumNode): string => (node.children ? node.children.map(textOf).join("") : node.text);
export const linesOf = (blocks: unknown) => (blocks as QuantumDocument | undefined)?.map(textOf);

/** Opens a document as one person. Several people can have it open at the same time, as in several windows. */
export async function openDocument(person: Person, documentId: string, options: Partial<DocumentEditorOptions> = {}) {
  let document: DocumentEditor | undefined;
  let drawings = 0;
  const onDrawn = (drawn: DocumentEditor) => {
    document = drawn;
    drawings++;
  };
  registerPageTexts();
  history.replaceState(null, "", addressOf(documentId));
  const { container, unmount } = render(
    <ToastProvider>
      <FrameStage
        user={{ id: userIds[person], username: person }}
        state={{
          workspaces: [{ id: workspaceid, title: "Northwind Support" } as never],
          activeWorkspaceID: workspaceid,
        }}
      >
        <Route path={routes.mrc_contents}>
          {({ documentId }: { documentId?: string }) => (
            <DocumentScreen
              savingInterval={100}
              {...options}
              documentId={documentId}
              person={person}
              onDrawn={onDrawn}
            />
          )}
        </Route>
      </FrameStage>
    </ToastProvider>,
  );

  const held = () => document as DocumentEditor;
  return {
    view: within(container),
    unmount,
    document: held,
    /** How often the screen was drawn. */
    drawings: () => drawings,
    lines: () => linesOf(held().editor?.children),
    /** Edits the document as the person would. */
    edit: (change: (editor: QuantumEditor) => void) => act(async () => change(held().editor as QuantumEditor)),
    untilOpen: () => waitFor(() => expect(held().editor?.children.length).toBeGreaterThan(0)),
  };
}

export const goToDocument = (documentId?: string) => act(async () => appHistory.push(addressOf(documentId)));
