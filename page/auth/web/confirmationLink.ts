import { string } from "yup";

const marker = "code_confirmation/";

/** Reads the e-mail address in a confirmation link, which the platform has scrambled with the key. */
export function readConfirmationLink(address: string, key: string): string | undefined {
  const start = address.lastIndexOf(marker);
  if (start < 0) return undefined;
  try {
    // Mail programs may add parameters to links and encode their characters.
    const [token = ""] = address.slice(start + marker.length).split(/[?#]/);
    const characters = Array.from(atob(decodeURIComponent(token)), (character, index) =>
      String.fromCharCode(character.charCodeAt(0) ^ key.charCodeAt(index % key.length)),
    );
    const email = characters.join("");
    return string().email().required().isValidSync(email) ? email : undefined;
  } catch {
    return undefined;
  }
}

/** Reads the code of the person who has recommended the product from the page's address. */
export function readReferralCode(address: string): string | undefined {
  const query = new URL(address).searchParams;
  return query.get("ref") || query.get("referral") || undefined;
}
