import type { Records } from "./Records";

interface Person {
  sub: string;
  email: string;
  name?: string;
}

/** Everybody who has an account has a record; the onboarding changes it but never makes one. */
export async function registerUser(records: Records, { sub, email, name = email.split("@")[0] }: Person) {
  if (records.list("User", { owner: sub }).length) return;
  await records.create("User", {
    owner: sub,
    cognitoUsername: sub,
    username: name,
    user_email: email.toLowerCase(),
    user_email_verified: true,
    isOnboarded: false,
  });
}
