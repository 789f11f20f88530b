import { useObservable } from "@kit/foundation/ObservableValue";
import { useTranslate } from "@kit/text/translation";
import { troubles } from "@page/session/troubles";
import css from "./TroubleNotice.module.css";

/** Says what the page is waiting for. The notice lies over the screen without blocking it. */
export function TroubleNotice() {
  const [trouble] = useObservable(troubles);
  const translate = useTranslate();
  return (
    <div role="status" className={css.place}>
      {trouble && <p className={css.notice}>{translate(trouble).replace(/\.?$/, ".")} Trying again.</p>}
    </div>
  );
}
