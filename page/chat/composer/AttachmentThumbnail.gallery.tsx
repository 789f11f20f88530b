import { AttachmentThumbnail } from "./AttachmentThumbnail";

export const Image = () => <AttachmentThumbnail url="/appLogo.png" fileName="logo" fileExtension="png" />;
export const Files = () => (
  <div style={{ display: "flex", gap: 10 }}>
    {["pdf", "docx", "xlsx", "pptx", "md", "py"].map((extension) => (
      <AttachmentThumbnail
        key={extension}
        url="https://files.example/a"
        type="file"
        fileName="halden-freight-2026"
        fileExtension={extension}
      />
    ))}
  </div>
);
export const Media = () => (
  <div style={{ display: "flex", gap: 10 }}>
    <AttachmentThumbnail url="https://files.example/a" type="video" />
    <AttachmentThumbnail url="https://files.example/a" type="audio" fileName="call" fileExtension="wav" />
  </div>
);
