import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormSlider } from "@kit/forms/fields/AppFormSlider";
import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppText } from "@kit/text/AppText";
import { AppLoader } from "@kit/waiting/AppLoader";
import { PageModal } from "@page/controls/PageModal";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { useIsShown } from "@page/controls/useIsShown";
import { isLargeScreen } from "@page/state/appValues";
import type { ReactNode } from "react";
import { object, string } from "yup";
import type { FileSettings, useFileSettings } from "./useFileSettings";

const schema = object({ file_description: string().max(500).label("File description") });

interface DialogProps extends ReturnType<typeof useFileSettings> {
  isOpen: boolean;
  close: () => void;
}

/** Edits the description by which a file is found. */
export const MetaDialog = (props: DialogProps) => (
  <SettingsDialog
    {...props}
    title="Update meta description"
    height={500}
    savedText="Metadata updated successfully"
    failedText="Error while updating meta description"
    changesOf={({ file_description }) => ({ file_description })}
  >
    <AppFormField
      name="file_description"
      label="File description"
      showTextInputLabel
      multiline
      placeholder="Describe what the file is about"
      disabled={props.isSaving}
      textContainer={{ height: 340 }}
    />
  </SettingsDialog>
);

/** Sets how a table is cut into the chunks that agents search. */
export const ChunkingDialog = ({ isCsv, ...props }: DialogProps & { isCsv: boolean }) => (
  <SettingsDialog
    {...props}
    title="Update chunking configuration"
    height={isCsv ? 408 : 340}
    savedText="Chunking configuration updated successfully"
    failedText="Error while updating the chunking configuration"
    changesOf={({ file_description: _, ...tabular }) => tabular}
  >
    <AppFormSlider
      name="tabular_chunk_size"
      label="Chunking rows"
      minimumValue={1}
      maximumValue={50}
      step={1}
      isEditEnabled={!props.isSaving}
    />
    <AppFormSlider
      name="tabular_overlap"
      label="Rows overlap"
      minimumValue={1}
      maximumValue={5}
      step={1}
      isEditEnabled={!props.isSaving}
    />
    {isCsv && (
      <AppFormField
        name="tabular_separator"
        label="Separator"
        showTextInputLabel
        maxLength={2}
        disabled={props.isSaving}
      />
    )}
    <AppText leftIcon={Assets.icons.info} color="var(--orange)" isTextLeftAligned>
      Chunking 50 rows with 1 row overlap means that each chunk will include 50 rows for any given sheet with 1 row of
      overlap with the subsequent row.
    </AppText>
  </SettingsDialog>
);

interface SettingsDialogProps extends DialogProps {
  title: string;
  height: number;
  savedText: string;
  failedText: string;
  changesOf: (values: FileSettings) => Partial<FileSettings>;
  children: ReactNode;
}

function SettingsDialog({ isOpen, title, height, ...form }: SettingsDialogProps) {
  const isLarge = useObservable(isLargeScreen);
  return (
    <PageModal
      isModalOpen={isOpen}
      setIsModalOpen={form.close}
      closeModal={form.close}
      modalTitle={title}
      modalStyle={{ height: "fit-content", minHeight: height, width: "90%", maxWidth: isLarge ? 750 : 350 }}
    >
      {/* Before the stored values are known, a save would replace them with the default ones. */}
      {isOpen && !form.settings && <AppLoader caption="Loading..." />}
      {isOpen && form.settings && <SettingsForm {...form} settings={form.settings} />}
    </PageModal>
  );
}

interface SettingsFormProps extends Omit<SettingsDialogProps, "isOpen" | "title" | "height"> {
  settings: FileSettings;
}

function SettingsForm({ settings, changesOf, savedText, failedText, children, ...dialog }: SettingsFormProps) {
  const isShown = useIsShown();
  async function submit(values: FileSettings) {
    const isSaved = await dialog.save(changesOf(values), savedText, failedText);
    if (isSaved && isShown.current) dialog.close();
  }
  return (
    <AppForm initialValues={settings} validationSchema={schema} onSubmit={submit}>
      {children}
      <AppFormFooter>
        <ThemedSubmitButton title="Update" isDisabled={dialog.isSaving} />
      </AppFormFooter>
    </AppForm>
  );
}
