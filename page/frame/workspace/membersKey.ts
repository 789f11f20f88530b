/** The key in the local storage for the members that were loaded last. They are removed when the person signs out. */
export const membersKey = "workspaceUsers";
