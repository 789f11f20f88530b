import { AppButton } from "@kit/buttons/AppButton";
import { AppText } from "@kit/text/AppText";
import { type ReactNode, useState } from "react";
import { AppModal, type AppModalProps } from "./AppModal";
import { ModalFooter } from "./ModalFooter";

const frame = { width: "90%", maxWidth: 700, maxHeight: "95%", margin: "auto" };

function Opened({ children, ...modalProps }: AppModalProps & { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <AppButton title="Open" onPress={() => setIsOpen(true)} />
      <AppModal
        isModalVisible={isOpen}
        closeModal={() => setIsOpen(false)}
        transparent
        modalBackdrop
        modalStyle={frame}
        {...modalProps}
      >
        {children}
      </AppModal>
    </>
  );
}

export const WithTitle = () => (
  <Opened modalTitle="Create agent">
    <AppText>An agent answers questions from the documents of its topics.</AppText>
  </Opened>
);
export const LongTitle = () => (
  <Opened modalTitle="Summaries of supplier contracts, price rises and notice periods for the northern region">
    <AppText>Its title is cut.</AppText>
  </Opened>
);
export const CloseIconOnly = () => (
  <Opened isCloseButtonVisible>
    <AppText>A box without a title.</AppText>
  </Opened>
);
export const MuchContent = () => (
  <Opened modalTitle="Release notes" modalBackdropStatic>
    {Array.from({ length: 60 }, (_, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
      <AppText key={line}>{`Line ${line + 1}`}</AppText>
    ))}
  </Opened>
);
export const WithBars = () => (
  <Opened modalTitle="Edit Agent - Contract reviewer" hasHeaderBar modalBackdropStatic>
    {Array.from({ length: 60 }, (_, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
      <AppText key={line}>{`Line ${line + 1}`}</AppText>
    ))}
    <ModalFooter>
      <AppText isClickable color="var(--red)">
        Delete
      </AppText>
    </ModalFooter>
  </Opened>
);
