import { Assets } from "@kit/foundation/Assets";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import type { DocumentEditor } from "@page/documents/DocumentEditor";

/** Whether the platform has no document with the id in the address. */
export const isMissing = ({ getAPIResult }: DocumentEditor) => getAPIResult?.data?.length === 0;

export const MissingDocument = () => (
  <AppBaseScreen contentContainerStyle={{ flex: 1 }}>
    <AppPlaceholderView
      icon={Assets.icons.orbit}
      size={30}
      mainCaption="DocumentDoesNotExistCaption"
      subCaption="DocumentDoesNotExistSubCaption"
      wrapperStyle={{ width: 300, height: 200, margin: "auto" }}
    />
  </AppBaseScreen>
);
