import type { PlatformContext } from "../context";
import type { Route } from "../http";
import type { Accounts } from "./accounts";
import type { Mailbox } from "./mailbox";
import type { PoolActions } from "./poolActions";
import { registrationActions } from "./registrationActions";
import { ServiceError } from "./ServiceError";
import { signInActions } from "./signInActions";
import type { Tokens } from "./tokens";
import { userActions } from "./userActions";

interface UserPoolOptions {
  accounts: Accounts;
  tokens: Tokens;
  mailbox: Mailbox;
  context: Pick<PlatformContext, "control" | "registerUser">;
}

/** Answers the requests of the cloud identity client. */
export function userPoolRoute({ accounts, tokens, mailbox, context }: UserPoolOptions): Route {
  const actions: PoolActions = {
    ...signInActions(accounts, tokens),
    ...registrationActions(accounts, mailbox, context.registerUser),
    ...userActions(accounts, tokens),
  };

  return async (request) => {
    const name = String(request.headers["x-amz-target"]).split(".").pop() ?? "";
    try {
      const action = Object.hasOwn(actions, name) && actions[name];
      if (!action) throw new ServiceError("UnknownOperationException", `There is no action ${name}`);
      const disturbance = await context.control.meet(`userPool.${name}`);
      if (disturbance?.effect) throw new ServiceError(disturbance.effect, `${name} was told to refuse`);
      return { json: await action(await request.json()) };
    } catch (error) {
      if (error instanceof ServiceError) return { status: 400, json: { __type: error.name, message: error.message } };
      throw error;
    }
  };
}
