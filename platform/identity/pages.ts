/*
 * Builds the HTML of the sign-in, message, return and mailbox pages as strings. Each exported
 * function puts its content together with the markup tag, which escapes plain strings and leaves
 * Markup as it is, and passes it to page for the common frame, style and logo. The pages keep no
 * state: what a sign-in is for stays in the query of its address, and the choice comes back as
 * form fields that the authorize route reads.
 */
import { seededPeople } from "../seed/people";
import type { Account } from "./accounts";
import { federatedProviders } from "./federatedProviders";
import type { Letter } from "./mailbox";
import { Markup, markup } from "./markup";

/**
 * Used by the style below and by the route that serves the font, so both change together.
 */
export const fontAddress = "/identity/inter.woff2";

/**
 * Wrapped in Markup by hand, since the tag would turn the quotes in the CSS into character
 * references, which a browser does not decode inside a style element.
 */
const style = new Markup(`<style>
  @font-face {
    font-family: "Inter Variable";
    src: url("${fontAddress}") format("woff2");
    font-weight: 100 900;
  }

  * { box-sizing: border-box; margin: 0; }

  body {
    display: grid;
    place-items: center;
    min-height: 100vh;
    padding: 20px;
    background: rgb(11, 16, 25);
    color: white;
    font: 14px/20px "Inter Variable", system-ui, sans-serif;
  }

  main {
    width: 100%;
    max-width: 640px;
    padding: 40px 30px 30px;
    border: 1px solid rgba(29, 184, 198, 0.2);
    border-radius: 15px;
    text-align: center;
  }

  .logo { display: flex; justify-content: center; align-items: center; gap: 10px; font-size: 30px; font-weight: 600; }
  h1 { margin: 20px 0 5px; font-size: 22px; font-weight: 600; line-height: 30px; }
  p, footer, time { color: rgb(203, 203, 203); text-wrap: balance; }
  [role="alert"] { margin-top: 15px; color: #ffd1ad; }

  ul { display: grid; grid-template-columns: repeat(auto-fill, minmax(250px, 1fr)); gap: 5px; margin: 25px 0 20px; padding: 0; list-style: none; }

  button, a { border-radius: 10px; color: inherit; font: inherit; cursor: pointer; }
  :focus-visible { outline: 2px solid rgb(80, 134, 198); outline-offset: 2px; }

  .person { display: flex; align-items: center; gap: 10px; width: 100%; padding: 8px 10px; border: 0; background: none; text-align: left; }
  .person:hover { background: rgba(29, 184, 198, 0.1); }
  .person:active { background: rgba(29, 184, 198, 0.2); }
  .person span { min-width: 0; overflow-wrap: anywhere; }
  .person b { display: block; font-weight: 600; }
  .person small { display: block; color: rgb(203, 203, 203); font-size: 12px; line-height: 15px; }
  .person i { display: grid; flex: none; place-items: center; width: 35px; height: 35px; border-radius: 50%; background: rgb(80, 134, 198); font-size: 12px; font-style: normal; font-weight: 600; }

  footer { display: flex; flex-wrap: wrap; justify-content: center; gap: 10px 20px; padding-top: 20px; border-top: 1px solid rgba(246, 246, 246, 0.1); }
  footer a, footer button { padding: 0; border: 0; background: none; text-decoration: underline; text-underline-offset: 3px; }
  footer :is(a, button):hover { color: rgb(29, 184, 198); }

  .main-action { display: inline-block; min-width: 200px; margin-top: 25px; padding: 5px 15px; background: rgb(29, 184, 198); color: #1b2752; font-weight: 600; text-decoration: none; }
  .main-action:hover { background: rgba(29, 184, 198, 0.85); }

  article { margin-top: 15px; padding-top: 15px; border-top: 1px solid rgba(246, 246, 246, 0.1); text-align: left; overflow-wrap: anywhere; }
  article h2 { font-size: 14px; font-weight: 600; }
  article time { float: right; font-size: 12px; }
  article strong { color: white; font-size: 18px; letter-spacing: 2px; }
</style>`);

/**
 * The stroke finds its gradient by the id "velquora", so the id and the reference must be changed
 * together.
 */
const logo = new Markup(`<div class="logo">
  <svg viewBox="0 0 48 50" height="50" aria-hidden="true">
    <linearGradient id="velquora" x1="0" y1="0" x2="0" y2="1">
      <stop stop-color="#1db8c6" /><stop offset="1" stop-color="#5086c6" />
    </linearGradient>
    <path d="M7 14C11 27 17 36 24 42 31 36 37 27 41 14" fill="none" stroke="url(#velquora)" stroke-width="6" stroke-linecap="round" stroke-linejoin="round" />
    <circle cx="24" cy="15" r="5" fill="#1db8c6" />
  </svg>
  Velquora
</div>`);

/**
 * The title is a plain string and gets escaped, while the content must already be Markup. The
 * doctype follows the opening backtick directly, so that nothing comes before it in the document.
 */
const page = (title: string, content: Markup) =>
  markup`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
${style}
<main>${logo}${content}</main>
</html>`.text;

