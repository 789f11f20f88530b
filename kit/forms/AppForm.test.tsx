import { AppForms } from "@kit/importPoints/AppForms";
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { createRef, useState } from "react";
import { describe, expect, it, vi } from "vitest";
import type { AppFormHandle, AppFormProps } from "./AppForm";
import { type FormValues, useFormField } from "./formState";
// Loaded before the first multiple choice, so that no test waits for it.
import "@kit/fields/choice/MultipleSelect";

const { AppForm, AppFormField, AppFormDropDown, AppFormSlider, AppFormSecureTextInput, AppFormMultiSelect } = AppForms;
const { AppSubmitButton, schemaBuilder, useFormContext } = AppForms;

/** Waits until the checks after a change are done. */
const settled = () => act(async () => {});

async function show(form: Partial<AppFormProps<FormValues>>) {
  const onSubmit = vi.fn();
  const view = render(<AppForm initialValues={{}} onSubmit={onSubmit} {...form} />);
  await settled();
  return { onSubmit, ...view };
}

const field = (name: string) => screen.getByRole<HTMLInputElement>("textbox", { name });
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });
async function save() {
  fireEvent.click(screen.getByRole("button", { name: "Save" }));
  await settled();
}

const drawn: string[] = [];
function Probe({ name }: { name: string }) {
  drawn.push(`${name}: ${useFormField(name).value}`);
  return null;
}

it("draws only the field that is typed into", async () => {
  const children = [
    <AppFormField key="a" name="a" label="A" />,
    <Probe key="pa" name="a" />,
    <Probe key="pb" name="b" />,
  ];
  await show({ initialValues: { a: "", b: "b" }, children });
  drawn.length = 0;
  type("A", "x");
  type("A", "xy");
  await settled();
  expect(drawn).toEqual(["a: x", "a: xy"]);
});

it("is sent by Enter in a line, once it holds something", async () => {
  const { onSubmit } = await show({ isSentByEnter: true, children: <AppFormField name="a" label="A" /> });
  const pressEnter = async () => {
    fireEvent.keyDown(field("A"), { key: "Enter" });
    await settled();
  };
  await pressEnter();
  expect(onSubmit).not.toHaveBeenCalled();
  type("A", "x");
  await pressEnter();
  expect(onSubmit).toHaveBeenCalledOnce();
});

describe("a field's name", () => {
  it("may be a path, for value, error and touch alike", async () => {
    const validationSchema = schemaBuilder.object({
      schedule: schemaBuilder.object({ times: schemaBuilder.array(schemaBuilder.string().min(3, "Too short")) }),
    });
    const children = [
      <AppFormField key="0" name="schedule.times[0]" label="First" />,
      <AppSubmitButton key="save" title="Save" />,
    ];
    const initialValues = { schedule: { times: ["noon", "dusk"], hour: 0 } };
    const { onSubmit } = await show({ initialValues, validationSchema, children });
    type("First", "no");
    await settled();
    expect(screen.queryByRole("alert")).toBeNull();
    fireEvent.blur(field("First"));
    expect(screen.getByRole("alert").textContent).toBe("Too short");
    expect(field("First").getAttribute("aria-describedby")).toBe(screen.getByRole("alert").id);
    type("First", "nine");
    await settled();
    await save();
    expect(onSubmit).toHaveBeenCalledWith({ schedule: { times: ["nine", "dusk"], hour: 0 } }, true);
  });
});

function Copy() {
  const { values, setFieldValue } = useFormContext();
  return (
    <button type="button" onClick={() => setFieldValue("topics", [...values.topics])}>
      copy
    </button>
  );
}

describe("submitting tells whether something changed", () => {
  const topics = ["a"];
  it.each([
    { what: "nothing", edit: () => {}, changed: false },
    { what: "a text", edit: () => type("Name", "b"), changed: true },
    { what: "a text and back", edit: () => ["b", "a"].forEach((text) => void type("Name", text)), changed: false },
    { what: "a list by its copy", edit: () => fireEvent.click(screen.getByText("copy")), changed: true },
  ])("$what: $changed", async ({ edit, changed }) => {
    const { onSubmit } = await show({
      initialValues: { name: "a", topics },
      children: [
        <AppFormField key="name" name="name" label="Name" />,
        <Copy key="copy" />,
        <AppSubmitButton key="save" title="Save" forceEnabled />,
      ],
    });
    edit();
    await save();
    expect(onSubmit.mock.calls[0]?.[1]).toBe(changed);
  });
});

