/** A public name, kept on purpose. */
export { AppTextChip as default } from "@kit/fields/text/AppTextChip";
