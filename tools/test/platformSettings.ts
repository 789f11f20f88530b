/** Set by tools/test.ts, which has started a platform for each worker. */
const { VELQUORA_TEST_SETTINGS: settings, VELQUORA_TEST_RENEWAL: renewal, VITEST_POOL_ID } = process.env;
const worker = Number(VITEST_POOL_ID) - 1;

if (settings) globalThis.velquoraSettings = JSON.parse(settings)[worker];

/** The platform of this worker is as it was at its start. */
export async function renewPlatform() {
  const response = await fetch(`${renewal}/${worker}`);
  if (!response.ok) throw new Error(await response.text());
}
