import { Assets } from "@kit/foundation/Assets";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { FailedList } from "@page/controls/records/FailedList";
import { useLoadedRecords } from "@page/controls/records/useLoadedRecords";

/** Shown while there are no entities, or while they are being loaded. */
export function NoEntities() {
  const { listState, reload } = useLoadedRecords("aiEntitiesConfig", {});
  if (listState === "loading") return <AppLoader />;
  if (listState === "failed") return <FailedList onRetry={reload} />;
  return (
    <AppPlaceholderView
      icon={Assets.icons.orbit}
      size={30}
      mainCaption="EmptyPlaceholder"
      wrapperStyle={{ width: 400, maxWidth: "100%", height: 200, margin: "0 auto" }}
    />
  );
}
