import { basePaths } from "../../context";
import { RequestError, type Routes } from "../../http";
import { Markup, markup } from "../../identity/markup";
import { helpPages } from "./helpPages";

/** The pages to which the client's help links lead, by their addresses. */
const pages: Record<string, { title: string; content: Markup }> = {
  "/docs/Settings/benchmarks": {
    title: "The file of a benchmark",
    content: markup`<p>A text file with one question a line. Its two to four fields stand between semicolons:</p>
<pre>question;answer;reasoning;context</pre>
<p>Reasoning and context may be left out. A field that holds a semicolon stands in double quotes, and a quote within it is
written twice. No field has more than 6,000 characters.</p>
<pre>Where is my parcel?;On its way since Monday.
"Can I return it; how?";"Within 30 days, with the ""return"" label."</pre>`,
  },
  "/docs/Training/training-data": {
    title: "Training data",
    content: markup`<h2 id="import-of-training-data">Import of training data</h2>
<p>A <code>.jsonl</code> file with one conversation a line. Each message has a role and a content, and nothing else:</p>
<pre>{"messages":[{"role":"user","content":"Where is my parcel?"},{"role":"assistant","content":"On its way."}]}</pre>`,
  },
};

const documentOf = (title: string, content: Markup) => markup`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
  :root { color-scheme: light dark; font: 16px/24px system-ui, sans-serif; }
  body { max-width: 76ch; margin: 40px auto; padding: 0 20px; }
  pre { padding: 10px 15px; overflow: auto; border-radius: 10px; background: #8882; }
</style>
<h1>${title}</h1>
${content}
</html>`;

function find(pathname: string) {
  const [, id] = /\/i\/(\d+)$/.exec(pathname) ?? [];
  const help = id && helpPages[Number(id)];
  if (!help) return pages[pathname];
  // Removes the hostile content that one help page holds to test the client.
  const harmless = help.content.replace(/<(script|iframe).*<\/\1>| onclick="[^"]*"/g, "");
  return { title: help.title, content: new Markup(harmless) };
}

const servePage: Routes[string] = ({ url }) => {
  const page = find(url.pathname);
  if (!page) throw new RequestError(404, "There is no such page");
  return { html: documentOf(page.title, page.content).text };
};

export const documentationRoutes: Routes = {
  "GET /docs/*": servePage,
  [`GET ${basePaths.helpPages}/i/*`]: servePage,
  [`GET ${basePaths.helpPages}`]: () => ({
    html: documentOf(
      "Velquora's documentation",
      markup`<ul>${Object.entries(pages).map(([path, { title }]) => markup`<li><a href="${path}">${title}</a></li>`)}</ul>`,
    ).text,
  }),
};
