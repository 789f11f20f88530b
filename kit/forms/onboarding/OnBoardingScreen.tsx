import { AppView } from "@kit/foundation/AppView";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { ComponentType, CSSProperties, ReactNode } from "react";
import type { AnyObjectSchema } from "yup";
import { AppForm } from "../AppForm";
import { AppSubmitButton } from "../AppSubmitButton";
import type { FormValues } from "../createForm";
import css from "./OnBoardingScreen.module.css";

export interface OnBoardingFormProps {
  initialValues: FormValues;
  validationSchema?: AnyObjectSchema;
  /** Takes new initial values whenever they change. */
  enableReinitialize: boolean;
  /** Enter in a field leads to the next step. */
  isSentByEnter: boolean;
  onSubmit: (values: FormValues) => void;
  children: ReactNode;
}

export interface OnBoardingSubmitProps {
  title: string;
  isEnabledOnFilled?: boolean;
  style: CSSProperties;
}

export interface OnBoardingScreenProps {
  logo?: string;
  icon?: IconDefinition;
  iconSize?: number;
  title?: string;
  /** The fields. */
  children?: ReactNode;
  ContainerComponent?: ComponentType<OnBoardingFormProps>;
  ContainerActionComponent?: ComponentType<OnBoardingSubmitProps>;
  formInitialValues?: FormValues;
  formValidationSchema?: AnyObjectSchema;
  /** Whether the step can be submitted without a change. */
  isEnabledOnFilled?: boolean;
  isLast?: boolean;
  /** Title of the last step's button. */
  formSubmitButtonTitle?: string;
  onFormSubmit?: (values: FormValues) => void;
  /** Called in place of `onFormSubmit` on the last step. */
  onOnBoardingSubmit?: (values: FormValues) => void;
}

/** One step of an onboarding, with a title and a form with one button. */
export function OnBoardingScreen({
  logo,
  icon,
  iconSize = 100,
  title,
  children,
  ContainerComponent = AppForm,
  ContainerActionComponent = AppSubmitButton,
  formInitialValues = {},
  formValidationSchema,
  isEnabledOnFilled,
  isLast = false,
  formSubmitButtonTitle = "Get started",
  onFormSubmit,
  onOnBoardingSubmit,
}: OnBoardingScreenProps) {
  return (
    <AppView className={css.step}>
      {logo && <img className={css.logo} src={logo} alt="Velquora" />}
      {icon && <AppIcon icon={icon} size={iconSize} style={{ marginBottom: 50 }} />}
      {title && (
        <AppText className={css.title} role="heading" aria-level={1}>
          {title}
        </AppText>
      )}
      <div className={css.form}>
        <ContainerComponent
          initialValues={formInitialValues}
          validationSchema={formValidationSchema}
          enableReinitialize
          isSentByEnter
          onSubmit={(values) => (isLast ? onOnBoardingSubmit : onFormSubmit)?.(values)}
        >
          {children}
          <ContainerActionComponent
            isEnabledOnFilled={isEnabledOnFilled}
            style={{ alignSelf: "center", width: "94%", margin: "20px 0" }}
            title={isLast ? formSubmitButtonTitle : "Next"}
          />
        </ContainerComponent>
      </div>
    </AppView>
  );
}
