import { Assets } from "@kit/foundation/Assets";
import type { IconKey } from "@kit/foundation/icons/icons";
import { AppText } from "@kit/text/AppText";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useLayoutEffect } from "react";
import css from "./GlobalPage.module.css";

interface GlobalPageProps {
  icon: IconKey;
  mainCaption: string;
  subCaption?: string;
  /** The addresses of the links, by their texts. */
  links: Record<string, string>;
}

/** A page that explains why there is nothing else to see, with links that lead on. */
export const GlobalPage = ({ icon, mainCaption, subCaption, links }: GlobalPageProps) => (
  <div className={css.page}>
    <AppPlaceholderView
      icon={Assets.icons[icon]}
      size={30}
      color="var(--red)"
      mainCaption={mainCaption}
      headingLevel={1}
      mainCaptionStyle={{ fontSize: "var(--large_font_size)", lineHeight: "30px", textWrap: "balance" }}
      subCaption={subCaption}
      subCaptionStyle={{ marginTop: 10, fontSize: "var(--medium_font_size)", lineHeight: "25px" }}
      wrapperStyle={{ flex: "none", height: "auto", paddingBottom: 20 }}
    />
    <div className={css.links}>
      {Object.entries(links).map(([text, address]) => (
        <AppText
          key={text}
          isClickable
          isHoverable={false}
          fontWeight="bold"
          className={css.link}
          onPress={() => appHistory.push(address)}
        >
          {text}
        </AppText>
      ))}
    </div>
  </div>
);

/** Hides the side menu and the top bar for as long as the page is shown. */
export function useWholeWindow() {
  const { dispatch } = useAppStateManager();
  useLayoutEffect(() => {
    dispatch("SET_PAGE_NOT_FOUND", true);
    return () => dispatch("SET_PAGE_NOT_FOUND", false);
  }, [dispatch]);
}
