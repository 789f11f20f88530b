import type { RootView } from "@page/auth/useAuth";
import { createContext } from "react";

/** Lets every screen switch what the window shows. */
export const AppRootContext = createContext<{ setCurrentView(view: RootView): void }>({ setCurrentView: () => {} });
