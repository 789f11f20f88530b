import { AppView } from "@kit/foundation/AppView";

/** Keeps the place of a dashboard panel that is not there. A public name, kept on purpose. */
export const EmptyPanel = () => <AppView style={{ minWidth: 300 }} />;
