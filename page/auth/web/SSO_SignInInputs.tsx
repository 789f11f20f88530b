import { AppForm } from "@kit/forms/AppForm";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppText } from "@kit/text/AppText";
import type { ApiResponse } from "@page/data/HttpClient";
import { Auth } from "@page/session/Auth";
import { withinMinute } from "@page/session/withinMinute";
import { AuthColumn, AuthLines, HereLine } from "./AuthColumn";
import { AuthSubmitButton } from "./AuthSubmitButton";
import type { AuthViewProps, ProcessProps } from "./AuthView";
import { emailField } from "./authFields";
import { ssoSchema } from "./authSchemas";
import { useAuthToast } from "./useAuthToast";
import { useProcess } from "./useProcess";

export interface SingleSignOnOptions {
  /** Looks up the sign-in service of an e-mail domain. */
  getSSOproviderName?(domain: string): Promise<ApiResponse<{ providerName?: string }>>;
  onProviderNotFound?(): void;
  /** Called with true when the page is about to leave for another sign-in service, and with false if that fails. */
  setFederatedSignInProgress?(isInProgress: boolean): void;
}

const initialValues = { email: "" };

/** Single sign-on. The domain of the user's e-mail address decides which service is used. */
export function SSO_SignInInputs({
  getSSOproviderName,
  onProviderNotFound,
  setFederatedSignInProgress,
  toggleAuthType,
  ...process
}: SingleSignOnOptions & AuthViewProps & ProcessProps) {
  const toast = useAuthToast();
  const runProcess = useProcess(process);

  async function signIn({ email }: typeof initialValues) {
    setFederatedSignInProgress?.(true);
    try {
      const [, domain = ""] = email.split("@");
      const answer = await withinMinute(async () => getSSOproviderName?.(domain));
      // Without a proper answer, nobody knows whether the domain has such a service.
      if (answer?.problem && answer.problem !== "client-error") throw answer.originalError;
      const providerName = answer?.data?.providerName;
      if (providerName) return await Auth.federatedSignIn(providerName);
      setFederatedSignInProgress?.(false);
      onProviderNotFound?.();
    } catch (error) {
      setFederatedSignInProgress?.(false);
      toast.showFailure("SignInFailedCaption", error);
    }
  }

  return (
    <AuthColumn>
      <AppForm
        isSentByEnter
        initialValues={initialValues}
        validationSchema={ssoSchema}
        onSubmit={(values) => runProcess(() => signIn(values))}
      >
        <AppFormField {...emailField} placeholder="Enter your work email" />
        <AuthSubmitButton
          title="Sign in with SSO"
          accessibilityLabel="sign-in-button"
          isDisabled={process.isAsyncProcessInProgress}
        />
      </AppForm>
      <AuthLines>
        <AppText preventTranslation>Access your account with your work email using SSO</AppText>
        <HereLine
          end="to go back to the sign in page."
          isDisabled={process.isAsyncProcessInProgress}
          onPress={() => toggleAuthType("showSignIn")}
        />
      </AuthLines>
    </AuthColumn>
  );
}
