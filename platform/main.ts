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

// When a piece of background work fails, the platform must go on.
process.on("unhandledRejection", (error) => console.error("Background work failed:", error));

const platform = await startPlatform({
  dataFolder: values.data,
  port: Number(values.port ?? 0),
  pageFolder: values.page,
  hasLargeWorkspace: values.large,
});
const { close, ...addresses } = platform;
// The program that has started us reads this line, which tells the addresses and that the platform answers.
console.log(JSON.stringify(addresses));

for (const signal of ["SIGINT", "SIGTERM"] as const) {
  process.once(signal, async () => {
    await close();
    process.exit(0);
  });
}
