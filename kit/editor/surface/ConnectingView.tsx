import { AppSpinner } from "@kit/foundation/AppSpinner";
import { AppText } from "@kit/text/AppText";
import css from "./ConnectingView.module.css";

/** How many attempts may fail before the user is asked to look at the connection. */
const quietAttempts = 10;

/** Stands in the place of a shared text while there is no connection. */
export const ConnectingView = ({ failedAttempts }: { failedAttempts: number }) => (
  <div className={css.view} role="status">
    <AppSpinner size={30} containerStyle={{ flex: "none" }} />
    <AppText fontWeight="bold">Attempting to connect...</AppText>
    {failedAttempts > quietAttempts && <AppText>Please check your internet connection and try again.</AppText>}
  </div>
);
