import { forgetSession } from "@page/data/HttpClient";
import { membersKey } from "../workspace/membersKey";

/** Must be called when nobody is signed in any more. */
export function forgetPerson() {
  forgetSession();
  localStorage.removeItem(membersKey);
}
