import { lazyNamed } from "@kit/foundation/lazyNamed";
import { type ComponentType, Suspense } from "react";

/*
 * What is built and not offered (`appSwitches`), or has no control yet. Each part comes with its first drawing, so nobody
 * loads what he cannot use.
 */

const withoutWaiting =
  <Props extends object>(Part: ComponentType<Props>) =>
  (props: Props) => (
    <Suspense>
      <Part {...props} />
    </Suspense>
  );

export const ShowRequest = withoutWaiting(lazyNamed(() => import("./requests/ShowRequest"), "ShowRequest"));
export const RequestWindow = withoutWaiting(lazyNamed(() => import("./requests/RequestWindow"), "RequestWindow"));
export const PromptDictation = withoutWaiting(
  lazyNamed(() => import("./generator/PromptDictation"), "PromptDictation"),
);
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
export const PassageImport = withoutWaiting(lazyNamed(() => import("./answerer/PassageImport"), "PassageImport"));
