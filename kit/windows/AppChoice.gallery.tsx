import { AppChoice } from "./AppChoice";

export const Deletion = () => (
  <AppChoice
    caption="Delete this agent?"
    subCaption="Its chats stay, but nobody can continue them."
    confirmCaption="Confirming deletes the agent for everyone in the workspace"
    cancelCaption="Cancelling changes nothing"
  />
);
export const NotYetPossible = () => (
  <AppChoice caption="Start tuning" actionButtonDisabled confirmButtonLabel="Start" />
);
