import type { Routes } from "../../http";
import { markup } from "../../identity/markup";
import { contentTypeOf } from "../files/contentTypes";
import { sampleFile } from "../files/sampleFiles";

const path = "/linked/";

/**
 * The origin of pages that stand for other websites. Answers link to them, and the client shows them as cards. It shows
 * no cards for the platform's own host, so these pages use the machine's other name.
 */
export const linkedOriginOf = (secureOrigin: string) => secureOrigin.replace("127.0.0.1", "localhost");

export const linkedPageRoutes: Routes = {
  [`GET ${path}*`]: ({ url }) => {
    const name = url.pathname.slice(path.length);
    const picture = sampleFile(name);
    if (picture) return { bytes: Buffer.from(picture), headers: { "content-type": contentTypeOf(name) } };
    // The page "closed" allows another origin only, as a website does that the client can't read.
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
