import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppLoader } from "@kit/waiting/AppLoader";
import { signInReason } from "@page/auth/signInReason";
import { ActionButton } from "@page/controls/ActionButton";
import { useEffect, useState } from "react";
import css from "./BrowserLoginScreen.module.css";

const idleText = "Click below to log in using your browser.";

/**
 * The sign-in of the desktop shell. This screen opens the system browser, where people sign in, and shows how that
 * goes.
 */
export function BrowserLoginScreen() {
  const [status, setStatus] = useState({ text: idleText, isBusy: false });
  const reason = useObservable(signInReason);

  useEffect(() => {
    let isShown = true;
    globalThis.desktopBridge?.onLoginFailure((message) => {
      if (isShown) setStatus({ text: `Login failed: ${message}`, isBusy: false });
    });
    // The bridge can only remove all listeners of a channel, and the root has listeners there, too.
    return () => {
      isShown = false;
    };
  }, []);

  async function login() {
    signInReason("");
    setStatus({ text: "Redirecting to browser for login...", isBusy: true });
    try {
      await globalThis.desktopBridge?.login();
      setStatus(({ isBusy }) => ({ text: "Waiting for browser login completion...", isBusy }));
    } catch (error) {
      console.error("The sign-in could not be started:", error);
      setStatus({ text: `Login initiation failed: ${(error as Error).message}`, isBusy: false });
    }
  }

  return (
    <main className={css.screen}>
      <div className={css.strip} />
      <div className={css.card}>
        <h1 className={css.brand}>
          <img src={Assets.darkLogo} height={50} alt="Velquora" />
        </h1>
        <p className={css.tagline}>Create AI agents for your organisation, privately and securely.</p>
        <div className={css.status} role="status">
          {reason && <p className={css.reason}>{reason}</p>}
          {status.isBusy ? <AppLoader caption={status.text} fontColor="var(--mediumGrey)" /> : status.text}
        </div>
        <ActionButton
          title={status.isBusy ? "Processing..." : "Login with browser"}
          isDisabled={status.isBusy}
          onPress={login}
          wrapperStyle={{ minWidth: 200 }}
        />
      </div>
    </main>
  );
}
