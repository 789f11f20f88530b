import { homedir } from "node:os";
import { join } from "node:path";
import { app } from "electron";
import { lockInstance } from "./lockInstance";
import { logFolderIn, mirrorConsole } from "./logFile";
import { startApplication } from "./startApplication";

/** Where `npm run dev` serves the page's sources. */
const developmentPage = app.isPackaged ? undefined : process.env.VELQUORA_DEVELOPMENT_PAGE;

const logPath = logFolderIn(homedir());
const logFile = join(logPath, "main.log");
mirrorConsole(logFile);
console.log("=== VELQUORA DESKTOP APP STARTUP ===");
console.log("Platform:", process.platform);
console.log("Electron version:", process.versions.electron);
console.log("Node version:", process.versions.node);
console.log("App version:", app.getVersion());
console.log("Log file location:", logFile);
console.log("Environment:", developmentPage ? "development" : "production");
console.log("=== END STARTUP INFO ===");

if (lockInstance()) startApplication({ logPath, developmentPage });
else app.quit();
