import { request } from "node:http";

/** Electron sends these requests through Chromium, which knows the system's proxy and certificates. */
export const net = { fetch, request };

// Node knows neither. Here its requests would work all the same, which would hide the mistake.
globalThis.fetch = () => Promise.reject(new Error("The desktop process sends its requests with Electron's net"));
