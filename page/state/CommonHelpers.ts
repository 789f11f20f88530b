import { generateRowId } from "@page/data/generateRowId";
import { mapAgentTypeToColour, mapAgentTypeWithIcon, mapAgentTypeWithLabel, mapDepartmentWithIcon } from "./agentKinds";
import { createUniqueCode } from "./createUniqueCode";
import { mapFunctionTypeToColour, mapFunctionTypeToLabel } from "./functionTypes";
import { camelCaseToSpaced, upperCaseFirstLetter } from "./letterCase";
import { purifySlateObject } from "./purifySlateObject";

export { createUniqueCode, generateRowId };

/** Public names, kept on purpose. The code here imports each from its source. */
export const CommonHelpers = {
  generateRowId,
  createUniqueCode,
  upperCaseFirstLetter,
  camelCaseToSpaced,
  purifySlateObject,
  mapFunctionTypeToLabel,
  mapFunctionTypeToColour,
  mapAgentTypeToColour,
  mapAgentTypeWithIcon,
  mapAgentTypeWithLabel,
  mapDepartmentWithIcon,
};
