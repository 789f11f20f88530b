import { AppOnBoardingScreen } from "./AppOnBoardingScreen";
import { OnBoardingScreen } from "./OnBoardingScreen";

export default { OnBoardingScreen, AppOnBoardingScreen };
