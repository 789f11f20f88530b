import { useObservable } from "@kit/foundation/ObservableValue";
import { StatusDotLabel } from "@kit/records/StatusDotLabel";
import { useTranslate } from "@kit/text/translation";
import { isVeryLargeScreen } from "@page/state/appValues";

/** Shows that something is running: as text, or as a dot where there is no room for it. */
export function RunProgress({ label }: { label: string }) {
  const translate = useTranslate();
  const hasRoom = useObservable(isVeryLargeScreen);
  return (
    <div title={translate(label)}>
      <StatusDotLabel label={hasRoom ? label : " "} color="primary" dotValue={1} />
    </div>
  );
}
