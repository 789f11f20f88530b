import "@kit/foundation/theme/ground.css";
import { ThemeManager } from "@kit/foundation/theme/theme";
import { AppForms } from "@kit/importPoints/AppForms";
import { createRoot } from "react-dom/client";

const { AppForm, AppFormField, AppFormSwitch, AppFormDropDown, AppSubmitButton, schemaBuilder } = AppForms;

const modes = ["Operator", "Orchestrator", "Assistant"];

/** A form like the product's largest: of five fields three take a text, one is a switch and one a drop-down. */
function Form({ fieldCount }: { fieldCount: number }) {
  const names = Array.from({ length: fieldCount }, (_, index) => `group${index % 3}.field${index}`);
  const text = schemaBuilder.string().required().max(255);
  const groups = [0, 1, 2].map((group) => {
    const ownTexts = names.filter((_, index) => index % 3 === group && index % 5 < 3);
    return [`group${group}`, schemaBuilder.object(Object.fromEntries(ownTexts.map((name) => [name.slice(7), text])))];
  });
  return (
    <AppForm initialValues={{}} validationSchema={schemaBuilder.object(Object.fromEntries(groups))} onSubmit={() => {}}>
      {names.map((name, index) => {
        const field = { key: name, name, label: name, showTextInputLabel: true };
        if (index % 5 === 3) return <AppFormSwitch {...field} key={name} />;
        if (index % 5 === 4) return <AppFormDropDown {...field} key={name} items={modes} />;
        return <AppFormField {...field} key={name} isMandatory maxCharacters={255} />;
      })}
      <AppSubmitButton title="Save" />
    </AppForm>
  );
}

createRoot(document.getElementById("root") as HTMLElement).render(
  <ThemeManager>
    <Form fieldCount={Number(new URLSearchParams(location.search).get("fields"))} />
  </ThemeManager>,
);
