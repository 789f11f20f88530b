/** The brand's logo above each view. */
export const BaseHeaderSection = ({ brandImage }: { brandImage?: string }) =>
  brandImage && (
    <h1 style={{ display: "flex", margin: 0 }}>
      <img src={brandImage} width={200} height={50} alt="Velquora" style={{ objectFit: "contain" }} />
    </h1>
  );
