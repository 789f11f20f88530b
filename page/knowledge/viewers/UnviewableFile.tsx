import { Assets } from "@kit/foundation/Assets";
import { pressLink } from "@kit/foundation/saveCopy";
import { AppText } from "@kit/text/AppText";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { isCrawledPage } from "@page/documents/import/externalPath";
import { useAppStateManager } from "@page/state/useAppStateManager";
import css from "./ImportedFileViewer.module.css";
import { requestAddress } from "./useSignedAddress";

interface UnviewableFileProps {
  path: string;
  onOpenMeta: () => void;
  /** Only tables have chunking settings. */
  onOpenChunking?: () => void;
}

/** Offers the actions for a file that can't be shown here. */
export function UnviewableFile({ path, onOpenMeta, onOpenChunking }: UnviewableFileProps) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const toast = useToast();
  const isPage = isCrawledPage(path);

  async function download() {
    try {
      const url = await requestAddress(path, activeWorkspaceID);
      if (!url) throw new Error("The platform has no such file");
      const filename = path.slice(path.lastIndexOf("/") + 1);
      if (globalThis.desktopBridge) globalThis.desktopBridge.downloadFileDl(url, filename);
      else pressLink(url, { target: "_blank", rel: "noopener noreferrer" });
    } catch (error) {
      console.error("Error downloading a file:", error);
      toast.show("The file could not be downloaded", { type: "danger" });
    }
  }

  return (
    <div className={css.notice}>
      <AppPlaceholderView
        icon={Assets.icons.download}
        size={30}
        mainCaption="DocumentCannotBeViewedCaption"
        subCaption={isPage ? "" : "DocumentCannotBeViewedSubCaption"}
      />
      {isPage ? (
        <Action title="Update metadata about this file" onPress={onOpenMeta} />
      ) : (
        <Action title="Download" onPress={download} />
      )}
      {onOpenChunking && <Action title="Update chunking configuration" onPress={onOpenChunking} />}
    </div>
  );
}

const Action = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <AppText isClickable fontWeight="bold" color="var(--primary_text)" onPress={onPress}>
    {title}
  </AppText>
);
