/** The knowledge that the seeded company has written down for its support team. Its agents answer from it. */
export const handbook = [
  {
    title: "Returns and refunds",
    text: `
## How long can a customer return something?
A return is possible for sixty days from the day of delivery. What was bought in November or December can come back until the end of January.
- The article must not look used, but a tent may have been put up once.
- We need the order number. We need neither a reason nor the original box.

## How does a return work?
The customer opens "My orders" and chooses "Send back".
- The label for the parcel arrives by e-mail within a minute.
- The parcel can be left at any post office in the country of the order.
- Returns are free from 40 euros on; below that we keep 4.90 euros for the postage.

## When does a customer get the money back?
The refund arrives within five working days after the parcel has reached our warehouse in Gothenburg, by the way in which the order was paid. After ten working days the finance team looks into it.

## What can we not take back?
Opened food, gas cartridges and packs made to measure. If such an article was faulty, treat it as a repair.`,
  },
  {
    title: "Delivery",
    text: `
## How long does a delivery take?
Orders placed before 14:00 leave the warehouse on the same working day.
- Sweden, Norway and Denmark: one to two working days
- The rest of the European Union: three to five working days
- Switzerland and the United Kingdom: five to eight working days, because of customs

## What does shipping cost?
It is free from 60 euros on. Below that it costs 5.90 euros within the European Union and 9.90 euros elsewhere. Express delivery is 14 euros and arrives on the next working day.

## What happens when a parcel is lost?
Once the tracking has stood still for three working days, we send the order again at no cost. The claim against the carrier is our own business.

## Can the delivery address still be changed?
Yes, as long as the order says "Preparing". Later only the carrier can redirect the parcel, through the link in the tracking mail.`,
  },
  {
    title: "Warranty and repairs",
    text: `
## How long is the warranty?
Tents and packs are covered for five years, stoves and lamps for two. The warranty begins on the day of delivery and belongs to the article, so whoever owns it now can use it.

## How does a repair work?
Ask for the order number and two photos: one of the damage, one of the whole article.
- The workshop says within two working days whether it can be mended.
- A repair takes about two weeks. In June and July it takes four.
- If it cannot be mended, the customer chooses between a new article and the money.

## What does a repair cost after the warranty?
A zip costs 25 euros, a torn seam 15 euros and a broken tent pole 12 euros, with the way back included. We tell the price before we begin.`,
  },
  {
    title: "Orders and invoices",
    text: `
## How can an order be cancelled?
The customer can cancel in "My orders" until the order says "Packed". After that, let the parcel arrive and make it a return.

## Where does a customer find the invoice?
It is attached to the mail that tells of the shipment, and it stays in "My orders" for ten years. Companies can add their tax number there, and the invoice is written anew.

## How can customers pay?
By card, bank transfer or invoice within 30 days. Invoices are offered from the second order on.

## What do we do when a voucher is refused?
Most vouchers work once per customer and not on sale articles. If neither is the reason, take the discount off by hand and tell the shop team which voucher it was.`,
  },
  {
    title: "How we write to customers",
    text: `
## How do we begin and end a letter?
With the customer's first name and with our own. The first sentence answers the question; reasons come after it.

## What do we do when a customer is angry?
Say in one sentence what went wrong, without "unfortunately". Then say what happens next and by when. A voucher is no answer to a question.

## When does a person take over from an agent?
As soon as somebody asks for one, when an injury is mentioned, and when the same question comes a third time. The team lead of the day gets the chat with all that was said.`,
  },
  {
    title: "Opening hours and contacts",
    text: `
## When is the support team there?
From Monday to Friday between 8:00 and 18:00, on Saturdays from 9:00 to 13:00, Swedish time. Outside these hours the agents answer and leave a note for the morning.

## Whom do we call when the shop is down?
The shop team is on call day and night. Call before you write, and put a note on the status page within ten minutes.`,
  },
];
