import { useObservable } from "@kit/foundation/ObservableValue";
import { MediaService } from "@page/data/services/MediaService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import type { OpenChat } from "../OpenChat";
import { type Attachment, type AttachmentKind, type Attachments, withFiles, withoutFile } from "./attachments";

/** What goes with the user's next messages. */
export function useAttachments(chat: OpenChat) {
  const { getActiveWorkspace } = useAppHelpers();
  const { image, audio, file, video, baseImage } = useObservable(chat.draft.attachments);
  const change = (changes: Partial<Attachments>) => chat.draft.attachments({ ...chat.draft.attachments(), ...changes });

  return {
    imageUrls: image.map(addressOf),
    audioUrls: audio.map(addressOf),
    fileUrls: file.map(addressOf),
    /** Adds files, or removes the one at an index. Uploads overlap, so both go by what is there by now. */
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
      // The platform keeps the summary for the agents; its reply says nothing that matters here.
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

    /** The address of a generated image from which the next answer starts. */
    selectedImageKey: baseImage?.address,
    onImageSelected: (address: string | null, key: string | null) =>
      change({ baseImage: address && key ? { key, address } : null }),
  };
}

const addressOf = ({ address }: Attachment) => address;
