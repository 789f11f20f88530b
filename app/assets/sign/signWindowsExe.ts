import { spawn } from "node:child_process";
import { once } from "node:events";

const certificateChain = "certificate/combined.pem";

/**
 * Signs a Windows executable with a key that never leaves the key-management service. Fails when the tool fails, so that
 * nothing unsigned is released. The tool finds its credentials in its own environment.
 */
export async function signWindowsExe({ path }: { path: string }): Promise<void> {
  console.log(`Code signing of ${path} for Windows OS started.`);
  const words = [
    ["--storetype", "AWS"],
    ["--keystore", setting("AWS_REGION")],
    ["--alias", setting("AWS_KMS_KEY_ID")],
    ["--tsaurl", setting("TIMESTAMP_ADDRESS")],
    ["--certfile", certificateChain],
    ["--verbose", path],
  ];
  const tool = spawn(setting("SIGNING_TOOL"), words.flat(), { stdio: "inherit" });
  const [status, signal] = await once(tool, "exit");
  if (status !== 0) throw new Error(`The signing tool ended with ${signal ?? status} for ${path}`);
  console.log(`Code signing of ${path} for Windows OS completed.`);
}

/** The packager's settings for signatures. The program only installs updates that this publisher has signed. */
export const windowsSigning = () => ({
  sign: signWindowsExe,
  signingHashAlgorithms: ["sha256" as const],
  publisherName: setting("PUBLISHER_NAME"),
});

function setting(name: string): string {
  const value = process.env[name];
  if (!value) throw new Error(`Signing needs the environment variable ${name}`);
  return value;
}
