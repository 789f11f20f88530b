import { Assets } from "@kit/foundation/Assets";
import { AuthLink } from "./AuthColumn";
import type { AuthView, AuthViewProps, ProcessProps } from "./AuthView";

const viewsWithWayBack: AuthView[] = ["showSignInInputs", "showSignUp", "showForgotPassword"];

interface BaseFooterSectionProps extends AuthViewProps, Pick<ProcessProps, "isAsyncProcessInProgress"> {
  view: AuthView;
}

/** The link back to the first view. Some views have a link of their own instead. */
export const BaseFooterSection = ({ view, toggleAuthType, isAsyncProcessInProgress }: BaseFooterSectionProps) =>
  viewsWithWayBack.includes(view) && (
    <AuthLink
      preventTranslation={false}
      leftIcon={Assets.icons.back_icon}
      iconSize={16}
      isDisabled={isAsyncProcessInProgress}
      onPress={() => toggleAuthType("showSignIn")}
    >
      Back to sign in options
    </AuthLink>
  );
