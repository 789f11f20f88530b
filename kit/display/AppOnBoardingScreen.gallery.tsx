import { Assets } from "@kit/foundation/Assets";
import { useTheme } from "@kit/foundation/theme/theme";
import { AppText } from "@kit/text/AppText";
import { useState } from "react";
import { AppButton } from "./AppButton";
import { AppOnBoardingScreen } from "./AppOnBoardingScreen";
import { AppSlider } from "./AppSlider";
import { type OnBoardingFormProps, OnBoardingScreen, type OnBoardingSubmitProps } from "./OnBoardingScreen";

const Form = ({ children, initialValues, onSubmit }: OnBoardingFormProps) => (
  <form
    onSubmit={(event) => {
      event.preventDefault();
      onSubmit(initialValues);
    }}
    style={{ display: "flex", flexDirection: "column", width: 300 }}
  >
    {children}
  </form>
);
const Submit = ({ title, style }: OnBoardingSubmitProps) => <AppButton title={title} style={style} />;

export const Steps = () => {
  const logo = useTheme().mode === "light" ? Assets.logo : Assets.darkLogo;
  const parts = { logo, ContainerComponent: Form, ContainerActionComponent: Submit };
  const [index, setIndex] = useState(2);
  return (
    <AppOnBoardingScreen
      heightOffset={100}
      sliderIndex={index}
      setSliderIndex={setIndex}
      sliderItems={[
        <OnBoardingScreen key="name" {...parts} icon={Assets.icons.account} title="How shall we call you?" />,
        <OnBoardingScreen key="zone" {...parts} icon={Assets.icons.timezoneOnboarding} title="Where do you work?" />,
        <OnBoardingScreen key="theme" {...parts} icon={Assets.icons.paintRoller} title="Light or dark?" isLast />,
      ]}
    />
  );
};
export const Slider = () => <AppSlider items={["one", "two"].map((page) => <AppText key={page}>{page}</AppText>)} />;
export const WithoutPages = () => <AppSlider />;
