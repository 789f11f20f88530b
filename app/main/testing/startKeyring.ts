import { execFileSync, fork, spawn } from "node:child_process";
import { once } from "node:events";
import { createInterface } from "node:readline";
import type { CredentialStore } from "../credentialStore";

export interface TestKeyring extends CredentialStore {
  stop(): void;
}

/** Starts the desktop's real keyring on its own session bus. Without a password it stays locked. */
export async function startKeyring(folder: string, password?: string): Promise<TestKeyring & { restart(): void }> {
  const env = { PATH: process.env.PATH, HOME: folder, XDG_DATA_HOME: folder, XDG_RUNTIME_DIR: folder };
  const bus = spawn("dbus-daemon", ["--session", "--nofork", "--print-address"], {
    env,
    stdio: ["ignore", "pipe", "ignore"],
  });
  const [address] = await once(createInterface(bus.stdout), "line");
  const busEnv = { ...env, DBUS_SESSION_BUS_ADDRESS: address };

  /** The daemon ends when its bus ends. */
  function restart() {
    const words = ["--replace", "--unlock", "--components=secrets", "--daemonize"];
    execFileSync("gnome-keyring-daemon", words, {
      env: busEnv,
      input: password,
      stdio: ["pipe", "ignore", "ignore"],
    });
  }
  if (password !== undefined) restart();
  const store = lendCredentialStore(busEnv);
  return {
    ...store,
    restart,
    stop() {
      store.stop();
      bus.kill();
    },
  };
}

/** The keyring package reads the environment of its process, so each keyring needs a process of its own. */
export function lendCredentialStore(env: NodeJS.ProcessEnv): TestKeyring {
  const lender = fork(new URL("credentialStoreProcess.ts", import.meta.url), { env, execArgv: ["--import", "tsx"] });
  let lastId = 0;

  const call =
    <Value>(method: keyof CredentialStore) =>
    (...values: string[]) =>
      new Promise<Value>((resolve, reject) => {
        const id = ++lastId;
        lender.on("message", function listen(answer: { id: number; value: Value; problem?: string }) {
          if (answer.id !== id) return;
          lender.off("message", listen);
          if (answer.problem === undefined) resolve(answer.value);
          else reject(new Error(answer.problem));
        });
        lender.send([id, method, ...values]);
      });

  return { read: call("read"), write: call("write"), remove: call("remove"), stop: () => void lender.kill() };
}
