export { AppTextChip as default } from "@kit/fields/text/AppTextChip";
