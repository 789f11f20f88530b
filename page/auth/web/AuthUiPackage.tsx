import { LightThemeScope } from "@kit/foundation/theme/theme";
import type { ComponentType } from "react";
import AuthIndex, { getCurrentIdToken } from "./AuthIndex";

export { getCurrentIdToken };

const inLight =
  <Props extends object>(Screen: ComponentType<Props>) =>
  (props: Props) => (
    <LightThemeScope>
      <Screen {...props} />
    </LightThemeScope>
  );

/** The sign-in in the light theme, because the user's own theme is only known afterwards. */
export default {
  ...AuthIndex,
  AppAuthScreen: inLight(AuthIndex.AppAuthScreen),
  MFASetup: inLight(AuthIndex.MFASetup),
  MFAVerification: inLight(AuthIndex.MFAVerification),
};
