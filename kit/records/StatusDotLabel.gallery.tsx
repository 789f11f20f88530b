/*
 * Shows the status label twice with a dot in its colour and once without, where the colour remains
 * on the text.
 */
import { StatusDotLabel } from "./StatusDotLabel";

export const Training = () => <StatusDotLabel label="Training in progress" color="primary" dotValue={1} />;
export const Import = () => <StatusDotLabel label="Training data import in progress" color="orange" dotValue={1} />;
export const NoProgress = () => <StatusDotLabel label="Training completed" color="green" isProgress={false} />;
