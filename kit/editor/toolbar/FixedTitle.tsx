import { AppTrackSlider } from "@kit/fields/sliders/AppTrackSlider";
import { AppText } from "@kit/text/AppText";
import type { AppQuantumEditorProps } from "../AppQuantumEditorProps";
import { ACG } from "./ACG";
import css from "./FixedTitle.module.css";

type FixedTitleProps = Pick<
  AppQuantumEditorProps,
  | "fixedTitle"
  | "fixedTitleStyle"
  | "fixedTitleWrapperStyle"
  | "fixedTitleContainerWrapperStyle"
  | "showContentLengthSlider"
  | "minimumOutputContentValue"
  | "maximumOutputContentValue"
  | "maxOutputContentLength"
  | "handleContentLenghtChange"
  | "agcEnabled"
  | "acgShownInFixedTitle"
  | "fakeCheckData"
  | "fakeCheckInProgress"
  | "handleCheckOnFakeData"
>;

/** A line above the text that is not part of the document, with the controls of what is generated into it. */
export function FixedTitle({
  minimumOutputContentValue = 300,
  maximumOutputContentValue = 1600,
  maxOutputContentLength = 800,
  handleContentLenghtChange = () => {},
  ...props
}: FixedTitleProps) {
  return (
    <div className={css.row} style={props.fixedTitleContainerWrapperStyle}>
      <div className={css.title} style={props.fixedTitleWrapperStyle}>
        <AppText fontWeight="bold" style={{ fontSize: "var(--base_font_size)", ...props.fixedTitleStyle }}>
          {props.fixedTitle}
        </AppText>
      </div>
      {props.showContentLengthSlider && (
        <AppTrackSlider
          value={maxOutputContentLength}
          minimumValue={minimumOutputContentValue}
          maximumValue={maximumOutputContentValue}
          step={50}
          showValue
          valueLabel="Output tokens"
          onValueChange={handleContentLenghtChange}
        />
      )}
      {props.agcEnabled && props.acgShownInFixedTitle && (
        <ACG
          agcEnabled
          fakeCheckData={props.fakeCheckData}
          fakeCheckInProgress={props.fakeCheckInProgress}
          handleCheckOnFakeData={props.handleCheckOnFakeData}
        />
      )}
    </div>
  );
}
