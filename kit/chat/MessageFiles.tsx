import { Assets } from "@kit/foundation/Assets";
import { extensionOf } from "@kit/foundation/extensionOf";
import { outputFilesOf } from "./answerDetails";
import { parsedList } from "./ChatMessageMetadata";
import type { ChatViewMessage } from "./ChatViewMessage";
import css from "./MessageBubble.module.css";
import { kindOfKey } from "./media/fileKind";
import { ImagePreview } from "./media/ImagePreview";
import type { FileStorage } from "./media/useStoredFiles";

export interface MessageFilesProps {
  message: ChatViewMessage;
  storage: FileStorage;
  listenToAudio?: (address: string) => void;
}

/** What was attached to a message, and the files that the agent made for it. */
export function MessageFiles({ message, storage, listenToAudio }: MessageFilesProps) {
  const outputFiles = outputFilesOf(message);
  const images = keysOf(message.images);
  const files = keysOf(message.files).filter((key) => key !== "[]" && !outputFiles.includes(key));
  const byExtension = outputFiles
    .map((key) => ({ key, extension: extensionOf(key).toLowerCase() }))
    .sort((first, second) => (first.extension < second.extension ? -1 : Number(first.extension > second.extension)));

  return (
    <>
      {images.length > 0 && (
        <div className={css.images}>
          {images.map((key) => (
            <ImagePreview key={key} path={key} {...storage} />
          ))}
        </div>
      )}
      <div className={css.files}>
        {keysOf(message.videos).map((key) => (
          <ImagePreview key={key} path={key} type="video" {...storage} />
        ))}
        {keysOf(message.audios).map((key) => (
          <ImagePreview key={key} path={key} type="audio" {...storage} />
        ))}
        {files.map((key) => (
          <ImagePreview key={key} path={key} type={kindOfKey(key)} {...storage} />
        ))}
        {keysOf(message.metadata?.generated_audio).map((key) => (
          <div key={key} className={css.files}>
            <ImagePreview
              path={key}
              type="audio"
              staticText="Listen"
              leftIcon={Assets.icons.speakers}
              onPress={listenToAudio}
              {...storage}
            />
            <ImagePreview path={key} type="audio" staticText="Download" iconSize={14} {...storage} />
          </div>
        ))}
        {byExtension.map(({ key }) => (
          <ImagePreview
            key={key}
            path={key}
            type={kindOfKey(key)}
            imgStyle={{ width: "90%", height: "auto", marginBlock: 10 }}
            {...storage}
          />
        ))}
      </div>
    </>
  );
}

const keysOf = (keys: unknown) => [...new Set(parsedList<string | null>(keys).flatMap((key) => key || []))];
