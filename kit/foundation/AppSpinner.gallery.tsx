import { AppActivityIndicator } from "./AppActivityIndicator";
import { AppDot } from "./AppDot";
import { AppFadeView } from "./AppFadeView";
import { AppSpinner } from "./AppSpinner";

export const Spinner = () => <AppSpinner />;
export const Small = () => <AppSpinner size={16} startColor="transparent" />;
export const Indicator = () => <AppActivityIndicator visible size={24} />;
export const Dots = () => (
  <div style={{ display: "flex", gap: 10 }}>
    {[0.2, 0.5, 1].map((share) => (
      <AppDot key={share} forcedValue={share} />
    ))}
  </div>
);
export const Fading = () => <AppFadeView duration={1000}>Fades in</AppFadeView>;
