import { AppLoader } from "./AppLoader";

export const WithCaption = () => <AppLoader caption="Loading agents" />;
export const LongCaption = () => (
  <AppLoader caption="Setting up your workspace. This takes a moment, because your documents are being read again." />
);
export const Spinner = () => <AppLoader caption="Loading agents" brandedAnimation={false} visible size={36} />;
export const WithoutCaption = () => <AppLoader />;
