/** What goes with every message until the user removes it. */
export interface Attachments {
  image: Attachment[];
  audio: Attachment[];
  file: Attachment[];
  video: Attachment | null;
  /** The key of a generated image that the next answer is to start from. */
  baseImage: Attachment | null;
}

export interface Attachment {
  /** In the storage. */
  key: string;
  /** Signed, to show it. */
  address: string;
}

export type AttachmentKind = "image" | "audio" | "file";

export const noAttachments: Attachments = { image: [], audio: [], file: [], video: null, baseImage: null };

const extensions: Record<AttachmentKind, string> = {
  audio: "wav mp3 mp4 m4a aac ogg",
  image: "png jpg jpeg gif bmp webp",
  file:
    "pptx ppt json pdf csv doc docx xls xlsx html txt md py js java cpp c cs php rb swift go ts rs kt scala m r pl sh " +
    "sql vb lua dart groovy jl hs f90 pas elm clj",
};

const kindByExtension = new Map(
  Object.entries(extensions).flatMap(([kind, names]) =>
    names.split(" ").map((name) => [name, kind as AttachmentKind] as const),
  ),
);

/** None for a file that no message can carry. */
export const attachmentKind = (key: string) => kindByExtension.get(key.slice(key.lastIndexOf(".") + 1).toLowerCase());

/** Files of a kind that no message can carry are left out. */
export function withFiles(held: Attachments, keys: string[], addresses: string[]): Attachments {
  const added = keys.map((key, position) => ({ key, address: addresses[position] ?? "" }));
  const ofKind = (kind: AttachmentKind) => [...held[kind], ...added.filter(({ key }) => attachmentKind(key) === kind)];
  return { ...held, image: ofKind("image"), audio: ofKind("audio"), file: ofKind("file") };
}

export const withoutFile = (held: Attachments, kind: AttachmentKind, index: number): Attachments => ({
  ...held,
  [kind]: held[kind].toSpliced(index, 1),
});

export const keysIn = ({ image, audio, file, video, baseImage }: Attachments): string[] =>
  [...image, ...audio, ...file, video, baseImage].flatMap((attachment) => attachment?.key ?? []);

export function withoutKeys(held: Attachments, keys: ReadonlySet<string>): Attachments {
  const isLeft = (attachment: Attachment | null) => !!attachment && !keys.has(attachment.key);
  return {
    image: held.image.filter(isLeft),
    audio: held.audio.filter(isLeft),
    file: held.file.filter(isLeft),
    video: isLeft(held.video) ? held.video : null,
    baseImage: isLeft(held.baseImage) ? held.baseImage : null,
  };
}

const keysOf = (list: Attachment[]) => (list.length > 0 ? list.map(({ key }) => key) : null);

/** As a message's record holds them. */
export const messageAttachments = ({ image, audio, file, video }: Attachments) => ({
  images: keysOf(image),
  audios: keysOf(audio),
  videos: video && [video.key],
  files: keysOf(file),
});
