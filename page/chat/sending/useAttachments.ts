import { useObservable } from "@kit/foundation/ObservableValue";
import { MediaService } from "@page/data/services/MediaService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect } from "react";
import type { OpenChat } from "../OpenChat";
import { type Attachment, type AttachmentKind, type Attachments, withFiles, withoutFile } from "./attachments";
import { renewAddresses } from "./renewAddresses";

/** The files that go with the user's next messages. */
export function useAttachments(chat: OpenChat) {
  const { getActiveWorkspace } = useAppHelpers();
  const { image, audio, file, video, baseImage } = useObservable(chat.draft.attachments);
  const change = (changes: Partial<Attachments>) => chat.draft.attachments({ ...chat.draft.attachments(), ...changes });
  const workspaceId = getActiveWorkspace()?.id;
  useEffect(() => {
    if (workspaceId) return renewAddresses(chat.draft.attachments, workspaceId);
  }, [chat, workspaceId]);

  return {
    imageUrls: image.map(addressOf),
    audioUrls: audio.map(addressOf),
    fileUrls: file.map(addressOf),
    /**
     * Adds files, or removes the one at an index. Both start from the newest attachments, because several uploads may
     * end at the same time.
     */
    onFilesUploaded(
      keys: string[] | null,
      addresses: string[] | null,
      index?: number | null,
      kind: AttachmentKind = "file",
    ) {
      const attachments = chat.draft.attachments();
      if (index != null) change(withoutFile(attachments, kind, index));
      else if (keys && addresses) change(withFiles(attachments, keys, addresses));
    },

    videoUrl: video?.address,
    onVideoUploaded(key: string | null) {
      change({ video: key ? { key, address: key } : null });
      const workspace = getActiveWorkspace();
      if (!key || !workspace) return;
      // The platform makes a summary of the video for the agents. The page doesn't need the reply.
      void MediaService.processVideo({
        token: workspace.workspaceToken,
        data: {
          text_prompt: "Summarize the video in no more than 5 sentences",
          video_file: key,
          workspaceid: workspace.id,
        },
      });
    },
    setVideoUrl(address: string) {
      const { video } = chat.draft.attachments();
      if (video) change({ video: { ...video, address } });
    },

    /** The address of the generated image from which the next answer starts. */
    selectedImageKey: baseImage?.address,
    onImageSelected: (address: string | null, key: string | null) =>
      change({ baseImage: address && key ? { key, address } : null }),
  };
}

const addressOf = ({ address }: Attachment) => address;
