import type { Authorisation, DatabaseConnection } from "@page/data/model/integrations";
import { AuthorisationService } from "@page/data/services/AuthorisationService";
import { DatabaseConnectionService } from "@page/data/services/DatabaseConnectionService";
import { wholeList } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useCallback, useEffect, useState } from "react";

const readers = {
  authorisation: wholeList(AuthorisationService.getAuthorisations),
  connection: wholeList(DatabaseConnectionService.getDatabaseConnections),
};

export type CredentialKind = keyof typeof readers;

export interface CredentialList {
  options: readonly (Authorisation | DatabaseConnection)[];
  hasFailed: boolean;
  fetchOptions: () => Promise<void>;
}

/** The workspace's credentials that an agent can use, by kind, each list with a function that loads it again. */
export function useCredentials(): Record<CredentialKind, CredentialList> {
  return { authorisation: useCredentialList("authorisation"), connection: useCredentialList("connection") };
}

function useCredentialList(kind: CredentialKind): CredentialList {
  const { state } = useAppStateManager();
  const { activeWorkspaceID } = state;
  const [options, setOptions] = useState<CredentialList["options"]>([]);
  const [hasFailed, setHasFailed] = useState(false);

  const fetchOptions = useCallback(async () => {
    if (!activeWorkspaceID) return;
    try {
      const read = await readers[kind](activeWorkspaceID);
      if (state.activeWorkspaceID !== activeWorkspaceID) return;
      setOptions(read);
      setHasFailed(false);
    } catch (error) {
      console.error(`Error loading each ${kind}:`, error);
      setHasFailed(true);
    }
  }, [kind, activeWorkspaceID, state]);
  useEffect(() => void fetchOptions(), [fetchOptions]);

  return { options, hasFailed, fetchOptions };
}
