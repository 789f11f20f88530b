import { AppForm } from "@kit/forms/AppForm";
import type { FormValues } from "@kit/forms/createForm";
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormPart } from "@kit/forms/formState";
import { AppOnBoardingScreen } from "@kit/forms/onboarding/AppOnBoardingScreen";
import { OnBoardingScreen } from "@kit/forms/onboarding/OnBoardingScreen";
import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { SignedInUser } from "@page/auth/userContext";
import { useFlag } from "@page/auth/web/useFlag";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { UserService } from "@page/data/services/UserService";
import { onboardingData } from "@page/state/formDefinitions";
import { type ReactNode, type SetStateAction, useEffect, useRef, useState } from "react";
import { ThemeCards } from "./ThemeCards";

interface UserOnboardingProps {
  user: SignedInUser;
  themeMode: string;
  /** Applies the chosen theme at once. */
  handleThemeSelect(mode: string): void;
  setIsIncognito(isIncognito: boolean): void;
  updateUser(user: SetStateAction<SignedInUser>): void;
}

const { name, timezone, theme, referral } = onboardingData;
const fieldStyle = { minWidth: 240, marginTop: 20 };

/** Asks a new user four questions. The answers are stored after the last one. */
export function UserOnboarding({
  user,
  themeMode,
  handleThemeSelect,
  setIsIncognito,
  updateUser,
}: UserOnboardingProps) {
  const toast = useToast();
  const [stepNumber, setStepNumber] = useState(1);
  const [answers, setAnswers] = useState<FormValues>({});
  const isSaving = useFlag();

  async function save(lastAnswers: FormValues) {
    if (isSaving()) return;
    isSaving(true);
    const all = { ...answers, ...lastAnswers };
    setAnswers(all);
    const changes = {
      isOnboarded: true,
      username: all.name,
      timezone: all.timezone,
      theme: all.theme,
      sourceCode: all.sourceCode,
      referralCode: all.referralCode,
    };
    try {
      const { id = "", user_email, user_phone_number, user_phone_number_verified } = user;
      await UserService.updateUser({ id, ...changes, user_email, user_phone_number, user_phone_number_verified });
      updateUser((newest) => ({ ...newest, ...changes }));
      setIsIncognito(false);
      toast.show("UserCreationSuccessCaption", { id: "create user", type: "success" });
    } catch (error) {
      console.error("user creation error", error);
      toast.show("UserCreationFailedCaption", { id: "create user", type: "danger" });
    } finally {
      isSaving(false);
    }
  }

  function step({ icon, title, fieldValidation, fieldInitialValue }: Step, fields: ReactNode, isLast = false) {
    return (
      <OnBoardingScreen
        key={title}
        logo={themeMode === "light" ? Assets.logo : Assets.darkLogo}
        icon={Assets.icons[icon]}
        title={title}
        ContainerComponent={AppForm}
        ContainerActionComponent={ThemedSubmitButton}
        formInitialValues={{ ...fieldInitialValue, ...pick(answers, fieldInitialValue) }}
        formValidationSchema={fieldValidation}
        isEnabledOnFilled
        isLast={isLast}
        onFormSubmit={(values) => {
          setAnswers((given) => ({ ...given, ...values }));
          setStepNumber((number) => number + 1);
        }}
        onOnBoardingSubmit={save}
      >
        <StepFields>{fields}</StepFields>
      </OnBoardingScreen>
    );
  }

  return (
    <AppOnBoardingScreen
      sliderIndex={stepNumber}
      setSliderIndex={setStepNumber}
      sliderItems={[
        step(
          name,
          <AppFormField
            name="name"
            placeholder={name.fieldPlaceholder}
            style={{ textAlign: "center" }}
            formFieldContainerStyle={fieldStyle}
          />,
        ),
        step(
          timezone,
          <AppFormDropDown
            name="timezone"
            items={timezone.fieldOptions}
            propertyLabel="name"
            propertyValue="id"
            placeholder={timezone.fieldPlaceholder}
            accessibilityLabel={timezone.fieldPlaceholder}
            isElevated={false}
            formFieldContainerStyle={fieldStyle}
          />,
        ),
        step(
          { ...theme, fieldInitialValue: { theme: themeMode === "light" ? "light" : "dark" } },
          <ThemeCards name="theme" options={theme.fieldOptions} onSelect={handleThemeSelect} />,
        ),
        step(referral, <ReferralFields isSaving={isSaving()} />, true),
      ]}
    />
  );
}

type Step = Pick<
  typeof name | typeof timezone | typeof theme | typeof referral,
  "icon" | "title" | "fieldValidation"
> & {
  fieldInitialValue: FormValues;
};

/** Puts the focus on the step's first field, or on the chosen card. */
function StepFields({ children }: { children: ReactNode }) {
  const fields = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const find = (selector: string) => fields.current?.querySelector<HTMLElement>(selector);
    (find("input:checked") ?? find("input, select"))?.focus();
  }, []);
  return (
    <div ref={fields} style={{ display: "contents" }}>
      {children}
    </div>
  );
}

function ReferralFields({ isSaving }: { isSaving: boolean }) {
  const isPartner = useFormPart((form) => form.values.sourceCode === "PARTNER");
  return (
    <>
      <AppFormDropDown
        name="sourceCode"
        items={referral.sourceOptions}
        propertyLabel="name"
        propertyValue="id"
        placeholder="How did you hear about us?"
        accessibilityLabel="How did you hear about us?"
        isElevated={false}
        formFieldContainerStyle={fieldStyle}
      />
      {isPartner && <AppFormField name="referralCode" placeholder={referral.fieldPlaceholder} />}
      {/* The room for it is always kept, so that nothing moves when it appears. */}
      <AppView style={{ top: 5, justifyContent: "center", height: 0 }}>
        <AppActivityIndicator visible={isSaving} size={20} />
      </AppView>
    </>
  );
}

/** The answers to the questions of one step. */
const pick = (answers: FormValues, fields: FormValues) =>
  Object.fromEntries(Object.entries(answers).filter(([field]) => field in fields));
