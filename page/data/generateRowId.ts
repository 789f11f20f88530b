const epochStartMs = 1300000000000;
const shards = 64;
const randomValues = 512;

/** A number that grows with time. Ids made in the same millisecond differ by their shard and by chance. */
export function generateRowId(shard = 2) {
  const random = Math.floor(Math.random() * randomValues);
  return ((Date.now() - epochStartMs) * shards + shard) * randomValues + random;
}
