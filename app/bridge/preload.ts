import { contextBridge, ipcRenderer } from "electron";
import { createDesktopBridge } from "./desktopBridge";

contextBridge.exposeInMainWorld("desktopBridge", createDesktopBridge(ipcRenderer));
