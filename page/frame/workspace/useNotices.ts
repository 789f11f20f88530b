import { useUser } from "@page/auth/userContext";
import type { UserNotification } from "@page/data/model/users";
import { onCreateUserNotification } from "@page/data/operations/GraphQLSubscriptions";
import { useSubscription } from "@page/state/useSubscription";
import { useNotification } from "../support/NotificationProvider";

/** Shows the platform's notices about the workspace. */
export function useNotices(workspaceID?: string) {
  const userId = useUser().user.id;
  const { sendNotification } = useNotification();

  const filter = { and: [{ workspaceID: { eq: workspaceID } }, { userID: { eq: userId } }] };
  useSubscription<UserNotification>(
    workspaceID && userId ? { query: onCreateUserNotification, variables: { filter } } : null,
    ({ title, description }) => sendNotification(title ?? "Velquora", { body: description ?? "" }),
    "notification",
  );
}
