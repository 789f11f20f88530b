import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { Auth } from "@page/session/Auth";
import type { CloudUser } from "@page/session/cloudIdentity";
import type { ResourcesConfig } from "aws-amplify";
import { useState } from "react";
import css from "./AuthScreen.module.css";
import type { AuthView } from "./AuthView";
import { type BaseContentOptions, BaseContentSection } from "./BaseContentSection";
import { BaseFooterSection } from "./BaseFooterSection";
import { BaseHeaderSection } from "./BaseHeaderSection";
import { LoopingVideo } from "./LoopingVideo";
import { useAddress } from "./useAddress";

export interface AuthScreenProps extends BaseContentOptions {
  /** The configuration of the cloud identity client. */
  config?: ResourcesConfig;
  brandImage?: string;
  /** Shown beside the form when the window is wide enough. */
  bgVideo?: string;
}

const signUpElements = ["signUp", "code_confirmation"];

/** The frame of the sign-in in a browser. It shows one of the views at a time. */
export function AuthScreen({ config, brandImage, bgVideo, enableMFA = true, ...options }: AuthScreenProps) {
  if (config) Auth.configure(config);
  const [view, setView] = useState<AuthView>("showSignIn");
  const [user, setUser] = useState<CloudUser>();
  const [isAsyncProcessInProgress, setIsAsyncProcessInProgress] = useState(false);
  const isWide = useIsWiderThan(767);

  useAddress((address) => {
    if (address.split("/").some((element) => signUpElements.includes(element))) setView("showSignUp");
  });

  return (
    <main className={css.screen} data-iswide={isWide || undefined}>
      <div className={css.form}>
        <BaseHeaderSection brandImage={brandImage} />
        <div className={css.content}>
          <BaseContentSection
            {...options}
            view={view}
            toggleAuthType={setView}
            enableMFA={enableMFA}
            user={user}
            setUser={setUser}
            isAsyncProcessInProgress={isAsyncProcessInProgress}
            setIsAsyncProcessInProgress={setIsAsyncProcessInProgress}
          />
        </div>
        <BaseFooterSection view={view} toggleAuthType={setView} isAsyncProcessInProgress={isAsyncProcessInProgress} />
      </div>
      {isWide && bgVideo && (
        <div className={css.video}>
          <LoopingVideo source={bgVideo} />
        </div>
      )}
    </main>
  );
}
