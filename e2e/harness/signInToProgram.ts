import type { TestProgram, TestRun } from "./startTestRun";

/** Signs a seeded person in through the program's sign-in screen and the system browser. */
export async function signInToProgram({ browser }: TestRun, { page }: TestProgram, name: string): Promise<void> {
  await page.getByRole("button", { name: "Login with browser" }).click();
  browser.openLink(await browser.visit((signInPage) => signInPage.getByText(name).click()));
  await page.waitForURL("**/workspaces");
}
