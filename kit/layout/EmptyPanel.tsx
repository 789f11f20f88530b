import { AppView } from "@kit/foundation/AppView";

/** Keeps the place of a dashboard panel that is not there. */
export const EmptyPanel = () => <AppView style={{ minWidth: 300 }} />;
