import type { TestProgram, TestRun } from "./startTestRun";

/** Signs a seeded person in, from the program's sign-in screen to the return from the system browser. */
export async function signIn({ browser }: TestRun, { page }: TestProgram, name: string): Promise<void> {
  await page.getByRole("button", { name: "Login with browser" }).click();
  browser.openLink(await browser.visit((signInPage) => signInPage.getByText(name).click()));
  await page.waitForURL("**/workspaces");
}
