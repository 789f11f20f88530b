const ownerKey = "localRecordsOwner";

/**
 * To be called at each sign-in. What somebody has made without a connection stays on this machine until another person
 * signs in.
 */
export async function keepLocalRecordsOf(person: string) {
  // Unfinished texts survive a reload in the session storage. Each tab checks its own, because another tab may already
  // have changed the owner in the local storage.
  if (sessionStorage.getItem(ownerKey) !== person) sessionStorage.clear();
  sessionStorage.setItem(ownerKey, person);
  const owner = localStorage.getItem(ownerKey);
  if (owner === person) return;
  try {
    if (owner) {
      const [{ deleteRecords }, { unsentEdits }] = await Promise.all([
        import("./localRecords"),
        import("./unsentEdits"),
      ]);
      await Promise.all([deleteRecords(), unsentEdits.forgetAll()]);
    }
    localStorage.setItem(ownerKey, person);
  } catch (error) {
    console.error("Error deleting the records of another user:", error);
  }
}
