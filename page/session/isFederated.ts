/** Whether a user name of the cloud accounts stands for somebody who signs in through another service. */
export const isFederated = (username: string) => username.startsWith("google_") || isSingleSignOn(username);

export const isSingleSignOn = (username: string) => username.startsWith("azure");
