/*
 * Shows the radio group with a caption and as a whole disabled. A wrapper stores the reported id,
 * starting at 2 for Chat.
 */
import { useState } from "react";
import { AppRadio, type AppRadioProps } from "./AppRadio";

const channels = [
  { id: 1, name: "Mail", hint: "Answers go out by mail" },
  { id: 2, name: "Chat", hint: "Answers stand in the chat" },
  { id: 3, name: "Telephone", hint: "Not yet", disabled: true },
];

function Radio(props: Partial<AppRadioProps<(typeof channels)[number]>>) {
  const [channel, setChannel] = useState<unknown>(2);
  return (
    <AppRadio
      items={channels}
      propertyLabel="name"
      propertyValue="id"
      selectedOption={channel}
      onSelectionChange={setChannel}
      showTextInputLabel
      {...props}
    />
  );
}

/**
 * The caption is the chosen channel's `hint`, so it changes with the choice. Telephone is disabled
 * on its own.
 */
export const Ready = () => <Radio label="Channel" isMandatory showCaption captionLabel="hint" />;
export const Disabled = () => <Radio label="Channel" enabled={false} />;
