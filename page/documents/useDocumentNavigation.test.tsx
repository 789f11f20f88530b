import { FrameStage } from "@page/frame/testing/FrameStage";
import { renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import { type DocumentRoute, useDocumentNavigation } from "./useDocumentNavigation";

const user = { id: "mia" };

it.each<{ route: DocumentRoute; document: string; list: string }>([
  { route: "mrc_contents", document: "mrc_contents/7", list: "mrc_contents" },
  { route: "nlp", document: "nlp/7", list: "nlp" },
  { route: "rc", document: "documents/rc/7", list: "rc" },
  { route: "gn", document: "documents/gn/7", list: "gn" },
])("the documents of $route lie at $document", ({ route, document, list }) => {
  const { result } = renderHook(() => useDocumentNavigation({ route }), {
    wrapper: ({ children }) => (
      <FrameStage user={user} state={{ activeWorkspaceID: "w" }}>
        {children}
      </FrameStage>
    ),
  });
  const { goToTrainMode, goToParser, goToMrcDocument } = result.current;
  const addresses = [() => goToTrainMode({ docID: 7 }), goToParser, () => goToMrcDocument({ docID: 7 })].map((go) => {
    go();
    return location.pathname.replace("/workspaces/w/", "");
  });
  expect(addresses).toEqual([document, list, "mrc_contents/7"]);
});
