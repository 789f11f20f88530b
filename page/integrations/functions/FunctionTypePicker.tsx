import { AppButtonMenu } from "@kit/buttons/AppButtonMenu";
import { RecordSearchBar } from "@page/controls/records/RecordSearchBar";
import css from "./FunctionTypePicker.module.css";
import { type NewFunctionId, newFunctionOptions } from "./functionKinds";

interface FunctionTypePickerProps {
  handleSearch?: (name: string, description: string) => void;
  handleCreation?: (id: NewFunctionId) => void;
}

/** The search bar of the functions. For a new function people choose its kind first. */
export const FunctionTypePicker = ({ handleSearch, handleCreation }: FunctionTypePickerProps) => (
  <RecordSearchBar fields={["Name", "Description"]} handleSearch={handleSearch}>
    <div className={css.button}>
      <AppButtonMenu
        mainActionLabel="New function"
        fontWeight="bold"
        color="var(--black)"
        chevronSize={16}
        options={newFunctionOptions}
        onClickMainAction={() => handleCreation?.("NEW_API_FUNCTION")}
        onClickMenuItem={(id) => handleCreation?.(id)}
      />
    </div>
  </RecordSearchBar>
);