function Both() {
  const { setFieldValue, errors } = useFormContext();
  const fill = () => ["a", "b"].map((name) => setFieldValue(name, "x"));
  return (
    <button type="button" onClick={fill}>
      {Object.keys(errors).join()}
    </button>
  );
}

it("judges values that were set together, together", async () => {
  const required = schemaBuilder.string().required();
  await show({ validationSchema: schemaBuilder.object({ a: required, b: required }), children: <Both /> });
  const button = screen.getByRole("button", { name: "a,b" });
  fireEvent.click(button);
  await settled();
  expect(button.textContent).toBe("");
});

describe("initial values", () => {
  it("are taken again when their content changes, but for what somebody has entered", async () => {
    const onSubmit = vi.fn();
    const form = (name: string, domain: string) => (
      <AppForm initialValues={{ name, domain, topics: [{ id: 1 }] }} enableReinitialize onSubmit={onSubmit}>
        <AppFormField name="name" label="Name" />
        <AppFormField name="domain" label="Domain" />
        <AppSubmitButton title="Save" forceEnabled />
      </AppForm>
    );
    const { rerender } = render(form("a", "a"));
    await settled();
    rerender(form("b", "a"));
    expect(field("Name").value).toBe("b");
    await save();
    expect(onSubmit.mock.lastCall?.[1]).toBe(false);
    type("Name", "typed");
    rerender(form("c", "c"));
    expect([field("Name").value, field("Domain").value]).toEqual(["typed", "c"]);
    await save();
    expect(onSubmit.mock.lastCall).toEqual([{ name: "typed", domain: "c", topics: [{ id: 1 }] }, true]);
  });

  it("take no word away when a record was shown as saved before its save failed", async () => {
    let fail = (_reason: Error) => {};
    const onSubmit = () => new Promise((_, reject) => (fail = reject));
    vi.spyOn(console, "error").mockImplementation(() => {});
    const form = (name: string) => (
      <AppForm initialValues={{ name }} enableReinitialize onSubmit={onSubmit}>
        <AppFormField name="name" label="Name" />
        <AppSubmitButton title="Save" />
      </AppForm>
    );
    const { rerender } = render(form("a"));
    await settled();
    type("Name", "typed");
    await save();
    rerender(form("typed"));
    rerender(form("a"));
    await act(async () => fail(new Error("Offline")));
    expect(field("Name").value).toBe("typed");
    expect(screen.getByRole<HTMLButtonElement>("button", { name: "Save" }).disabled).toBe(false);
  });

  it("come back by the reference, and after a submission that requires it", async () => {
    const ref = createRef<AppFormHandle>();
    const children = [
      <AppFormField key="name" name="name" label="Name" />,
      <AppSubmitButton key="save" title="Save" />,
    ];
    const { onSubmit } = await show({ initialValues: { name: "a" }, requiresReset: true, ref, children });
    type("Name", "b");
    act(() => ref.current?.resetForm());
    expect(field("Name").value).toBe("a");
    type("Name", "c");
    await save();
    expect(onSubmit).toHaveBeenCalledWith({ name: "c" }, true);
    expect(field("Name").value).toBe("a");
  });
});

it("reports its values at first and whenever their text changes", async () => {
  const onValuesChange = vi.fn();
  const children = <AppFormField name="name" label="Name" />;
  await show({ initialValues: { name: "a" }, onValuesChange, children });
  type("Name", "b");
  await settled();
  expect(onValuesChange.mock.calls).toEqual([[{ name: "a" }], [{ name: "b" }]]);
});

