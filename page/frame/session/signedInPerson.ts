import { forgetSession } from "@page/data/HttpClient";
import { membersKey } from "../workspace/membersKey";

/** To be called when nobody is signed in any more. */
export function forgetPerson() {
  forgetSession();
  localStorage.removeItem(membersKey);
}
