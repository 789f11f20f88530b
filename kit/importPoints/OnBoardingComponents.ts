import { AppOnBoardingScreen } from "@kit/forms/onboarding/AppOnBoardingScreen";
import { OnBoardingScreen } from "@kit/forms/onboarding/OnBoardingScreen";

/** A public name, kept on purpose. */
export default { OnBoardingScreen, AppOnBoardingScreen };
