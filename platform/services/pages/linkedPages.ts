import type { Routes } from "../../http";
import { markup } from "../../identity/markup";
import { contentTypeOf } from "../files/contentTypes";
import { sampleFile } from "../files/sampleFiles";

const path = "/linked/";

/**
 * Pages of the world outside, to which answers link and of which the client shows cards. It shows none of the
 * platform's own host, so they are reached by the machine's other name.
 */
export const linkedOriginOf = (secureOrigin: string) => secureOrigin.replace("127.0.0.1", "localhost");

export const linkedPageRoutes: Routes = {
  [`GET ${path}*`]: ({ url }) => {
    const name = url.pathname.slice(path.length);
    const picture = sampleFile(name);
    if (picture) return { bytes: Buffer.from(picture), headers: { "content-type": contentTypeOf(name) } };
    // A page that lets no other site read it names its own origin, or none.
    const headers = name === "closed" ? { "access-control-allow-origin": "https://closed.example" } : undefined;
    const title = `${name.charAt(0).toUpperCase()}${name.slice(1)} at Northwind`;
    const { text } = markup`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>${title}</title>
<meta name="description" content="All that Northwind's customers should know about ${name}.">
<meta property="og:image" content="${path}photo.png">
<h1>${title}</h1>
<img src="${path}photo.png" alt="Hills in the evening">
</html>`;
    return { html: text, headers };
  },
};
