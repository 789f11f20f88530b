import { DeleteButton } from "./DeleteButton";

export const Ready = () => <DeleteButton onDelete={() => new Promise((resolve) => setTimeout(resolve, 2000))} />;
export const Disabled = () => <DeleteButton isDisabled onDelete={() => {}} />;
