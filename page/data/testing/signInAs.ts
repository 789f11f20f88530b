import { currentSession, signIn, signOut } from "@page/session/cloudIdentity";

/** Signs a seeded person in at the local platform, as the page in a browser does. Gives the ID token. */
export async function signInAs(name: string, password = "Velquora-1") {
  await signOut();
  await signIn(`${name}@northwind.example`, password);
  return (await currentSession()).idToken.jwtToken;
}
