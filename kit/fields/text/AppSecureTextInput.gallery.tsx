import { useState } from "react";
import { AppSecureTextInput, type AppSecureTextInputProps } from "./AppSecureTextInput";

function InPlace({ initialValue, isEditable = false, ...rest }: AppSecureTextInputProps) {
  const [value, setValue] = useState(initialValue);
  const [isEditing, setIsEditing] = useState(isEditable);
  return (
    <AppSecureTextInput
      initialValue={value}
      isEditable={isEditing}
      onEditIconPress={() => setIsEditing(true)}
      onCancelIconPress={() => setIsEditing(false)}
      onSubmitIconPress={(newValue) => {
        setValue(newValue);
        setIsEditing(false);
      }}
      showTextInputLabel
      {...rest}
    />
  );
}

const share = { minimumValue: 0, maximumValue: 1, step: 0.01, visualMultiplier: 100, unitLabel: "%", showValue: true };

export const Text = () => (
  <div style={{ maxWidth: 480 }}>
    <InPlace label="Name" isMandatory initialValue="Eva Lind" />
    <InPlace label="Editing" initialValue="Eva Lind" isEditable />
    <InPlace label="Not editable" initialValue="Eva Lind" isEditEnabled={false} />
    <InPlace label="Empty" initialValue="" />
    <InPlace
      label="Long text"
      initialValue={"Answer in short sentences and name the page of each fact. ".repeat(5)}
      isEditable
      multiline
      maxCharacters={512}
    />
    <InPlace label="Long text" initialValue={"Answer in short sentences and name the page of each fact. ".repeat(5)} />
  </div>
);
export const Slider = () => (
  <div style={{ maxWidth: 480 }}>
    <InPlace inputType="SLIDER" label="Temperature" initialValue={0.07} {...share} />
    <InPlace inputType="SLIDER" label="Editing" initialValue={0.25} isEditable {...share} />
  </div>
);
