import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppLoader } from "@kit/waiting/AppLoader";
import { signInReason } from "@page/auth/signInReason";
import { ActionButton } from "@page/controls/ActionButton";
import { useEffect, useState } from "react";
import css from "./BrowserLoginScreen.module.css";

const idleText = "Click below to log in using your browser.";
/** After this time people can start again. Nobody tells the program when they close the browser instead of signing in. */
const patienceMs = 10_000;

/**
 * The sign-in of the desktop shell. This screen opens the system browser, where people sign in, and shows how that
 * goes.
 */
export function BrowserLoginScreen() {
  const [status, setStatus] = useState({ text: idleText, isBusy: false, isLocked: false });
  const reason = useObservable(signInReason);
  const { isLocked } = status;

  useEffect(() => {
    if (!isLocked) return;
    const timer = setTimeout(() => setStatus((shown) => ({ ...shown, isLocked: false })), patienceMs);
    return () => clearTimeout(timer);
  }, [isLocked]);

  useEffect(() => {
    let isShown = true;
    globalThis.desktopBridge?.onLoginFailure((message) => {
      if (isShown) setStatus({ text: `Login failed: ${message}`, isBusy: false, isLocked: false });
    });
    // The bridge can only remove all listeners of a channel, and the root has listeners there, too.
    return () => {
      isShown = false;
    };
  }, []);

  async function login() {
    signInReason("");
    setStatus({ text: "Redirecting to browser for login...", isBusy: true, isLocked: true });
    try {
      await globalThis.desktopBridge?.login();
      setStatus((shown) => ({ ...shown, text: "Waiting for browser login completion..." }));
    } catch (error) {
      console.error("The sign-in could not be started:", error);
      setStatus({ text: `Login initiation failed: ${(error as Error).message}`, isBusy: false, isLocked: false });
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
          title={isLocked ? "Processing..." : "Login with browser"}
          isDisabled={isLocked}
          onPress={login}
          wrapperStyle={{ minWidth: 200 }}
        />
      </div>
    </main>
  );
}
