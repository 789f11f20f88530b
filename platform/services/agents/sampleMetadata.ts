/** The web pages that the platform reports for an answer that has used the web. */
export const webResults = (linkedOrigin: string) => [
  { vq_type: "search", title: "How to pitch a tent in the wind", link: `${linkedOrigin}/linked/wind` },
  { vq_type: "news", title: "Longer returns before the holidays", link: `${linkedOrigin}/linked/holidays` },
  { vq_type: "images", link: `${linkedOrigin}/linked/camp`, thumbnailUrl: `${linkedOrigin}/linked/camp.png` },
  { vq_type: "videos", link: `${linkedOrigin}/linked/video`, imageUrl: `${linkedOrigin}/linked/photo.png` },
  {
    vq_type: "shopping",
    title: "Tent for two",
    link: `${linkedOrigin}/linked/tent`,
    imageUrl: `${linkedOrigin}/linked/photo.png`,
    price: "249.00 €",
    delivery: "Free shipping",
  },
];

/** One function of each kind. */
export const toolsUsed = [
  {
    name: "findOrder",
    type: "api",
    description: "Looks up an order",
    response: '{"number": 20418, "state": "Packed"}',
  },
  { name: "openReturns", type: "db", description: "Returns without a refund", response: '[{"number": 20377}]' },
  { name: "workingDays", type: "code", description: "Counts working days", response: "5" },
  { name: "greeting", type: "script", description: "At the start of a chat", response: "Asked for the order number" },
  { name: "returnForm", type: "html", description: "When a return begins", response: "<form>Order number</form>" },
];

/** The files that an answer has made. Every folder of the storage has samples with these names. */
export const mediaOf = (workspaceId: string) => {
  const key = (name: string) => `generated/${workspaceId}/${name}`;
  return {
    generated_images: [key("photo.png"), key("camp.png")],
    // The first film is shown without sound and the second with it.
    generated_videos: [key("evening.webm"), key("evening.webm")],
    generated_audio: [key("chime.wav")],
    generated_models: [key("tent.gltf")],
    exec_result: JSON.stringify({ output_files: [key("returns.csv"), key("summary.md")] }),
  };
};
