import { forgetSession } from "@page/data/HttpClient";
import { membersKey } from "../workspace/membersKey";

let person: string | undefined;

/**
 * To be waited for with the subject of each sign-in. After another person's, the page begins anew and this never ends:
 * screens, store, modules and address still hold what the first one has seen.
 */
export async function takePerson(sub: string) {
  if (person && person !== sub) {
    location.replace("/");
    await new Promise(() => {});
  }
  person = sub;
}

/** To be called when nobody is signed in any more. */
export function forgetPerson() {
  forgetSession();
  localStorage.removeItem(membersKey);
}
