import { lazyNamed } from "@kit/foundation/lazyNamed";
import { type ComponentType, Suspense } from "react";

/* Parts that are switched off in `appSwitches` or have no control yet. Each is loaded when it is first drawn, so
   that nobody loads a part that can't be used. */

const withoutWaiting =
  <Props extends object>(Part: ComponentType<Props>) =>
  (props: Props) => (
    <Suspense>
      <Part {...props} />
    </Suspense>
  );

export const ShowRequest = withoutWaiting(lazyNamed(() => import("./requests/ShowRequest"), "ShowRequest"));
export const RequestWindow = withoutWaiting(lazyNamed(() => import("./requests/RequestWindow"), "RequestWindow"));
export const FormatCategoriesToggles = withoutWaiting(
  lazyNamed(() => import("./parser/FormatCategoriesToggles"), "FormatCategoriesToggles"),
);
export const AIQuestionsSwitch = withoutWaiting(
  lazyNamed(() => import("./answerer/aiQuestions/AIQuestionsSwitch"), "AIQuestionsSwitch"),
);
export const NamedEntityFilter = withoutWaiting(
  lazyNamed(() => import("./answerer/aiQuestions/NamedEntityFilter"), "NamedEntityFilter"),
);
export const AnswererRequest = withoutWaiting(lazyNamed(() => import("./answerer/AnswererRequest"), "AnswererRequest"));
export const DictionaryWindow = withoutWaiting(
  lazyNamed(() => import("./answerer/DictionaryWindow"), "DictionaryWindow"),
);
