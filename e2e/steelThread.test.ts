import { afterAll, beforeAll, test } from "vitest";
import { signIn } from "./harness/signIn";
import { startTestRun, type TestRun } from "./harness/startTestRun";

let run: TestRun;
beforeAll(async () => {
  run = await startTestRun();
});
afterAll(() => run?.stop());

test("a person signs in through the system browser", async () => {
  const program = await run.openProgram();
  await signIn(run, program, "Olivia Hart");
  await program.quit();
});
