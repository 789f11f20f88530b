import { useObservable } from "@kit/foundation/ObservableValue";
import { StatusDotLabel } from "@kit/records/StatusDotLabel";
import { useTranslate } from "@kit/text/translation";
import { isVeryLargeScreen } from "@page/state/appValues";

/** What goes on: in words where there is room for them, else as a dot. */
export function RunProgress({ label }: { label: string }) {
  const translate = useTranslate();
  const hasRoom = useObservable(isVeryLargeScreen);
  return (
    <div title={translate(label)}>
      <StatusDotLabel label={hasRoom ? label : " "} color="primary" dotValue={1} />
    </div>
  );
}
