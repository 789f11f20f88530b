/** Multipart form data with one part per value. The second argument begins with the keys to leave out. */
function getFormData(values: Record<string, unknown>, [excludedKeys]: [Iterable<string>]): FormData {
  const excluded = new Set(excludedKeys);
  const data = new FormData();
  for (const [key, value] of Object.entries(values)) {
    if (!excluded.has(key)) data.append(key, value as string | Blob);
  }
  return data;
}

export const AppFormUtilities = { getFormData };
