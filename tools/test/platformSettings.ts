/** Set by tools/test.ts, which has started the platform that the tests talk to. */
const settings = process.env.VELQUORA_TEST_SETTINGS;
if (settings) globalThis.velquoraSettings = JSON.parse(settings);
