import { type GraphQLOperation, type SubscriptionObserver, subscribeGraphQL } from "./GraphQLClient";

/** Subscribes and returns a function that ends the subscription. The observer is also told when it can't be opened. */
export function follow<Data>(operation: GraphQLOperation, observer: SubscriptionObserver<Data>) {
  let isStopped = false;
  const opening = subscribeGraphQL(operation, observer).catch((failure) => {
    if (!isStopped) observer.error(failure);
  });
  // The screen may close before its subscription has opened.
  return () => {
    isStopped = true;
    void opening.then((subscription) => subscription?.unsubscribe());
  };
}
