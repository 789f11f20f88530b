import { Assets } from "@kit/foundation/Assets";
import { useTheme } from "@kit/foundation/theme/theme";
import { AppSlider } from "@kit/layout/AppSlider";
import { AppText } from "@kit/text/AppText";
import { useState } from "react";
import { AppFormField } from "../fields/AppFormField";
import { AppOnBoardingScreen } from "./AppOnBoardingScreen";
import { OnBoardingScreen } from "./OnBoardingScreen";

export const Steps = () => {
  const logo = useTheme().mode === "light" ? Assets.logo : Assets.darkLogo;
  const [index, setIndex] = useState(2);
  const next = { logo, isEnabledOnFilled: true, onFormSubmit: () => setIndex(index + 1) };
  return (
    <AppOnBoardingScreen
      sliderIndex={index}
      setSliderIndex={setIndex}
      sliderItems={[
        <OnBoardingScreen key="name" {...next} icon={Assets.icons.account} title="How shall we call you?">
          <AppFormField name="name" label="Name" showTextInputLabel placeholder="Name" />
        </OnBoardingScreen>,
        <OnBoardingScreen key="zone" {...next} icon={Assets.icons.timezoneOnboarding} title="Where do you work?" />,
        <OnBoardingScreen key="theme" {...next} icon={Assets.icons.paintRoller} title="Light or dark?" isLast />,
      ]}
    />
  );
};
export const Slider = () => <AppSlider items={["one", "two"].map((page) => <AppText key={page}>{page}</AppText>)} />;
export const WithoutPages = () => <AppSlider />;
