/*
 * Shows `InternetSearch` with five made-up results, so that its layout can be seen without a real
 * search.
 */
import { InternetSearch } from "./InternetSearch";

const link = "https://example.com/tent";
/**
 * The markup is percent-encoded because its quotes, spaces and angle brackets may not stand raw in
 * a URL.
 */
const image = (colour: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="300" height="200"><rect width="300" height="200" fill="${colour}"/></svg>`)}`;

/**
 * The order differs on purpose from what is drawn: two pictures, the video, then the offer. The
 * news entry is left out.
 */
export const Results = () => (
  <InternetSearch
    internetSearch={[
      {
        vq_type: "shopping",
        link,
        title: "Tent for two with a porch that keeps the boots dry",
        imageUrl: image("teal"),
        price: "249.00 €",
        delivery: "Free shipping",
      },
      { vq_type: "images", link, thumbnailUrl: image("salmon") },
      { vq_type: "images", link, thumbnailUrl: image("olive") },
      { vq_type: "videos", link, title: "How to pitch it", imageUrl: image("navy") },
      { vq_type: "news", link, title: "Is listed elsewhere" },
    ]}
  />
);
