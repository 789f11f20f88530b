import { seededPassword } from "@platform/seed/people";
import type { Page } from "playwright-core";

/** Signs a seeded person in on the page's sign-in screen. Resolves when the page has loaded again. */
export async function signIn(page: Page, name: string) {
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByPlaceholder("Email").fill(`${name}@northwind.example`);
  await page.getByPlaceholder("Password").fill(seededPassword);
  await Promise.all([page.waitForEvent("load"), page.getByText("Sign in", { exact: true }).click()]);
}
