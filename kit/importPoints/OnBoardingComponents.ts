import { AppOnBoardingScreen } from "@kit/forms/onboarding/AppOnBoardingScreen";
import { OnBoardingScreen } from "@kit/forms/onboarding/OnBoardingScreen";

export default { OnBoardingScreen, AppOnBoardingScreen };
