import { Assets } from "@kit/foundation/Assets";
import { AppButton } from "./AppButton";

export const Ready = () => <AppButton title="Get started" />;
export const WithoutTitle = () => <AppButton />;
export const Disabled = () => <AppButton title="Get started" isDisabled />;
export const Secondary = () => <AppButton title="Cancel" is_secondary backgroundColor="var(--lightGrey)" />;
export const Picture = () => <AppButton title="Sign in with Google" icon={Assets.social.google} fontColor="white" />;
export const LeftGlyph = () => (
  <AppButton title="Approve plan" awesomeIcon={Assets.icons.check} awesomeIconColor="var(--black)" />
);
export const RightGlyph = () => (
  <AppButton title="Next" rightIcon={Assets.icons.arrow_right} rightIconColor="var(--black)" />
);
export const LongTitle = () => <AppButton title="Continue with the account of your organisation" />;
export const Compact = () => (
  <AppButton
    title="Hire Agent"
    backgroundColor="var(--primary)"
    style={{ height: 30, boxShadow: "none" }}
    wrapperStyle={{ width: "fit-content", minWidth: 150 }}
  />
);
