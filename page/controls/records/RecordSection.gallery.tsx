import { AppForm } from "@kit/forms/AppForm";
import { AppSubmitButton } from "@kit/forms/AppSubmitButton";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import type { CustomPrompt } from "@page/data/model/integrations";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { useRecordList } from "@page/state/useRecordList";
import { NameDescriptionSearchBar } from "./RecordSearchBar";
import { deletionTextsOf, type RecordEditor, RecordSection, type RecordSectionProps } from "./RecordSection";
import { holdsText } from "./useSearch";

interface PromptValues {
  label: string;
}

const promptsOf = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: `prompt-${index}`,
    label: `Weekly report ${index + 1}`,
    interpolationString: index % 3 ? "" : "Sum up open offers, price rises and notice periods for the northern region",
  })) as CustomPrompt[];

function PromptForm({
  initialValues,
  isEdit,
  record,
  onSaved,
  deleteRecord,
}: RecordEditor<CustomPrompt, PromptValues>) {
  const { put } = useRecordList("customPrompts");
  return (
    <AppForm
      initialValues={initialValues}
      onSubmit={(values) => {
        put({ ...record, id: record?.id ?? values.label, ...values } as CustomPrompt);
        onSaved("success");
      }}
    >
      <AppFormField name="label" label="Name" />
      <AppSubmitButton title={isEdit ? "Save" : "Create"} />
      {isEdit && (
        <button type="button" onClick={deleteRecord}>
          Delete
        </button>
      )}
    </AppForm>
  );
}

type Props = Partial<RecordSectionProps<"customPrompts", PromptValues>>;

export const Prompts = ({ count = 5, ...props }: { count?: number } & Props) => (
  <FrameStage user={{ id: "me" }} state={{ activeWorkspaceID: "W", customPrompts: promptsOf(count) }}>
    <ToastProvider>
      <RecordSection<"customPrompts", PromptValues>
        name="customPrompts"
        headers={[
          { title: "ID", width: 0.00001 },
          { title: "Name", width: 0.25 },
          { title: "Description", width: 0.65 },
          { title: "Actions", width: 0.1, isAction: true },
        ]}
        rowOf={({ id, label, interpolationString }) => ({
          id,
          label,
          description: interpolationString || "No description provided",
          actions: " ",
        })}
        emptyCaption="Create your first prompt"
        loadingCaption="Loading prompts..."
        renderSearchBar={(bar) => <NameDescriptionSearchBar {...bar} />}
        fitsSearch={({ label, interpolationString }, name, description) =>
          holdsText(label, name) && holdsText(interpolationString, description)
        }
        newValues={() => ({ label: "" })}
        valuesOf={({ label }) => ({ label: label ?? "" })}
        renderEditor={(editor) => <PromptForm {...editor} />}
        editorTitles={{ edit: "Edit prompt", create: "Create a new prompt" }}
        savedCaption="Prompt saved"
        saveFailedCaption="Prompt not saved"
        deletionTexts={deletionTextsOf("prompt")}
        deleteRecord={async () => {}}
        deletedCaption="Prompt deleted"
        deletionFailedCaption="Prompt not deleted"
        {...props}
      />
    </ToastProvider>
  </FrameStage>
);

export const Empty = () => <Prompts count={0} />;
export const Loading = () => <Prompts load={() => new Promise(() => {})} />;
export const Pages = () => <Prompts count={120} />;
