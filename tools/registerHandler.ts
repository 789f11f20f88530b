import { execFileSync } from "node:child_process";
import { existsSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { homedir } from "node:os";
import { join } from "node:path";

/** Makes the Linux desktop start the command for the addresses of some schemes. False when the desktop refuses. */
export function registerHandler(name: string, schemes: string[], command: string[], env = process.env): boolean {
  const folder = join(env.XDG_DATA_HOME || join(homedir(), ".local/share"), "applications");
  const fileName = `${name.toLowerCase()}-${schemes[0]}.desktop`;
  const file = join(folder, fileName);
  const types = schemes.map((scheme) => `x-scheme-handler/${scheme}`);
  const entry = [
    "[Desktop Entry]",
    "Type=Application",
    `Name=${name}`,
    "NoDisplay=true",
    `Exec=${command.map(quote).join(" ")} %u`,
    `MimeType=${types.join(";")};`,
    "",
  ].join("\n");
  // The desktop's own tool takes a tenth of a second at every start.
  if (existsSync(file) && readFileSync(file, "utf8") === entry) return true;
  try {
    mkdirSync(folder, { recursive: true });
    execFileSync("xdg-mime", ["default", fileName, ...types], { env, stdio: "ignore" });
    writeFileSync(file, entry);
    return true;
  } catch {
    return false;
  }
}

/** xdg-open takes quotes that aren't needed for a part of the name. */
const quote = (argument: string) =>
  /^[\w./:=@%+-]+$/.test(argument) ? argument : `"${argument.replace(/["`$\\]/g, "\\$&")}"`;
