import "./setup";

// Its presence tells the page, when its modules load, that it runs inside the shell. Each test puts its own functions in.
Object.assign(globalThis, { desktopBridge: {} });
