import { AppForm } from "@kit/forms/AppForm";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { type ToastHandle, ToastProvider, useToast } from "@kit/windows/toast/ToastProvider";
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { ActionButton } from "./ActionButton";
import { ChoiceModal } from "./ChoiceModal";
import { PageModal } from "./PageModal";
// Loaded before the first modal, so that no test waits for it.
import "@kit/windows/modal/ModalWindow";

const pressEscape = (target: Element) => fireEvent.keyDown(target, { key: "Escape" });

it("calls the newest closeModal on Escape, also while it is closed", () => {
  const closeModal = [vi.fn(), vi.fn()];
  const { rerender } = render(<PageModal setIsModalOpen={() => {}} closeModal={closeModal[0]} />);
  rerender(<PageModal setIsModalOpen={() => {}} closeModal={closeModal[1]} />);
  pressEscape(document.body);
  expect(closeModal[0]).not.toHaveBeenCalled();
  expect(closeModal[1]).toHaveBeenCalledOnce();
});

it("without closeModal closes by its icon and not by Escape", async () => {
  const setIsModalOpen = vi.fn();
  render(<PageModal isModalOpen setIsModalOpen={setIsModalOpen} />);
  pressEscape(await screen.findByRole("dialog"));
  expect(setIsModalOpen).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole("button", { name: "Close" }));
  expect(setIsModalOpen).toHaveBeenCalledExactlyOnceWith(false);
});

function Form({ onDraw }: { onDraw: (toast: ToastHandle) => void }) {
  onDraw(useToast());
  return <p>Form</p>;
}

it("shows the toast of a form that answers after its window has closed or gone", async () => {
  let toast: ToastHandle | undefined;
  const screenWith = (modal: "open" | "closed" | "gone") => (
    <ToastProvider>
      {modal !== "gone" && (
        <PageModal isModalOpen={modal === "open"} setIsModalOpen={() => {}}>
          <Form onDraw={(handle) => (toast = handle)} />
        </PageModal>
      )}
    </ToastProvider>
  );
  const { rerender } = render(screenWith("open"));
  await screen.findByText("Form");
  for (const modal of ["closed", "gone"] as const) {
    rerender(screenWith(modal));
    await waitFor(() => expect(screen.queryByText("Form")).toBeNull());
    act(() => void toast?.show(`Saved while ${modal}`));
  }
  expect(screen.getAllByRole("status").map((shown) => shown.textContent)).toEqual([
    "Saved while closed",
    "Saved while gone",
  ]);
});

it("closes alone over a half-written form", async () => {
  const [closeForm, closeDetails] = [vi.fn(), vi.fn()];
  render(
    <PageModal isModalOpen setIsModalOpen={() => {}} closeModal={closeForm} modalTitle="Agent">
      <PageModal isModalOpen setIsModalOpen={() => {}} closeModal={closeDetails} modalTitle="Function" />
    </PageModal>,
  );
  pressEscape(await screen.findByRole("dialog", { name: "Function" }));
  expect(closeDetails).toHaveBeenCalledOnce();
  expect(closeForm).not.toHaveBeenCalled();
  pressEscape(screen.getByRole("dialog", { name: "Agent" }));
  expect(closeForm).toHaveBeenCalledOnce();
});

it("asks before it closes over a changed form, and closes an untouched one at once", async () => {
  const close = vi.fn();
  render(
    <PageModal isModalOpen setIsModalOpen={() => {}} closeModal={close}>
      <AppForm initialValues={{ name: "a" }} onSubmit={() => {}}>
        <AppFormField name="name" label="Name" />
      </AppForm>
    </PageModal>,
  );
  const field = await screen.findByLabelText("Name");
  pressEscape(field);
  expect(close).toHaveBeenCalledOnce();
  fireEvent.change(field, { target: { value: "b" } });
  pressEscape(field);
  const question = await screen.findByRole("dialog", { name: "Discard your changes?" });
  pressEscape(question);
  await waitFor(() => expect(question.isConnected).toBe(false));
  fireEvent.click(screen.getByRole("button", { name: "Close" }));
  expect(close).toHaveBeenCalledOnce();
  fireEvent.click(await screen.findByText("Discard"));
  expect(close).toHaveBeenCalledTimes(2);
});

it.each([
  { staysOpenAfterSave: false, isLocked: true },
  { staysOpenAfterSave: true, isLocked: false },
])("during a save takes words only when it stays open: $staysOpenAfterSave", async ({ isLocked, ...props }) => {
  let fail = () => {};
  const save = () => new Promise<void>((resolve) => (fail = resolve));
  render(
    <PageModal isModalOpen setIsModalOpen={() => {}} {...props}>
      <AppForm initialValues={{ name: "a" }} onSubmit={save} isSentByEnter>
        <AppFormField name="name" label="Name" />
      </AppForm>
    </PageModal>,
  );
  const field = await screen.findByLabelText("Name");
  act(() => field.focus());
  fireEvent.change(field, { target: { value: "b" } });
  await act(async () => void fireEvent.keyDown(field, { key: "Enter" }));
  expect(field.closest("[inert]") !== null).toBe(isLocked);
  act(() => field.blur());
  await act(async () => fail());
  expect(field.closest("[inert]")).toBeNull();
  expect(document.activeElement).toBe(field);
});

it("asks over a form without giving the form's window the Escape key", async () => {
  const closeForm = vi.fn();
  const cancel = vi.fn();
  const setShowChoice = vi.fn();
  render(
    <PageModal isModalOpen setIsModalOpen={() => {}} closeModal={closeForm}>
      <ChoiceModal
        showChoice
        setShowChoice={setShowChoice}
        caption="Delete domain"
        subCaption="You are about to delete the domain"
        confirmCaption="Delete it"
        cancelCaption="Keep it"
        onConfirmButtonPress={() => {}}
        onCancelButtonPress={cancel}
      />
    </PageModal>,
  );
  const question = await screen.findByRole("dialog", { name: "Delete domain" });
  pressEscape(question);
  expect(closeForm).not.toHaveBeenCalled();
  expect(setShowChoice).toHaveBeenCalledExactlyOnceWith(false);

  const backdrop = question.parentElement as HTMLElement;
  fireEvent.mouseDown(backdrop);
  fireEvent.click(backdrop);
  expect(setShowChoice).toHaveBeenCalledTimes(2);
  expect(cancel).not.toHaveBeenCalled();
});

it("is a button that only isDisabled disables", () => {
  const press = vi.fn();
  const olderProps = { disabled: true };
  render(<ActionButton title="Save" onPress={press} {...olderProps} />);
  render(<ActionButton title="Delete" onPress={press} isDisabled />);
  fireEvent.click(screen.getByText("Save"));
  fireEvent.click(screen.getByText("Delete"));
  expect(press).toHaveBeenCalledOnce();
});
