import { AppAvatar } from "@kit/avatars/AppAvatar";
import type { SignedInUser } from "@page/auth/userContext";
import { useUserPhoto } from "@page/controls/useUserPhoto";
import { appHistory } from "@page/state/Routing";
import css from "./AppHeader.module.css";

/** The user's photo, which leads to the account's settings. */
export function UserMenu({ user }: { user: SignedInUser }) {
  const { photo, dropPhoto } = useUserPhoto(user.image);
  return (
    <button
      type="button"
      className={css.account}
      aria-label="Account"
      onClick={() => appHistory.push("/profile/profile_settings")}
    >
      {photo ? (
        <img src={photo} alt="" onError={dropPhoto} />
      ) : (
        <AppAvatar
          label={user.username || "Not applicable"}
          title={undefined}
          aria-hidden
          size={24}
          style={{ backgroundColor: "var(--primary)" }}
          labelStyle={{ color: "var(--white)", fontSize: 12, letterSpacing: 0 }}
        />
      )}
    </button>
  );
}
