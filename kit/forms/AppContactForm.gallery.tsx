import { AppContactForm } from "./AppContactForm";

export const Filled = () => <AppContactForm email="ada@example.com" enquiryType="Feature request" />;
export const Empty = () => <AppContactForm />;
export const Sending = () => <AppContactForm sendingInProgress />;
