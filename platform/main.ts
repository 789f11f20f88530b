import { parseArgs } from "node:util";
import { startPlatform } from "./startPlatform";

const { values } = parseArgs({
  options: { data: { type: "string" }, port: { type: "string" }, page: { type: "string" }, large: { type: "boolean" } },
});
if (!values.data) {
  console.error(
    "Usage: tsx platform/main.ts --data <folder> [--port <number>] [--page <folder of the built page>] [--large]",
  );
  process.exit(2);
}

// One failed piece of background work must not take the platform from everybody.
process.on("unhandledRejection", (error) => console.error("Background work failed:", error));

const platform = await startPlatform({
  dataFolder: values.data,
  port: Number(values.port ?? 0),
  pageFolder: values.page,
  hasLargeWorkspace: values.large,
});
const { close, ...addresses } = platform;
// Whoever started us reads one line to know that the platform answers, and where.
console.log(JSON.stringify(addresses));

for (const signal of ["SIGINT", "SIGTERM"] as const) {
  process.once(signal, async () => {
    await close();
    process.exit(0);
  });
}
