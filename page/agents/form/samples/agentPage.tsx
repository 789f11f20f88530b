import "@kit/foundation/theme/ground.css";
import { AppForm } from "@kit/inputs/forms/AppForm";
import { AppFormField } from "@kit/inputs/forms/AppFormField";
import { PageModal } from "@page/controls/PageModal";
import { signInAs } from "@page/data/testing/signInAs";
import { registerPageTexts } from "@page/state/texts/registerPageTexts";
import { createRoot } from "react-dom/client";
import { OpenedAgent, PageStage } from "./AgentStage";

/** A form as most are, for comparison. */
const ShortForm = ({ fieldCount }: { fieldCount: number }) => (
  <PageModal isModalOpen setIsModalOpen={() => {}} modalTitle="Edit">
    <AppForm initialValues={{}} onSubmit={() => {}}>
      {Array.from({ length: fieldCount }, (_, index) => `Field ${index + 1}`).map((name) => (
        <AppFormField key={name} name={name} label={name} showTextInputLabel maxCharacters={255} />
      ))}
    </AppForm>
  </PageModal>
);

/**
 * Shows the form that the address names by ids: ?as=samir&workspace=…&agent=…, or that of a new agent. With ?fields=10 it
 * shows a form of so many texts instead.
 */
async function open() {
  const query = new URLSearchParams(location.search);
  registerPageTexts();
  const [, claims = ""] = (await signInAs(query.get("as") ?? "samir")).split(".");
  const { sub } = JSON.parse(atob(claims.replace(/-/g, "+").replace(/_/g, "/")));
  history.replaceState(null, "", `/workspaces/${query.get("workspace")}/settings/roles_settings`);
  createRoot(document.getElementById("root") as HTMLElement).render(
    <PageStage subject={sub}>
      {query.has("fields") ? (
        <ShortForm fieldCount={Number(query.get("fields"))} />
      ) : (
        <OpenedAgent
          agentId={query.get("agent") ?? undefined}
          onDrawn={(editor) => Object.assign(window, { editor })}
        />
      )}
    </PageStage>,
  );
}
void open();
