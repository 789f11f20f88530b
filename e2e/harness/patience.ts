/** How long a test waits for one thing. On a busy machine everything can take twenty times as long as usual. */
export const patienceMs = 150_000;
