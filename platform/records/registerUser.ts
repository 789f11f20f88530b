import type { NewPerson } from "../context";
import type { Records } from "./Records";

/** Creates the record of a new account. The onboarding changes this record but never creates one. */
export async function registerUser(records: Records, { sub, email, name, referralCode }: NewPerson) {
  if (records.list("User", { owner: sub }).length) return;
  await records.create("User", {
    owner: sub,
    cognitoUsername: sub,
    username: name ?? email.split("@")[0],
    user_email: email.toLowerCase(),
    user_email_verified: true,
    isOnboarded: false,
    referralCode,
  });
}
