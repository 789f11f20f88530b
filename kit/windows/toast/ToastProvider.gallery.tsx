import { AppButton } from "@kit/buttons/AppButton";
import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { ToastProvider, useToast } from "./ToastProvider";

function Raise() {
  const toast = useToast();
  return (
    <div style={{ display: "flex" }}>
      <AppButton title="Fail" onPress={() => toast.show("The agent was not saved", { type: "danger", id: "save" })} />
      <AppButton title="Succeed" onPress={() => toast.show("Agent updated", { type: "success", id: "save" })} />
      <AppButton
        title="Explain"
        onPress={() =>
          toast.show(
            "Some of the files were not uploaded, because their types are not supported. Supported are documents, pictures, tables and presentations.",
            { type: "warning" },
          )
        }
      />
    </div>
  );
}

export const AboveControls = () => (
  <ToastProvider>
    <Raise />
    <div style={{ position: "fixed", inset: "auto 0 0", display: "flex", padding: 10 }}>
      <AppTextInput value="" placeholder="Send a message" style={{ flex: 1 }} />
      <AppButton title="Send" style={{ height: 30 }} />
    </div>
  </ToastProvider>
);
