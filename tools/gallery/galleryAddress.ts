/** The parts of a gallery address, such as ?component=kit/buttons/AppButton&example=Kinds&theme=dark&stage */
export interface GalleryAddress {
  component: string;
  /** Shows only this example, without its name above it. */
  example?: string;
  theme: string;
  /** The width of the stage in pixels. By default it is as wide as the window allows. */
  width?: string;
  /** Shows only the component's examples, without the lists and switches around them. */
  isStage: boolean;
}

export function readGalleryAddress(): GalleryAddress {
  const query = new URLSearchParams(location.search);
  const example = query.get("example") ?? undefined;
  return {
    component: query.get("component") ?? "",
    example,
    theme: query.get("theme") ?? "light",
    width: query.get("width") ?? undefined,
    isStage: query.has("stage") || example !== undefined,
  };
}

export function toGalleryAddress({ component, example, theme, width, isStage }: GalleryAddress): string {
  const query = new URLSearchParams({ component, theme });
  if (example) query.set("example", example);
  if (width) query.set("width", width);
  // A flag without a value keeps the address short enough to type.
  return `?${query.toString().replaceAll("%2F", "/")}${isStage ? "&stage" : ""}`;
}
