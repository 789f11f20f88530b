import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { Assets } from "@kit/foundation/Assets";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { webAppAddress } from "@page/session/webAppAddress";
import { useAppStateManager } from "@page/state/useAppStateManager";
import css from "./AgentHiringSteps.module.css";
import type { HiringTemplateField } from "./AgentHiringTemplate";
import type { CredentialList } from "./useCredentials";

interface ResourceSelectFieldProps extends CredentialList {
  field: HiringTemplateField;
  /** The part of the settings in which such records are created. */
  type: "authorisations/" | "db_connections/";
  isRecap?: boolean;
}

/** Chooses a credential. When it is missing, a button beside the field leads to the settings in another window. */
export function ResourceSelectField({
  field,
  type,
  isRecap = false,
  options,
  hasFailed,
  fetchOptions,
}: ResourceSelectFieldProps) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const { name, label, subType, mandatory, description } = field;
  if (isRecap) return <AppText fontWeight="bold">{label}</AppText>;

  const offered = options.filter((option) => option.type === subType);
  return (
    <div className={css.secret}>
      <div className={css.choice}>
        <AppFormDropDown
          name={name}
          label={label}
          showTextInputLabel
          isMandatory={mandatory}
          isElevated={false}
          items={[
            { label: "None", value: null },
            ...offered.map((option) => ({ label: option.name, value: option.id })),
          ]}
        />
        <AppIcon
          icon={Assets.icons.add_icon}
          size={20}
          isClickable
          tooltip="Create"
          onPress={() => openInNewWindow(`/workspaces/${activeWorkspaceID}/settings/${type}`)}
        />
        <AppIcon
          icon={Assets.icons.reload}
          size={20}
          isClickable
          tooltip="Reload"
          onPress={() => void fetchOptions()}
        />
      </div>
      <AppText color="var(--darkGrey)" style={{ marginLeft: 5 }}>
        {description}
      </AppText>
      {hasFailed && (
        <AppText color="var(--red)" style={{ marginLeft: 5 }}>
          The list could not be read. Please reload it.
        </AppText>
      )}
    </div>
  );
}

/** The desktop program has only one window, so there the web application opens in the browser. */
function openInNewWindow(path: string) {
  window.open(isDesktopShell ? webAppAddress(path) : path, "_blank", "noopener");
}
