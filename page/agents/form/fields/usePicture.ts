import { signedAddress } from "@kit/text/storedFiles";
import { S3downloadUrlRequest } from "@page/controls/storedFiles";
import { useEffect, useState } from "react";
import { useAgentForm, useAgentValues } from "../AgentFormContext";

/** The address of the picture in a field, or undefined when there is none to show. */
export function usePicture(field: "icon" | "largeLogo") {
  const { workspaceID } = useAgentForm();
  const { [field]: key } = useAgentValues(field);
  const [address, setAddress] = useState<string>();

  useEffect(() => {
    setAddress(undefined);
    if (!key) return;
    let isCurrent = true;
    const file = {
      filename: `imported-image/${workspaceID}/${key}`,
      context: "pdf",
      workspaceid: workspaceID,
    } as const;
    signedAddress(S3downloadUrlRequest, file)
      .then((found) => isCurrent && setAddress(found))
      .catch((error) => console.error("Error loading a picture of the agent:", error));
    return () => {
      isCurrent = false;
    };
  }, [workspaceID, key]);

  return address;
}
