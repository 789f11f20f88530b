import { AppAvatar } from "@kit/display/AppAvatar";
import type { SignedInUser } from "@page/auth/userContext";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { appHistory } from "@page/state/Routing";
import { useEffect, useState } from "react";
import css from "./AppHeader.module.css";

/** The user's face, which leads to the account's settings. */
export function UserMenu({ user }: { user: SignedInUser }) {
  const { picture, dropPicture } = usePicture(user.image);
  return (
    <button
      type="button"
      className={css.account}
      aria-label="Account"
      onClick={() => appHistory.push("/profile/profile_settings")}
    >
      {picture ? (
        <img src={picture} alt="" onError={dropPicture} />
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

/** The address of the user's picture, for as long as the picture can be had. */
function usePicture(image?: string | null) {
  const [picture, setPicture] = useState<string>();

  useEffect(() => {
    if (!image) return setPicture(undefined);
    let isLate = false;
    const file = { filename: `imported-image/root/${image}`, context: "pdf", workspaceid: "root" };
    DocumentFilesService.downloadUrlGeneration(file).then(({ ok, data, originalError }) => {
      if (!ok) console.error("Error getting profile image URL", originalError);
      else if (data?.url && !isLate) setPicture(data.url);
    });
    return () => {
      isLate = true;
    };
  }, [image]);

  return { picture, dropPicture: () => setPicture(undefined) };
}
