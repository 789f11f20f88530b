const ownerKey = "localRecordsOwner";

/**
 * To be called with each sign-in. What somebody has made without a connection stays on this machine for the same
 * person; the sign-in of another one deletes it.
 */
export async function keepLocalRecordsOf(person: string) {
  // Texts that were being written when the page was loaded again. Another tab may have signed this person in.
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
