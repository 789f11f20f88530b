import { LinkPreview } from "./LinkPreview";

const pages: Record<string, string> = {
  "https://terms.example/":
    '<title>Supplier terms, northern region</title><meta name="description" content="What changed this year, which prices may rise, and by when a notice has to be sent."><meta property="og:image" content="/appLogo.png">',
  "https://bare.example/": "<title>A page without a description</title>",
  "https://youtu.be/abc": "",
};

// The linked pages of the examples exist nowhere.
const fetchPage = window.fetch;
window.fetch = async (input, options) => {
  const page = typeof input === "string" ? pages[input] : undefined;
  if (page === undefined) return fetchPage(input, options);
  return new Response(page, { headers: { "content-type": "text/html" } });
};

export const Page = () => <LinkPreview url="https://terms.example/" />;
export const Bare = () => <LinkPreview url="https://bare.example/" />;
export const Video = () => <LinkPreview url="https://youtu.be/abc" />;
export const Unreadable = () => <LinkPreview url="https://nowhere.example/" />;
