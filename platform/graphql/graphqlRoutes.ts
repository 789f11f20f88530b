/*
 * Answers GraphQL requests over HTTP: it verifies the caller, prepares the document, lets the
 * control disturb each root field and then has the service answer. Errors become GraphQL replies,
 * except a ToldAnswer, which passes through to the code that called the route.
 */
import { basePaths, type PlatformContext } from "../context";
import { ToldAnswer } from "../control/Control";
import { RequestError, type Routes } from "../http";
import { describeError, type GraphQLService } from "./createGraphQL";
import { refusal } from "./createOperations";

export const graphqlRoutes = (
  graphql: GraphQLService,
  { verifyToken, control }: Pick<PlatformContext, "verifyToken" | "control">,
): Routes => ({
  [`POST ${basePaths.graphql}`]: async ({ headers, json }) => {
    try {
      const caller = await verifyToken(headers.authorization);
      const request = graphql.prepare(await json());
      let isAnswerLost = false;
      for (const { name } of request.rootFields) {
        control.remember(name.value, { body: request.variables, hasAuthorization: true });
        const disturbance = await control.meet(name.value, () => JSON.stringify(request.variables));
        if (disturbance?.effect === "conflict") {
          // Thrown before the service answers, so a refused mutation changes nothing.
          throw refusal("ConflictUnhandled", "Conflict resolver rejects mutation.");
        }
        isAnswerLost ||= disturbance?.effect === "lose";
      }
      const answer = await graphql.answer(request, caller);
      // Comes after the service has answered, so the operation has taken effect although the
      // client doesn't get its result.
      if (isAnswerLost) throw new ToldAnswer();
      return { json: answer };
    } catch (error) {
      if (error instanceof ToldAnswer) throw error;
      if (error instanceof RequestError) {
        const errorType = error.status === 401 ? "UnauthorizedException" : "RequestFailed";
        return { status: error.status, json: { errors: [{ errorType, message: error.message }] } };
      }
      // No status is set here, as the error is told in the body alone.
      return { json: { data: null, errors: [describeError(error)] } };
    }
  },
});
