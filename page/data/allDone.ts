/**
 * Like `Promise.all`, but waits until every promise has settled before it fails. Otherwise the next attempt would
 * overlap with this one.
 */
export async function allDone<Results extends unknown[]>(
  running: { [Place in keyof Results]: Promise<Results[Place]> },
) {
  await Promise.allSettled(running);
  return Promise.all(running) as Promise<Results>;
}
