import { AppProvider } from "@kit/foundation/appState";
import { useState } from "react";
import { LanguageDropDown } from "./LanguageDropDown";

const initialState = {
  languagesConfig: [
    { id: "en", name: "English" },
    { id: "it", name: "Italian" },
  ],
};

export const Languages = () => {
  const [language, setLanguage] = useState("");
  return (
    <AppProvider initialState={initialState} appReducer={(state) => state}>
      <LanguageDropDown value={language} onValueChange={setLanguage} showTextInputLabel />
    </AppProvider>
  );
};
