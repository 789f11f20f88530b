import { AppTextChip } from "@kit/fields/text/AppTextChip";
import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { CopyableValueField } from "./CopyableValueField";
import { useCopyText } from "./useCopyText";

export interface ApiEndpointFieldProps {
  label?: string;
  path?: string;
  method?: string;
  /** The address that is shown and copied. */
  baseUrl?: string;
  /** The text of the toast after copying. */
  caption?: string;
  showSimpleText?: boolean;
}

const methodColours: Record<string, string> = { GET: "var(--green)", POST: "var(--orange)", DELETE: "var(--red)" };

/** An address of the platform's API with its request method. A public name, kept on purpose. */
export function ApiEndpointField({
  label = "Base path",
  path = "",
  method = "POST",
  baseUrl = EnvironmentConfig.REST_ENDPOINT,
  caption = "🎉 Copied",
  showSimpleText,
}: ApiEndpointFieldProps) {
  const copyText = useCopyText();
  const colour = methodColours[method] ?? "transparent";
  return (
    <AppView style={{ flexFlow: "row wrap", alignItems: "center", paddingLeft: 10 }}>
      <AppText fontWeight="bold" color="var(--primary)" style={{ marginRight: 20 }}>
        {label}
      </AppText>
      <CopyableValueField
        value={`${EnvironmentConfig.REST_ENDPOINT}/${path}`}
        label={label}
        marginLeft={10}
        showSimpleText={showSimpleText}
        handleClick={() => copyText(baseUrl, caption)}
      />
      <AppTextChip
        label={method}
        preventTranslation
        fontWeight="bold"
        backgroundColor={colour}
        borderColor={colour}
        styleContainer={{ minWidth: 100 }}
      />
    </AppView>
  );
}
