import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { ActionButton } from "../ActionButton";
import css from "./RecordSearchBar.module.css";

export interface RecordSearchBarProps {
  /** The placeholder of each search field. */
  fields: readonly string[];
  /** Called with the texts of all fields at each change, and once when the bar is first shown. */
  handleSearch?: (...texts: string[]) => void;
  /** How long the typing must pause before the search starts. */
  delayMs?: number;
  handleCreation?: () => void;
  createTitle?: string;
  createLabel?: string;
  /** Shown in place of the button. */
  children?: ReactNode;
}

/** The top of a list of records: search fields on the left, and the button for a new record on the right. */
export function RecordSearchBar({
  fields,
  handleSearch,
  delayMs = 0,
  handleCreation,
  createTitle = "Create",
  createLabel,
  children,
}: RecordSearchBarProps) {
  const [texts, setTexts] = useState(() => fields.map(() => ""));
  const search = useEffectEvent(() => void handleSearch?.(...texts));

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a change of the texts starts a search
  useEffect(() => {
    if (delayMs === 0) return search();
    const timer = setTimeout(() => search(), delayMs);
    return () => clearTimeout(timer);
  }, [texts, delayMs]);

  return (
    <div className={css.bar}>
      <div className={css.fields}>
        {fields.map((placeholder, position) => (
          <AppTextInput
            key={placeholder}
            value={texts[position]}
            placeholder={placeholder}
            onChangeText={(text) => setTexts((held) => held.with(position, text))}
          />
        ))}
      </div>
      {children ?? (
        <ActionButton
          title={createTitle}
          accessibilityLabel={createLabel}
          onPress={() => handleCreation?.()}
          wrapperStyle={{ width: "var(--button_width)" }}
          style={{ maxWidth: "none", margin: "0 5px" }}
        />
      )}
    </div>
  );
}

interface NameDescriptionSearchBarProps {
  handleSearch?: (name: string, description: string) => void;
  handleCreation?: () => void;
}

/** The search bar of records with a name and a description. */
export const NameDescriptionSearchBar = (props: NameDescriptionSearchBarProps) => (
  <RecordSearchBar fields={["Name", "Description"]} {...props} />
);