describe("submit button", () => {
  const schema = schemaBuilder.object({ name: schemaBuilder.string().required() });
  it.each([
    { name: "a", isEnabled: false },
    { name: "a", typed: "b", isEnabled: true },
    { name: "a", typed: "", isEnabled: true },
    { name: "a", isEnabledOnFilled: true, isEnabled: true },
    { name: "", isEnabledOnFilled: true, isEnabled: true },
    { name: "a", typed: "b", isDisabled: true, isEnabled: false },
    { name: "", isDisabled: true, forceEnabled: true, isEnabled: true },
  ])("%o", async ({ name, typed, isEnabled, ...button }) => {
    const onSubmitButtonEnabled = vi.fn();
    const children = [
      <AppFormField key="name" name="name" label="Name" />,
      <AppSubmitButton key="save" title="Save" onSubmitButtonEnabled={onSubmitButtonEnabled} {...button} />,
    ];
    await show({ initialValues: { name }, validationSchema: schema, children });
    expect(onSubmitButtonEnabled.mock.calls).toEqual([[false]]);
    if (typed !== undefined) type("Name", typed);
    await settled();
    expect(screen.getByRole<HTMLButtonElement>("button", { name: "Save" }).disabled).toBe(!isEnabled);
  });

  it("leads to what is missing instead of sending it", async () => {
    const children = [
      <AppFormField key="domain" name="domain" label="Domain" />,
      <AppFormField key="name" name="name" label="Name" />,
      <AppSubmitButton key="save" title="Save" />,
    ];
    const { onSubmit } = await show({ initialValues: { name: "" }, validationSchema: schema, children });
    type("Domain", "Purchasing");
    await save();
    expect(onSubmit).not.toHaveBeenCalled();
    screen.getByRole("alert");
    expect(document.activeElement).toBe(field("Name"));
  });

  it("says why, where no field can", async () => {
    const validationSchema = schemaBuilder.object({ owner: schemaBuilder.string().required("Nobody owns it") });
    const { onSubmit } = await show({ validationSchema, children: <AppSubmitButton title="Save" forceEnabled /> });
    await save();
    screen.getByText("Nobody owns it");
    expect(onSubmit).not.toHaveBeenCalled();
  });

  it("sends once, however often it is pressed before the answer", async () => {
    const answers: (() => void)[] = [];
    const onSubmit = vi.fn(() => new Promise<void>((resolve) => answers.push(resolve)));
    await show({
      initialValues: { name: "a" },
      onSubmit,
      children: <AppSubmitButton title="Save" forceEnabled />,
    });
    const button = screen.getByRole<HTMLButtonElement>("button", { name: "Save" });
    for (let press = 0; press < 3; press += 1) fireEvent.click(button);
    await settled();
    expect(button.disabled).toBe(true);
    answers[0]?.();
    await settled();
    expect(onSubmit).toHaveBeenCalledOnce();
    await save();
    expect(onSubmit).toHaveBeenCalledTimes(2);
  });
});

/** Types as a browser does: the text and the caret change before the event. */
function press(element: HTMLInputElement | HTMLTextAreaElement, text: string, caret: number) {
  Object.getOwnPropertyDescriptor(Object.getPrototypeOf(element), "value")?.set?.call(element, text);
  element.setSelectionRange(caret, caret);
  fireEvent.input(element);
}

function Counted(props: { multiline?: boolean }) {
  const [, setLength] = useState(0);
  return <AppFormField name="text" label="Text" onChange={(text) => setLength(text.length)} {...props} />;
}

it.each([{ multiline: false }, { multiline: true }])("typing goes on where the caret is: $multiline", async (kind) => {
  const mentions = [{ id: "search", label: "Search" }];
  await show({ initialValues: { text: "Ask @sea about it" }, children: <Counted {...kind} {...{ mentions }} /> });
  press(field("Text"), "Ask @sear about it", 9);
  expect([field("Text").value, field("Text").selectionStart]).toEqual(["Ask @sear about it", 9]);
});

it("a drop-down stores the item's own value, and is touched only when it is left", async () => {
  const children = [
    <AppFormDropDown
      key="hour"
      name="hour"
      items={[{ label: "Midnight", value: 0 }, { label: "Any" }]}
      _onValueChange={() => {}}
    />,
    <AppSubmitButton key="save" title="Save" forceEnabled />,
  ];
  const validationSchema = schemaBuilder.object({ hour: schemaBuilder.number().required("Choose one") });
  const { onSubmit } = await show({ initialValues: { hour: 5 }, validationSchema, children });
  const select = screen.getByRole("combobox");
  fireEvent.change(select, { target: { value: "1" } });
  await settled();
  expect(screen.queryByRole("alert")).toBeNull();
  fireEvent.blur(select);
  expect(screen.getByRole("alert").textContent).toBe("Choose one");
  fireEvent.change(select, { target: { value: "0" } });
  await waitFor(() => expect(screen.queryByRole("alert")).toBeNull());
  await save();
  expect(onSubmit).toHaveBeenCalledWith({ hour: 0 }, true);
});

