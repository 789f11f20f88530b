/** Turns "HUMAN_RESOURCES" into "Human Resources". */
export const departmentName = (department: string) =>
  department
    .toLowerCase()
    .replaceAll("_", " ")
    .replace(/\b\w/g, (letter) => letter.toUpperCase());
