const megabyte = 1024 * 1024;
const maxMegabytes = 15;
const maxCount = 50;

/** The largest size of a file in megabytes, by its kind or folder. For all others it is 15. */
const limits: Record<string, number> = {
  pdf: 15,
  generic: 5,
  gen_ai_training: 15,
  benchmark_ai: 1,
  "imported-files": 5,
};

/** Why files cannot be imported together. */
export function selectionProblem(files: readonly File[]): string | undefined {
  if (files.length > maxCount) return `You cannot upload more than ${maxCount} documents at one time`;
  const total = files.reduce((sum, { size }) => sum + size, 0) / megabyte;
  // A single file has a message of its own, with its name.
  if (files.length < 2 || total <= maxMegabytes) return undefined;
  return `Total size of ${Math.round(total)}MB exceeds maximum allowed ${maxMegabytes}MB`;
}

/** Why a file cannot be imported, a line for each reason. */
export function fileProblem(file: File | undefined, type: string): string | undefined {
  if (!file?.size) return "Invalid file or file size";
  const limit = limits[type] ?? maxMegabytes;
  const problems = [
    file.size > maxMegabytes * megabyte && `File "${file.name}" exceeds maximum allowed size of ${maxMegabytes}MB.`,
    file.size > limit * megabyte && `File "${file.name}" exceeds ${type} size limit of ${limit}MB`,
  ];
  return problems.filter(Boolean).join("\n") || undefined;
}
