import { AppLabelCountIcon, type AppLabelCountIconProps } from "@kit/records/AppLabelCountIcon";
import { AppModal } from "@kit/windows/modal/AppModal";
import { useState } from "react";
import { useQuantumEditor } from "../QuantumEditorContext";
import { AnnotationToolBarModalComponents } from "./AnnotationToolBarModalComponents";

/** Opens the form for a new label. */
export function AnnotationToolBarAddIcon(props: Partial<AppLabelCountIconProps>) {
  const { addNER } = useQuantumEditor();
  const [isModalVisible, setIsModalVisible] = useState(false);
  return (
    <>
      <AppLabelCountIcon
        isEmoji
        icon="➕"
        label="ADD NEW"
        labelStyle={{ fontSize: 20 }}
        backgroundColor="var(--lightGrey)"
        width={25}
        height={20}
        {...props}
        onPress={() => setIsModalVisible(true)}
      />
      <AppModal
        isModalVisible={isModalVisible}
        closeModal={() => setIsModalVisible(false)}
        modalTitle="Add new"
        isCloseButtonVisible
        modalBackdrop
        modalStyle={{ width: 350, minHeight: 450, maxHeight: 600, margin: "auto", borderRadius: 10 }}
      >
        <AnnotationToolBarModalComponents handleSubmissionOfNeNER={addNER} />
      </AppModal>
    </>
  );
}