interface SignInPage {
  /** The address of the page. Its query says what the sign-in is for. */
  address: URL;
  people: Account[];
  /**
   * A key of federatedProviders, or undefined for a direct sign-in. An unknown key would put
   * "undefined" into the title, so the authorize route checks it first.
   */
  provider?: string;
  /**
   * Shown above the list when a choice could not be accepted, so that the person can choose again
   * on the same page.
   */
  alert?: string;
}

/**
 * The form has no action and therefore posts to the address it was loaded from, which keeps the
 * client, state and challenge in the query. A browser sends only the button that was pressed, so
 * the server receives either a person or the action "cancel", not both.
 */
export function signInPage({ address, people, provider, alert }: SignInPage) {
  const title = provider ? `Sign in with ${federatedProviders[provider]}` : "Sign in to Velquora";
  return page(
    title,
    markup`
    <h1>${title}</h1>
    <p>Choose who you are. Everybody here is made up.</p>
    ${alert && markup`<p role="alert">${alert}</p>`}
    <form method="post">
      <ul>${people.map(personButton)}</ul>
      <footer>
        ${
          provider
            ? markup`<a href="${withProvider(address, "COGNITO")}">Other ways to sign in</a>`
            : ["Google", "Azure"].map(
                (name) => markup`<a href="${withProvider(address, name)}">With ${federatedProviders[name]}</a>`,
              )
        }
        <a href="/mailbox" target="_blank">Mailbox</a>
        <button name="action" value="cancel">Cancel</button>
      </footer>
    </form>`,
  );
}

/**
 * Read once when the module loads. Accounts that were not seeded have no entry, and their button
 * says "Signed up here" instead.
 */
const notes = new Map(seededPeople.map(({ sub, note }) => [sub, note]));

/**
 * Serves as the callback of map, which supplies the index: only the first person gets the focus,
 * so the Enter key alone can sign in. The value of the button is the sub by which the authorize
 * route finds the account.
 */
function personButton({ sub, name, email }: Account, index: number) {
  const label = name ?? email;
  const initials = label
    .split(/[\s.]+/, 2)
    .map((word) => word[0]?.toUpperCase())
    .join("");
  return markup`<li><button class="person" name="person" value="${sub}" title="${email}"${index === 0 && new Markup(" autofocus")}>
    <i aria-hidden="true">${initials}</i>
    <span><b>${label}</b><small>${notes.get(sub) ?? "Signed up here"}</small></span>
  </button></li>`;
}

/**
 * Works on a copy of the query, so the page's own address stays as it was. set replaces an earlier
 * provider instead of adding a second, and the other parameters, such as state and code_challenge,
 * survive the switch. The result starts with "?", so the link stays on the same path.
 */
function withProvider(address: URL, provider: string) {
  const query = new URLSearchParams(address.search);
  query.set("identity_provider", provider);
  return `?${query}`;
}

/**
 * The text is escaped like any plain string, so callers can't pass HTML in it.
 */
export const messagePage = ({ title, text }: { title: string; text: string }) =>
  page(title, markup`<h1>${title}</h1><p>${text}</p>`);

/** The page that hands the result of a browser sign-in to the program, by opening the program's own address scheme. */
export function returnPage({ search, searchParams }: URL) {
  // Only the error parameter decides. An address without it counts as success, whatever else it
  // holds.
  const hasFailed = searchParams.has("error");
  const title = hasFailed ? "You are not signed in" : "You are signed in";
  // The whole query goes into the link unchanged, so the program gets the code and state, or the
  // error, just as the authorize route sent them. The script presses the link once the page has
  // loaded, and the link stays there for a browser that does not open the program by itself.
  return page(
    title,
    markup`
    <h1>${title}</h1>
    ${hasFailed && markup`<p>${searchParams.get("error_description") ?? searchParams.get("error") ?? ""}</p>`}
    <p>Velquora opens now, and you can close this page.</p>
    <a class="main-action" id="open" href="velquora://auth/callback${search}">Open Velquora</a>
    <script>onload = () => document.getElementById("open").click();</script>`,
  );
}

/**
 * Keeps the order of the letters it is given. Times are shown in the server's time zone and
 * without a date. Only a letter with a link gets the line that leads to the page for entering the
 * code, and empty lists leave just the heading and the introduction.
 */
export const mailboxPage = (letters: Letter[], authenticators: { email: string; code: string }[]) =>
  page(
    "Mailbox",
    markup`
    <h1>Mailbox</h1>
    <p>All mail that the platform has sent, and what authenticator apps show now.</p>
    ${letters.map(
      ({ to, subject, code, link, sentAt }) => markup`<article>
        <time>${new Date(sentAt).toLocaleTimeString("en-GB")}</time>
        <h2>${subject}</h2>
        <p>To ${to}</p>
        <p>Your code is <strong>${code}</strong></p>
        ${link && markup`<a href="${link}">Enter it here</a>`}
      </article>`,
    )}
    ${authenticators.map(
      ({ email, code }) => markup`<article><h2>Authenticator of ${email}</h2><p><strong>${code}</strong></p></article>`,
    )}`,
  );
