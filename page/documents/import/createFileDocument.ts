import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";

type FileDocument = Omit<TrainingDataDocument, "id">;

/** The title that a file gives its document: its name in small letters, without the extension. */
export const titleOf = (fileName: string) => fileName.toLowerCase().replace(/\.[^./]+$/, "");

/** Creates the document of a stored file. Rejects with the platform's message when it gives a reason. */
export async function createFileDocument({ folderid, ...fields }: FileDocument) {
  const document = { ...fields, folderid: !folderid || folderid === "root" ? "mrcRoot" : folderid };
  const { data, originalError } = await TrainingDataService.postTrainingData({ data: [document] });
  if (data?.data?.[0]) return data;
  if (typeof data === "string") throw new PlatformRefusal(data);
  throw originalError ?? new Error("The platform has created no document");
}

export class PlatformRefusal extends Error {}
