import { type GraphQLOperation, type SubscriptionObserver, subscribeGraphQL } from "./GraphQLClient";

/** Subscribes and returns a function that ends the subscription. If subscribing fails, the observer is told. */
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
