import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { useEffect, useState } from "react";
import { expect, it, vi } from "vitest";
import { AppForm } from "./AppForm";
import { AppSubmitButton } from "./AppSubmitButton";
import { AppFormField } from "./fields/AppFormField";
import { useFormCell } from "./formState";
// Loaded before the first question, so that no test waits for it.
import "@kit/windows/modal/ModalWindow";

/** Fills in a field without anybody's doing. */
function Preset() {
  const cell = useFormCell();
  useEffect(() => cell().setFieldValue("language", "en"), [cell]);
  return null;
}

/** An editor above whose form a row leads back. */
function Editor({ isSaving, navigateBack }: { isSaving: boolean; navigateBack: () => void }) {
  const [record, setRecord] = useState({ name: "a" });
  return (
    <>
      <DefaultBackOptionComponent isClickable sectionTitle="Back" navigateBack={navigateBack} />
      <AppForm
        initialValues={record}
        onSubmit={(values) => {
          if (isSaving) setRecord(values);
        }}
      >
        <AppFormField name="name" label="Name" />
        <Preset />
        <AppSubmitButton title="Save" forceEnabled />
      </AppForm>
    </>
  );
}

const type = (name: string) => fireEvent.change(screen.getByLabelText("Name"), { target: { value: name } });
const press = (title: string) => act(async () => void fireEvent.click(screen.getByText(title)));

it("asks once before a changed form is thrown away", async () => {
  const navigateBack = vi.fn();
  render(<Editor isSaving={false} navigateBack={navigateBack} />);
  await press("Back");
  expect(navigateBack).toHaveBeenCalledOnce();

  type("b");
  await press("Back");
  await press("Keep editing");
  expect(navigateBack).toHaveBeenCalledOnce();
  // A save that failed has saved nothing.
  await press("Save");
  await press("Back");
  await press("Discard");
  expect(navigateBack).toHaveBeenCalledTimes(2);
});

it("does not ask once the record has what the form shows", async () => {
  const navigateBack = vi.fn();
  render(<Editor isSaving navigateBack={navigateBack} />);
  type("b");
  await press("Save");
  await press("Back");
  expect(navigateBack).toHaveBeenCalledOnce();
});
