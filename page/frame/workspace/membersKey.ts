/** Where the local storage holds the members that were loaded last. They are one person's and go with the sign-out. */
export const membersKey = "workspaceUsers";
