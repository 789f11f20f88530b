/** Set by tools/test.ts, which has started a platform for each worker. */
const settings = process.env.VELQUORA_TEST_SETTINGS;
if (settings) globalThis.velquoraSettings = JSON.parse(settings)[Number(process.env.VITEST_POOL_ID) - 1];
