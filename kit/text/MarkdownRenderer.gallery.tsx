import MarkdownRenderer, { type MarkdownRendererProps } from "./MarkdownRenderer";
import { setPlatformHosts } from "./platformHosts";
import { diagramKinds } from "./samples/diagramKinds";

setPlatformHosts(["app.velquora.example"]);

const View = (props: MarkdownRendererProps) => (
  <MarkdownRenderer
    coder
    showCopyButton
    renderHTMLLinkPreview={false}
    copyIconColor="var(--primary)"
    style={{ color: "var(--font_color)", fontSize: "var(--small_font_size)" }}
    {...props}
  />
);

const answer = `Three of the eleven contracts allow a rise before December. **Halden Freight** is the urgent one: its notice period ends in 26 days.

| Supplier | Allowed rise | Notice by | Clause |
|---|---|---|---:|
| Halden Freight | up to 4.5% | 30 Jun 26 | 7.2 |
| Brenner Paper | consumer price index | 31 Aug 26 | 11.1 |
| Ostra Cold Storage | up to 3% | 15 Sep 26 | 5.4 |

## What to do next

1. Ask *Halden Freight* for their new prices.
   - The clause wants it in writing.
   - Send it to \`contracts@halden.example\`.
2. Compare with [last year's offer](https://docs.example/offers/2025).
3. Read https://www.suppliers.example/notice and [https://law.example/terms].

> Prices that were agreed by mail do not count.

### Reminder

\`\`\`python
for supplier, last_day in notice_dates.items():
    remind(on=last_day - timedelta(days=14), text=f"Give notice to {supplier}")
\`\`\`

The cost grows with $O(n \\log n)$:

$$
\\sum_{i=1}^{n} x_i^2 = \\frac{n(n+1)(2n+1)}{6}
$$

Each reminder comes two weeks before the last day[^1].

[^1]: Weekends count. See clause 7.2.`;

export const Answer = () => <View markdownText={answer} />;

export const HalfWritten = () => (
  <>
    {[
      "A **bold sta ⚪",
      "| Supplier | Rise |\n|---|---|\n| Halden Fr ⚪",
      "See [the offer](https://docs.exam ⚪",
      "```js\nconst total = 1; ⚪",
      "The sum $\\frac{a}{ ⚪",
      "First paragraph.\n\n ⚪",
      "- one\n- two\n  ```sh\n  npm ⚪",
    ].map((text) => (
      <View key={text} markdownText={text} />
    ))}
  </>
);

export const Reasoned = () => (
  <View
    hideReasoning
    reasonedFor={2.6}
    markdownText={"<think>The user wants *dates*.</think>The earliest date is **30 June**."}
  />
);
export const Reasoning = () => <View hideReasoning markdownText={"<think>The user wants dates. Let me ⚪"} />;

export const WideContents = () => (
  <View
    markdownText={`| ${"Column with a longer title | ".repeat(9)}\n|${"---|".repeat(9)}\n${`| ${"some value | ".repeat(9)}\n`.repeat(3)}

\`\`\`html
<div class="a-very-long-class-name another-very-long-class-name">${"A line that is much longer than the screen. ".repeat(4)}</div>
\`\`\`

$$ ${"x_1 + y_2 + ".repeat(40)} z $$

Averylongwordwithoutanyblankinit${"andstillgoingon".repeat(12)}`}
  />
);

export const CodeKinds = () => (
  <View
    markdownText={
      "```html\n<h1>Hello</h1>\n```\n```obj\nv 0 0 0\nv 1 0 0\nv 0 1 0\nf 1 2 3\n```\n```\nplain\n```\n```sql\nselect name, count(*) from orders where total > 10.5 -- all\n```"
    }
  />
);
export const HiddenCode = () => (
  <View showCodeInExecution={false} markdownText={"```js\nsecret()\n```\nDone.\n\n```py\nmore()"} />
);

const flow =
  "```mermaid\nflowchart LR\n  A[Contract] --> B{Notice due?}\n  B -->|yes| C[Remind]\n  B -->|no| D[Wait]\n```";
