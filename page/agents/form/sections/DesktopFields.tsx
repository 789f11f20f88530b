import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { useFormCell } from "@kit/forms/formState";
import { useTheme } from "@kit/foundation/theme/theme";
import type { VirtualMachine } from "@page/data/model/integrations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useAgentForm, useAgentValues } from "../AgentFormContext";
import { credentialEntry } from "../agentEntries";
import { Entries, Hint, SwitchRow, TextField } from "../fields/AgentFields";

export function DesktopFields() {
  const { credentials } = useAgentForm();
  const { currentTheme } = useTheme();
  const logins = credentials.filter(({ type }) => type === "username_and_password");
  return (
    <>
      <DesktopPicker />
      <TextField
        name="agentDesktopVM"
        placeholder="IP address of the virtual desktop to use (e.g. 10.0.0.12)"
        isMandatory
        editable={false}
      />
      <Hint>
        Virtual desktop IP addresses can only be provided by the Velquora team. Get in touch with us to get Virtual
        Desktop IP addresses.
      </Hint>
      <TextField
        name="agentDesktopPortRange"
        placeholder="Port of the virtual desktop to use (default 5050)"
        isMandatory
        editable={false}
      />
      <SwitchRow name="agentDesktopBrowser" />
      <Entries
        name="agentDesktopCredentials"
        options={logins.map((login) => credentialEntry(login, currentTheme))}
        touchedByDefault
      />
      <Hint>
        The credentials will be used by the Desktop agent to accomplish the task assigned as required. We strongly
        recommend to create dedicated credentials for any Desktop agent with limited access to third-paty apps.
      </Hint>
    </>
  );
}

/**
 * Chooses the machine that the agent drives. The agent stores the machine's address and port, which have no fields of
 * their own.
 */
function DesktopPicker() {
  const { vms } = useAppStateManager().state;
  const cell = useFormCell();
  const { agentDesktopVM, agentDesktopPortRange } = useAgentValues("agentDesktopVM", "agentDesktopPortRange");

  function selectVirtualDesktop(id: string) {
    const machine = vms.find((vm) => vm.id === id);
    cell().setFieldValue("agentDesktopVM", machine?.ip ?? "");
    cell().setFieldValue("agentDesktopPortRange", machine?.port ?? "");
  }

  return (
    <AppDropDown
      label="Available Virtual Desktops"
      showTextInputLabel
      isMandatory
      isElevated={false}
      propertyLabel="name"
      propertyValue="id"
      items={[{ id: "none", name: "None" }, ...vms]}
      selectedValue={agentDesktopVM ? machineAt(vms, agentDesktopVM, agentDesktopPortRange)?.id : "none"}
      onValueChange={selectVirtualDesktop}
    />
  );
}

/** Finds the machine by its port as well, because several may share an address. */
const machineAt = (vms: readonly VirtualMachine[], ip: string, port?: string | null) =>
  vms.find((vm) => vm.ip === ip && vm.port === port) ?? vms.find((vm) => vm.ip === ip);
