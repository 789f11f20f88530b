/** A person in a new data folder. The sign-in pages and the records use the same list. */
export interface SeededPerson {
  /** The subject of the person's tokens and the `owner` of their `User` record. */
  sub: string;
  email: string;
  name: string;
  /** What the sign-in page says about the person. */
  note: string;
  /** The role in the workspace "Northwind Support". With "none" the person is no member of it. */
  role: "Root" | "SuperAdmin" | "BillingAdmin" | "AIEngineer" | "ContentAdmin" | "User" | "none";
  theme?: "dark" | "light" | "blue";
  isOnboarded: boolean;
  /** False for a member without a record of their role. */
  hasRole: boolean;
  /** False for somebody who has never entered a name. */
  hasUsername: boolean;
  /** False for an account without a `User` record. */
  hasRecord: boolean;
  /** What the web sign-in requires after the password. */
  challenge?: "unconfirmed" | "newPassword" | "authenticator" | "unknown";
}

/** The password of all seeded people. The local stand-in holds only made-up data. */
export const seededPassword = "Velquora-1";

const person = (
  number: number,
  name: string,
  role: SeededPerson["role"],
  note: string,
  rest: Partial<SeededPerson> = {},
): SeededPerson => ({
  sub: `5eed0000-0000-4000-8000-${String(number).padStart(12, "0")}`,
  email: `${name.split(" ")[0]?.toLowerCase()}@northwind.example`,
  name,
  role,
  note,
  isOnboarded: true,
  hasRole: true,
  hasUsername: true,
  hasRecord: true,
  ...rest,
});

export const seededPeople: SeededPerson[] = [
  person(1, "Olivia Hart", "Root", "Owns the workspaces", { theme: "light" }),
  person(2, "Samir Patel", "SuperAdmin", "Administers", { theme: "dark" }),
  person(3, "Ines Moreau", "AIEngineer", "Builds agents", { theme: "blue" }),
  person(4, "Tomas Lindqvist", "ContentAdmin", "Curates the knowledge hub"),
  person(5, "Mia Okafor", "User", "Chats with the agents", { theme: "light" }),
  person(6, "Noah Berger", "none", "Is new: starts with the onboarding", { isOnboarded: false }),
  person(7, "Zoe Castell", "none", "Has an account and no record", { hasRecord: false, isOnboarded: false }),
  person(8, "Ugo Ferri", "none", "Has not confirmed the address", { challenge: "unconfirmed" }),
  person(9, "Pia Novak", "User", "Must choose a new password", { challenge: "newPassword" }),
  person(10, "Aron Weiss", "User", "Signs in with an authenticator", { challenge: "authenticator" }),
  person(11, "Kim Duarte", "User", "Gets a challenge that the page does not know", { challenge: "unknown" }),
  person(12, "Lena Brandt", "User", "Is a member without a recorded role", { hasRole: false }),
  person(13, "Robin Sato", "User", "Has not given a name", { hasUsername: false }),
];
