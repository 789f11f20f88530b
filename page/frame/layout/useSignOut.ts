import { useSignOut as useSignOutTo } from "@page/state/useSignOut";
import { useContext } from "react";
import { AppRootContext } from "../AppRootContext";

export const useSignOut = () => useSignOutTo(useContext(AppRootContext).setCurrentView);
