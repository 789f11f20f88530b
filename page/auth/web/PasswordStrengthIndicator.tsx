import { AppFadeView } from "@kit/foundation/AppFadeView";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import css from "./PasswordStrengthIndicator.module.css";

const requirements = [
  { label: "At least 8 characters", pattern: /^.{8,}$/s },
  { label: "Contains a number", pattern: /[0-9]/ },
  { label: "Contains a special character", pattern: /[!@#$%^&*(),.?":{}|<>]/ },
];

/** One level for each number of fulfilled requirements. */
const levels = [
  { label: "Weak", color: "#FF4444", width: "33%" },
  { label: "Fair", color: "#FF8800", width: "66%" },
  { label: "Good", color: "#FFB700", width: "100%" },
  { label: "Strong", color: "#00C851", width: "100%" },
];

const noPassword = { label: "Password Requirements", color: "var(--mediumGrey)", width: "0%" };

/** Tells how strong a password is. The form accepts or refuses the password by rules of its own. */
export function PasswordStrengthIndicator({ password }: { password: string }) {
  const results = requirements.map(({ label, pattern }) => ({ label, isMet: pattern.test(password) }));
  const level = (password && levels[results.filter(({ isMet }) => isMet).length]) || noPassword;
  return (
    <AppFadeView duration={300} className={css.box}>
      <div className={css.track}>
        <div className={css.fill} style={{ width: level.width, background: level.color }} />
      </div>
      <AppText className={css.level} color={level.color} role="status">
        {level.label}
      </AppText>
      <ul className={css.requirements}>
        {results.map(({ label, isMet }) => (
          <li key={label}>
            <AppIcon
              icon={isMet ? Assets.icons.check : Assets.icons.uncheck}
              color={isMet ? "#00C851" : "var(--mediumGrey)"}
              size={16}
              accessibilityLabel={isMet ? "Met" : "Not met"}
            />
            <AppText color={isMet ? undefined : "var(--mediumGrey)"}>{label}</AppText>
          </li>
        ))}
      </ul>
    </AppFadeView>
  );
}
