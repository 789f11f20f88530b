/** The brand above every view. */
export const BaseHeaderSection = ({ brandImage }: { brandImage?: string }) =>
  brandImage && <img src={brandImage} width={200} height={50} alt="Velquora" style={{ objectFit: "contain" }} />;
