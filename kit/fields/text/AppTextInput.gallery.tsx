/*
 * Samples of the text field that can be typed into. A small wrapper keeps each text in its own
 * state, so counters, suggestions and chips respond as they would in a form. The other properties
 * of a sample go through the wrapper to the input, and the icon handlers do nothing.
 */
import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import { AppTextInput, type AppTextInputProps, INPUT_TYPE } from "./AppTextInput";

/**
 * `value` is only the starting text, because `useState` reads it on the first render alone. `rest`
 * is spread last, so a sample with its own `onChangeText` would cut the field off from this state.
 */
function Field({ value, ...rest }: AppTextInputProps) {
  const [text, setText] = useState(value);
  return <AppTextInput value={text} onChangeText={setText} showTextInputLabel {...rest} />;
}

/**
 * "Contract reviewer" has 17 characters, so "Full" counts 17/17 and is marked as full. It still
 * takes more text, as only a prompt refuses it.
 */
export const States = () => (
  <div style={{ display: "grid", gap: 15, maxWidth: 480 }}>
    <Field label="Name" isMandatory value="" placeholder="Agent name" maxCharacters={50} />
    <Field label="Filled" value="Contract reviewer" maxCharacters={50} />
    <Field label="Full" value="Contract reviewer" maxCharacters={17} />
    <Field label="Read only" value="Contract reviewer" editable={false} />
    <Field label="Disabled" value="Contract reviewer" disabled />
    <Field label="Invalid" value="Contract reviewer" aria-invalid />
  </div>
);
export const WithIcons = () => (
  <div style={{ display: "grid", gap: 15, maxWidth: 480 }}>
    <Field label="Search" value="" placeholder="Search" leftIcon={Assets.icons.search} onLeftIconClick={() => {}} />
    <Field label="Searching" value="Invoices" leftIcon={Assets.icons.search} isQueryInProgress />
    <Field label="Secret" value="not a real secret" hideShowIcon />
    <Field
      label="Link"
      value="https://example.com"
      rightIcon={Assets.icons.quickCopy}
      rightIconLabel="Copy"
      isRightLabelFixed
      onRightIconClick={() => {}}
    />
    <Field label="Top icon" value="Purchasing" topIcon={Assets.icons.agent} />
  </div>
);
/**
 * The value has 20 times 64, so 1280, characters. The counter shows 1280/255, since the limit
 * doesn't shorten the text.
 */
export const LongText = () => (
  <div style={{ display: "grid", gap: 15, maxWidth: 480 }}>
    <Field
      label="A label that is longer than the field beneath it has room for, so that it breaks and ends after its second line and says no more"
      value={"Finds dates, price rises and liabilities in supplier contracts. ".repeat(20)}
      maxCharacters={255}
    />
    <Field label="Right to left" value="مرحبا بالعالم 👩‍👩‍👧‍👦" />
  </div>
);
export const Multiline = () => (
  <div style={{ display: "grid", gap: 15, maxWidth: 480 }}>
    <Field label="Agent description" value="" placeholder="What the agent does" multiline maxCharacters={255} />
    <Field
      label="Instructions"
      value={"Finds dates, price rises and liabilities in supplier contracts. ".repeat(20)}
      multiline
      numberOfLines={6}
      maxCharacters={8000}
    />
    <Field label="Read only" value="No instructions added yet." multiline numberOfLines={2} editable={false} />
  </div>
);
export const Mentions = () => (
  <div style={{ minHeight: 300, maxWidth: 480 }}>
    <Field
      label="Agent tooling guidelines"
      value=""
      placeholder="Type @ to name a tool"
      multiline
      mentioning
      autoFocus
      mentions={[
        { id: "web_search", label: "web_search", name: "Web search", description: "Searches the internet" },
        { id: "read_file", label: "read_file", name: "Read file", description: "Reads a file of the workspace" },
        { id: 7, label: "Calculator" },
      ]}
    />
    <Field label="The next field" value="Lies under the suggestions" />
  </div>
);
/**
 * The forced error stays while typing, until a check on Enter or on the plus icon finds an error
 * to show instead. The icon is clickable without a handler because of the email type.
 */
export const Chips = () => (
  <div style={{ maxWidth: 480 }}>
    <Field
      label="Invite people"
      value="eva@"
      placeholder="Enter adds an address"
      inputType={INPUT_TYPE.EMAIL}
      showTextChips
      isTagDeletable
      tags={["eva@example.com", "a.very.long.address.of.a.person.with.many.names@department.example.com"]}
      rightIcon={Assets.icons.plus}
      forcedValidationError="Invalid email address"
    />
  </div>
);
