import { SourcesDetails } from "./SourcesDetails";

const link = "https://example.com/returns";

export const PagesAndFunctions = () => (
  <SourcesDetails
    selectedSources={{
      webPages: [
        { vq_type: "news", title: "Longer returns before the holidays", link },
        { vq_type: "search", title: "How to pitch a tent in the wind", link },
      ],
      fn: [
        {
          name: "findOrder",
          type: "api",
          description: "Looks up an order",
          response: '{"number": 20418, "state": "Packed"}',
        },
        { name: "workingDays", type: "code", description: "Counts working days", response: "5" },
        { name: "openReturns", type: "db", description: "Returns without a refund" },
        {
          name: "greeting",
          type: "script",
          description: "At the start of a chat, when nobody has said yet what the question is about",
          response: "Asked for the order number",
        },
      ],
    }}
  />
);
export const Nothing = () => <SourcesDetails />;
