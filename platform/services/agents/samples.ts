import type { RequestWord } from "./requestWords";

const fence = "```";

/**
 * The parts that are added to an answer when the message asks for them. `origin` is the address of the stand-in's own
 * pages.
 */
export const samples = (origin: string): Partial<Record<RequestWord, string>> => ({
  code: `This finds the returns that wait for their refund:

${fence}sql
select number, customer, arrived_on
from returns
where refunded_on is null
  and arrived_on < current_date - 5
order by arrived_on;
${fence}

And this writes to their customers:

${fence}python
for parcel in overdue_returns():
    days = (today() - parcel.arrived_on).days
    send(parcel.customer, f"Your refund is {days} days late. It leaves us today.")
${fence}

The shop shows the state of a return with a few lines:

${fence}js
const state = await fetch(\`/returns/\${number}\`).then((answer) => answer.json());
document.querySelector("#state").textContent = state.refunded ? "Refunded" : "On its way";
${fence}

As a page of its own:

${fence}html
<!doctype html>
<title>Returns</title>
<body style="font: 16px sans-serif; margin: 40px">
  <h1>Your return</h1>
  <button onclick="this.textContent = 'The label is on its way'">Send me the label</button>
</body>
${fence}`,

  table: `| Country | Standard | Express | Free from |
|---|---|---|---|
| Sweden | 1 to 2 days | next day | 60 € |
| Germany | 3 to 5 days | next day | 60 € |
| Switzerland | 5 to 8 days | 2 days | 90 € |
| United Kingdom | 5 to 8 days | 2 days | 90 € |`,

  diagram: `${fence}mermaid
flowchart LR
  A[Parcel arrives] --> B{Unused?}
  B -- yes --> C[Refund]
  B -- no --> D{Faulty?}
  D -- yes --> E[Workshop]
  D -- no --> F[Back to the customer]
${fence}`,

  "two diagrams": `${fence}mermaid
pie title Questions in May
  "Delivery" : 42
  "Returns" : 31
  "Repairs" : 18
  "Other" : 9
${fence}

The same questions over the day:

${fence}mermaid
xychart-beta
  x-axis ["8:00", "10:00", "12:00", "14:00", "16:00"]
  y-axis "Questions" 0 --> 60
  bar [18, 44, 52, 39, 27]
${fence}`,

  "broken diagram": `${fence}mermaid
flowchart LR
  A[Parcel arrives --> B{Unused?
  B -- yes --> --> C]
${fence}`,

  "sequence diagram": `${fence}mermaid
sequenceDiagram
  Customer->>Agent: Where is my parcel?
  Agent->>Carrier: Asks for the tracking
  Carrier-->>Agent: In Malmö since Monday
  Agent-->>Customer: It arrives tomorrow
${fence}`,

  maths: `With $n$ questions a day and $m$ minutes for each, a team of $p$ people is busy for

$$
b = \\frac{n \\cdot m}{60 \\, p} \\text{ hours}
$$

For $n = 240$, $m = 6$ and $p = 4$ that is $b = 6$ hours.`,

  footnotes: `The refund takes five working days[^start], in most cases fewer[^share].

[^start]: Counted from the day on which the parcel reaches the warehouse.
[^share]: Nine out of ten arrive within three days.`,

  picture: `The tent as the customer sent it:

![The tent in the evening](photo.png)

And the page of the manual that shows the missing pole:

![Page 12 of the manual](pdf-image-12.png)`,

  links: `${["returns", "delivery", "repairs", "invoices", "vouchers", "sizes", "stores"]
    .map((page) => `- [Our page on ${page}](${origin}/linked/${page})`)
    .join("\n")}
- [A page that nobody may read](${origin}/linked/closed)

More at ${origin}/linked/contact and in [${origin}/linked/imprint].`,

  html: `<p style="color: teal"><b>Free shipping</b> until Sunday.</p>
<button onclick="document.title = 'an event handler ran'">Press me</button>
<script>document.title = "a script ran"</script>
<img src="missing.png" alt="A picture that does not exist" onerror="document.title = 'an error handler ran'">`,

  "3d": `A tent pole joint, ready for the printer:

${fence}obj
v -1 0 -1
v 1 0 -1
v 1 0 1
v -1 0 1
v 0 1.5 0
f 1 2 3 4
f 1 5 2
f 2 5 3
f 3 5 4
f 4 5 1
${fence}`,
});

/** The thoughts of a model before its answer, between the marks that models use. */
export const thinking = `<think>
The customer's side of the question comes first. I look at what we have written down, check that nothing newer
contradicts it, and leave out what was not asked.
</think>

`;