it.each([
  { kind: "slider", Field: AppFormSlider },
  { kind: "value editor", Field: AppFormSecureTextInput },
])("a $kind writes what is confirmed, also a 0", async ({ Field }) => {
  const delay = { name: "delay", label: "Delay", inputType: "SLIDER" as const, unitLabel: " s" };
  await show({ initialValues: { delay: 30 }, children: <Field {...delay} /> });
  for (const decision of ["Cancel", "Confirm"]) {
    fireEvent.click(screen.getByRole("button", { name: /^Edit/ }));
    expect(document.activeElement).toBe(screen.getByRole("slider"));
    fireEvent.change(screen.getByRole("slider"), { target: { value: "0" } });
    fireEvent.click(screen.getByRole("button", { name: decision }));
    expect(screen.getByText(decision === "Cancel" ? "30 s" : "0 s")).toBeDefined();
  }
});

it("an editor that is still open counts as a change, outlives its section and is sent with the form", async () => {
  const onSubmit = vi.fn();
  const form = (isSectionOpen: boolean) => (
    <AppForm initialValues={{ owner: "Eva", delay: 30 }} onSubmit={onSubmit}>
      {isSectionOpen && <AppFormSecureTextInput name="owner" label="Owner" />}
      {isSectionOpen && <AppFormSlider name="delay" label="Delay" />}
      <AppSubmitButton title="Save" />
    </AppForm>
  );
  const { rerender } = render(form(true));
  fireEvent.click(screen.getByRole("button", { name: "Edit Owner" }));
  type("Owner", "Noah");
  fireEvent.click(screen.getByRole("button", { name: /^Edit/ }));
  rerender(form(false));
  rerender(form(true));
  expect(field("Owner").value).toBe("Noah");
  await save();
  expect(onSubmit).toHaveBeenCalledWith({ owner: "Noah", delay: 30 }, true);
  expect(screen.queryByRole("textbox")).toBeNull();
  screen.getByText("Noah");
});

it("a multiple choice asks for a first option, and is content with one", async () => {
  const topics = {
    name: "topics",
    label: "Topics",
    options: [{ value: 1, label: "Contracts" }],
    touchedByDefault: true,
  };
  await show({
    initialValues: { topics: [] },
    validationSchema: schemaBuilder.object({ topics: schemaBuilder.array().min(1, "Choose a topic") }),
    children: <AppFormMultiSelect {...topics} />,
  });
  const control = await screen.findByRole("combobox", { name: "Topics" });
  expect(screen.getByRole("alert").textContent).toBe("Choose a topic");
  act(() => control.focus());
  fireEvent.keyDown(control, { key: "ArrowDown" });
  fireEvent.click(screen.getByRole("option", { name: "Contracts" }));
  await settled();
  expect(screen.queryByRole("alert")).toBeNull();
});

it("a multiple choice says why it takes no more", async () => {
  const options = ["Contracts", "Orders"].map((label) => ({ value: label, label }));
  await show({
    initialValues: { topics: options.slice(0, 1) },
    children: (
      <AppFormMultiSelect name="topics" label="Topics" showTextInputLabel options={options} maxSelectedValues={1} />
    ),
  });
  act(() => screen.getByRole("combobox", { name: "Topics" }).focus());
  fireEvent.keyDown(screen.getByRole("combobox", { name: "Topics" }), { key: "ArrowDown" });
  fireEvent.click(screen.getByRole("option", { name: "Orders" }));
  expect(screen.getByRole("alert").textContent).toBe("At most 1 can be chosen");
  fireEvent.click(screen.getByLabelText("Remove Contracts"));
  await settled();
  expect(screen.queryByRole("alert")).toBeNull();
});
