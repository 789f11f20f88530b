import "./setup";

// When the page's modules are loaded, they take this object as the sign that they run in the desktop shell. Each test
// adds the functions that it needs.
Object.assign(globalThis, { desktopBridge: {} });
