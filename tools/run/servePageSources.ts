import { readFileSync } from "node:fs";
import { join } from "node:path";
import { previewPath, previewPolicy } from "@app/main/pageScheme";
import { createServer } from "vite";
import { pageSettingsScript } from "./programFolder";
import type { Run } from "./startRun";

const root = join(import.meta.dirname, "../..");

/** Serves the page from its sources. It reloads when they change. Returns the page's address. */
export async function servePageSources({ folder, platform }: Run, { isSecure = false }): Promise<string> {
  const read = (file: string) => readFileSync(join(folder, "platform", file));
  const server = await createServer({
    configFile: join(root, "vite.config.ts"),
    server: {
      host: "127.0.0.1",
      // Page and platform share one certificate, so that people have to accept it only once.
      https: isSecure ? { key: read("certificate.key"), cert: read("certificate.pem") } : undefined,
    },
    plugins: [
      {
        name: "page-settings",
        configureServer: ({ middlewares }) => {
          middlewares.use("/settings.js", (_request, response) => {
            response.setHeader("Content-Type", "text/javascript");
            response.end(pageSettingsScript(platform));
          });
          middlewares.use(previewPath, (_request, response, next) => {
            response.setHeader("Content-Security-Policy", previewPolicy);
            next();
          });
        },
      },
    ],
  });
  await server.listen();
  return (server.resolvedUrls?.local[0] ?? "").replace(/\/$/, "");
}