export const Diagram = () => <View markdownText={`The plan:\n\n${flow}\n\n\`\`\`js\nplain()\n\`\`\``} />;
export const Chart = () => (
  <View
    customChartingConfig={{ plotPrimaryColor: "#7033AD" }}
    markdownText={
      '```mermaid\nxychart-beta\n  title "Rises"\n  x-axis [Jan, Feb, Mar]\n  y-axis "Percent" 0 --> 10\n  bar [3, 5, 8]\n  line [2, 4, 7]\n```'
    }
  />
);
export const DiagramKinds = () => (
  <View
    markdownText={Object.values(diagramKinds)
      .map((source) => `\`\`\`mermaid\n${source}\n\`\`\``)
      .join("\n\n")}
  />
);
export const Sequence = () => (
  <View markdownText={"```mermaid\nzenuml\n  title Order\n  Client->Shop: order\n  Shop->Store: reserve\n```"} />
);
export const BrokenDiagrams = () => (
  <View
    markdownText={`Before.\n\n\`\`\`mermaid\nflowchart LR\n  A --> \n\`\`\`\n\n${flow}\n\n\`\`\`mermaid\nno diagram\n\`\`\`\n\nAfter.`}
  />
);
export const WithoutHtml = () => (
  <View renderHTMLinMarkdown={false} markdownText={"First line\nsecond <b>line</b>\nhttps://a.example"} />
);

const drawing = (colour: string) => `<svg width="420" height="110" viewBox="0 0 420 110">
<linearGradient id="rise"><stop stop-color="${colour}"/><stop offset="1" stop-color="orange"/></linearGradient>
<pattern id="dots" width="10" height="10" patternUnits="userSpaceOnUse"><circle cx="5" cy="5" r="2" fill="${colour}"/></pattern>
<clipPath id="round"><circle cx="360" cy="50" r="45"/></clipPath>
<marker id="tip" markerWidth="9" markerHeight="6" refX="9" refY="3"><path d="M0 0V6L9 3z" fill="${colour}"/></marker>
<rect width="120" height="80" rx="10" fill="url(#rise)"/>
<path d="M125 40H165" stroke="${colour}" stroke-dasharray="4 4" marker-end="url(#tip)"/>
<rect x="170" width="120" height="80" fill="url(#dots)"/>
<g clip-path="url(#round)"><rect x="300" width="120" height="80" fill="url(#rise)"/></g>
</svg>`;
export const Drawings = () => (
  <View
    markdownText={`${drawing("purple")}\n\n${drawing("green")}\n\n<img alt="A plan" src="data:image/svg+xml,${encodeURIComponent(drawing("navy").replace("<svg", '<svg xmlns="http://www.w3.org/2000/svg"'))}">`}
  />
);

export const RightToLeft = () => (
  <View
    markdownText={`## إشعار العقود

ثلاثة من أحد عشر عقدًا تسمح برفع الأسعار قبل ديسمبر. **Halden Freight** هو الأكثر إلحاحًا: \`notice_days = 26\` يومًا.

1. اطلب من Halden الأسعار الجديدة.
   - كتابيًا، كما في البند 7.2.
2. Compare with last year's offer.

| المورد | الزيادة | البند |
|---|---|---|
| Halden Freight | حتى 4.5% | 7.2 |
| Brenner Paper | مؤشر الأسعار | 11.1 |

> الأسعار المتفق عليها بالبريد لا تُحتسب.

- [x] قراءة البند
- [ ] كتابة الإشعار

\`\`\`js
const days = 26; // أيام
\`\`\`

An English paragraph after them, with one word in Hebrew: שלום.

- One item
- פריט שני, בעברית.`}
  />
);

export const PricesAndFormulas = () => (
  <View
    markdownText={`It rose from $5 million to $8 million (C$), while $x^2 + 1$ is a formula and 5$ to 8$ are prices.

Write to legal@halden.example or see www.halden.example/prices.

- [x] Read the clause
- [ ] Write the notice
  - [ ] with the **date**`}
  />
);
