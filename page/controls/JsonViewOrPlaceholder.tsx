import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppJSONViewer, type AppJSONViewerProps } from "@kit/records/AppJSONViewer";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { objectCleaner } from "@page/data/objectCleaner";
import { isMobileScreen } from "@page/state/appValues";

export interface JsonViewOrPlaceholderProps extends Omit<AppJSONViewerProps, "json"> {
  data?: object | null;
  isEmpty?: boolean;
  mainCaption?: string;
  subCaption?: string;
}

/** Shows a record as a tree without its empty entries, or a placeholder while there is no record. */
export function JsonViewOrPlaceholder({
  data,
  isEmpty = false,
  mainCaption = "EmptyPlaceholder",
  subCaption,
  ...viewerProps
}: JsonViewOrPlaceholderProps) {
  const isMobile = useObservable(isMobileScreen);
  // `objectCleaner` removes members, so it gets a copy of the caller's record.
  const json = objectCleaner({ ...data });
  if (!isEmpty && Object.keys(json).length > 0) {
    return (
      <AppView style={{ maxWidth: "80%", overflowX: "auto" }}>
        <AppJSONViewer json={json} {...viewerProps} />
      </AppView>
    );
  }
  return (
    <AppPlaceholderView
      accessibilityLabel="json-placeholder"
      icon={Assets.icons.orbit}
      size={30}
      mainCaption={mainCaption}
      subCaption={subCaption}
      wrapperStyle={{ width: isMobile ? 200 : 300, height: 200, margin: "auto" }}
    />
  );
}
