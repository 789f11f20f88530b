import { spawn } from "node:child_process";
import { once } from "node:events";
import { expect, it } from "vitest";
import { tryLock, withLock } from "./lock.mjs";

const name = `test ${process.pid}`;

it("lets one task run at a time, also after one that fails", async () => {
  let running = 0;
  const task = async (fails: boolean) => {
    running += 1;
    expect(running).toBe(1);
    await new Promise((resolve) => setTimeout(resolve, 20));
    running -= 1;
    if (fails) throw new Error("It failed");
    return "done";
  };
  const results = await Promise.allSettled([true, false, false].map((fails) => withLock(name, () => task(fails))));
  expect(results.map(({ status }) => status)).toEqual(["rejected", "fulfilled", "fulfilled"]);
});

it("is free again when the process that held it is killed", async () => {
  const script = `
    import { tryLock } from "./tools/lock.mjs";
    console.log(Boolean(tryLock(process.argv[1])));
    setInterval(() => {}, 1000);`;
  const holder = spawn(process.execPath, ["--input-type=module", "--eval", script, name]);
  expect(String((await once(holder.stdout, "data"))[0]).trim()).toBe("true");
  expect(tryLock(name)).toBeUndefined();
  const waiting = withLock(name, () => "free");
  holder.kill("SIGKILL");
  expect(await waiting).toBe("free");
});
