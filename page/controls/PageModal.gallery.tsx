import { Sections } from "@kit/forms/AppFormSection.gallery";
import { AppText } from "@kit/text/AppText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useState } from "react";
import { ActionButton } from "./ActionButton";
import { PageModal, type PageModalProps } from "./PageModal";

function Opened(props: Partial<PageModalProps>) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ActionButton title="Open" onPress={() => setIsOpen(true)} />
      <PageModal isModalOpen={isOpen} setIsModalOpen={setIsOpen} closeModal={() => setIsOpen(false)} {...props} />
    </>
  );
}

function SaveButton() {
  const toast = useToast();
  return <ActionButton title="Save" onPress={() => toast.show("Agent updated", { type: "success" })} />;
}

export const WithTitle = () => (
  <Opened modalTitle="Create Agent - New agent">
    <AppText>An agent answers questions from the documents of its topics.</AppText>
    <SaveButton />
  </Opened>
);
export const WithoutTitle = () => (
  <Opened>
    <AppText>Only the close icon stands above the content.</AppText>
  </Opened>
);
export const LongContent = () => (
  <Opened modalTitle="Summaries of supplier contracts, price rises and notice periods for the northern region">
    {Array.from({ length: 60 }, (_, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
      <AppText key={line}>{`Line ${line + 1}`}</AppText>
    ))}
  </Opened>
);

/** Change the form, and the modal asks before it closes. */
export const Form = () => (
  <Opened modalTitle="Edit Agent - Contract reviewer" modalStyle={{ width: "90%", maxWidth: 700 }}>
    <Sections />
  </Opened>
);
