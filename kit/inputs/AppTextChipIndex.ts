export { AppTextChip as default } from "./AppTextChip";
