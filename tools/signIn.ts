import { seededPassword } from "@platform/seed/people";
import type { Page } from "playwright-core";

/** Signs a seeded person in where the page asks for it, until the page has loaded again at the same address. */
export async function signIn(page: Page, name: string) {
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByPlaceholder("Email").fill(`${name}@northwind.example`);
  await page.getByPlaceholder("Password").fill(seededPassword);
  await Promise.all([page.waitForEvent("load"), page.getByText("Sign in", { exact: true }).click()]);
}
