/*
 * Examples of the divider with a short label, with none and with a long one.
 */
import { HorizontalSeparator } from "./HorizontalSeparator";

export const WithLabel = () => <HorizontalSeparator text="or" />;
export const WithoutLabel = () => <HorizontalSeparator />;
export const LongLabel = () => <HorizontalSeparator text="or continue with the account of your organisation" />;
