import { basePaths, type PlatformContext } from "../../context";
import { RequestError, type Routes } from "../../http";
import type { TrainingDocument } from "../documents/TrainingDocument";

interface HelpPage {
  title: string;
  /** HTML. */
  content: string;
}

const page = (title: string, ...paragraphs: string[]): HelpPage => ({
  title,
  content: paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join("\n"),
});

/** The help pages by the numbers that the client uses. */
export const helpPages: Record<number, HelpPage> = {
  6: page(
    "Text analysis",
    "Type or paste a text and press <b>Review</b>.",
    "Names and intents appear as coloured marks.",
  ),
  8: page("Named entities", "An entity is a kind of thing that your texts name: a customer, an order, a place."),
  12: page("Dashboard", "<b>Overview</b> counts your documents. <b>Usage</b> shows what each agent did in a month."),
  13: page("Business analyst", "Ask up to three questions and choose the topics whose documents may answer them."),
  14: page("Training documents", "Each document holds examples from which a model learns."),
  15: page(
    "Fine-tuning",
    "First prepare the data set, then start the training.",
    "A job runs on when you leave the page.",
  ),
  18: {
    title: "Workspaces and their settings",
    content: `<h2>Members</h2>
<p>Invite people by their e-mail address and give each a <b>role</b>.</p>
<ul><li>Engineers build agents.</li><li>Users chat with them.</li></ul>
<script>document.title = "a script ran";</script>
<p onclick="document.title = 'an event handler ran'">A role can be changed at any time.</p>
<iframe src="/release-notes/latest.md"></iframe>`,
  },
  28: page("Intents", "An intent is what somebody wants with a sentence: to order, to complain, to ask."),
  30: page("Training settings", "They hold for every new training job of the workspace."),
};
// Page 67 about topics is missing on purpose: the service answers with an empty page.

/** What agents can talk about in a workspace without documents. */
export const helpDocuments = (): TrainingDocument[] =>
  Object.entries(helpPages).map(([id, { title, content }]) => ({
    id,
    title,
    workspaceid: "",
    rawtext: content.replace(/<script>.*<\/script>|<[^>]+>/g, " ").replace(/ {2,}/g, " "),
    _lastChangedAt: 0,
  }));

export const helpRoutes = ({ keys }: PlatformContext): Routes => ({
  [`POST ${basePaths.helpPages}/graphql`]: async ({ headers, json }) => {
    if (headers.authorization !== `Bearer ${keys.supportToken}`) throw new RequestError(401, "The token is wrong");
    const { variables } = await json();
    const { id } = (variables ?? {}) as { id?: unknown };
    if (typeof id !== "number") throw new RequestError(400, 'The variable "id" must be a number');
    return { json: { data: { pages: { single: helpPages[id] ?? null } } } };
  },
});
