import { execFileSync, fork, spawn } from "node:child_process";
import { once } from "node:events";
import { createInterface } from "node:readline";
import type { CredentialStore } from "../credentialStore";

export interface TestKeyring extends CredentialStore {
  stop(): void;
}

/** Starts the desktop's real keyring on its own session bus. Without a password it stays locked. */
export async function startKeyring(folder: string, password?: string): Promise<TestKeyring> {
  const env = { PATH: process.env.PATH, HOME: folder, XDG_DATA_HOME: folder, XDG_RUNTIME_DIR: folder };
  const bus = spawn("dbus-daemon", ["--session", "--nofork", "--print-address"], {
    env,
    stdio: ["ignore", "pipe", "ignore"],
  });
  const [address] = await once(createInterface(bus.stdout), "line");
  if (password !== undefined) {
    // The daemon ends when its bus ends.
    execFileSync("gnome-keyring-daemon", ["--unlock", "--components=secrets", "--daemonize"], {
      env: { ...env, DBUS_SESSION_BUS_ADDRESS: address },
      input: password,
      stdio: ["pipe", "ignore", "ignore"],
    });
  }
  const store = lendCredentialStore({ ...env, DBUS_SESSION_BUS_ADDRESS: address });
  return {
    ...store,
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
