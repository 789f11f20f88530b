import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { Assets } from "@kit/foundation/Assets";
import { classNames } from "@kit/foundation/classNames";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon, type AppIconProps } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import {
  type ChangeEvent,
  type CSSProperties,
  type KeyboardEvent,
  type Ref,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from "react";
import { AppInputLabel } from "../AppInputLabel";
import { AppTextChip } from "./AppTextChip";
import css from "./AppTextInput.module.css";
import { MentionList } from "./MentionList";
import { readTyped, type TextEntryProps, type TextInputElement, textEntryAttributes } from "./textEntry";
import { type MentionSuggestion, useMentions } from "./useMentions";
import { emailProblem, useTextChips } from "./useTextChips";

export type { MentionSuggestion };

export const INPUT_TYPE = { EMAIL: "email", MENTION: "mention", SUBJECT: "subject", PROMPT: "prompt" } as const;
export type InputType = (typeof INPUT_TYPE)[keyof typeof INPUT_TYPE];

export interface AppTextInputProps extends TextEntryProps {
  ref?: Ref<TextInputElement | null>;
  value: string | number | null | undefined;
  onChangeText?: (text: string) => void;
  /** A translation key. */
  placeholder?: string;
  label?: string;
  showTextInputLabel?: boolean;
  isMandatory?: boolean;
  textInputLabelStyle?: CSSProperties;
  /** Width of the field's box. */
  width?: CSSProperties["width"];
  /** Style of the text of a single-line field. */
  style?: CSSProperties;
  /** Style of the field's box. */
  textContainer?: CSSProperties;
  /** Style of the column that holds all parts. */
  wrapperInputStyle?: CSSProperties;
  multiline?: boolean;
  /** "email" checks addresses, "prompt" refuses texts of `maxCharacters` and more. */
  inputType?: InputType;
  /** Shows a counter. Except in a prompt, the text may be longer. */
  maxCharacters?: number;
  /** Has no effect in a prompt. */
  autoCapitalise?: boolean;
  /** Hides the text until the icon is pressed. */
  hideShowIcon?: boolean;
  topIcon?: IconDefinition;
  topIconSize?: number;
  leftIcon?: IconDefinition;
  leftIconSize?: number;
  onLeftIconClick?: () => void;
  rightIcon?: IconDefinition;
  rightIconSize?: number;
  onRightIconClick?: (text: string) => void;
  /** Shown beside the right icon while the pointer is over the field. */
  rightIconLabel?: string;
  isRightLabelFixed?: boolean;
  rightIconStyle?: CSSProperties;
  labelStyle?: CSSProperties;
  iconColor?: string;
  /** Shows a busy ring in the left icon's place. */
  isQueryInProgress?: boolean;
  forcedValidationError?: string;
  validationErrorStyle?: CSSProperties;
  accessibilityLabel?: string;
  /** Enter adds the text as a chip and clears the field. */
  showTextChips?: boolean;
  /** The first chips. They replace the present ones whenever their number changes. */
  tags?: readonly string[];
  /** Called when Enter is pressed on a valid text, also without `showTextChips`. */
  onTagAdded?: (text: string) => void;
  /** Also called once with the first list. */
  onTagsChanged?: (tags: string[]) => void;
  onDeleteTagClick?: (text: string) => void;
  isTagDeletable?: boolean;
  tagStyle?: CSSProperties;
  tagsContainerStyle?: CSSProperties;
  /** Stacks the parts from the bottom up. */
  isListDisplayedUnder?: boolean;
  /** Gives the arrow keys and Enter to the suggestions while there are any. */
  mentioning?: boolean;
  /** Suggestions that are offered after an "@" in a multi-line field. */
  mentions?: readonly MentionSuggestion[];
  maxMentionsMenuHeight?: number;
  onMentionSelect?: (mention: MentionSuggestion) => void;
  /** Accepted without effect. */
  icon?: unknown;
  backgroundColor?: string;
  defaultValue?: unknown;
}

const noTags: readonly string[] = [];
const noMentions: readonly MentionSuggestion[] = [];

/** The kit's text field. The caller owns the text. */
export function AppTextInput(props: AppTextInputProps) {
  const {
    ref,
    value,
    onChangeText,
    placeholder,
    label,
    showTextInputLabel,
    isMandatory,
    textInputLabelStyle,
    width,
    style,
    textContainer,
    wrapperInputStyle,
    multiline,
    inputType,
    maxCharacters = 0,
    autoCapitalise,
    hideShowIcon = false,
    topIcon,
    topIconSize = 24,
    leftIcon,
    leftIconSize = 18,
    onLeftIconClick,
    rightIcon,
    rightIconSize = 18,
    onRightIconClick,
    rightIconLabel,
    isRightLabelFixed = false,
    rightIconStyle,
    labelStyle,
    iconColor,
    isQueryInProgress,
    forcedValidationError,
    validationErrorStyle,
    accessibilityLabel,
    showTextChips,
    tags = noTags,
    onTagAdded,
    onTagsChanged,
    onDeleteTagClick,
    isTagDeletable,
    tagStyle,
    tagsContainerStyle,
    isListDisplayedUnder = false,
    mentioning = false,
    mentions = noMentions,
    maxMentionsMenuHeight = 350,
    onMentionSelect,
    icon: _icon,
    backgroundColor: _backgroundColor,
    defaultValue: _defaultValue,
    ...entry
  } = props;
  const translate = useTranslate();
  const ownId = useId();
  const id = entry.id ?? ownId;
  const field = useRef<TextInputElement>(null);
  useImperativeHandle(ref, () => field.current as TextInputElement, []);

  const [ownError, setOwnError] = useState<string>();
  const [isRevealed, setIsRevealed] = useState(false);
  const { chips, addChip, removeChip } = useTextChips(tags, onTagsChanged);

  const isInCapitals = autoCapitalise && inputType !== INPUT_TYPE.PROMPT;
  const text = isInCapitals ? String(value ?? "").toUpperCase() : String(value ?? "");
  const error = ownError ?? forcedValidationError;

  const suggestions = useMentions({
    field,
    value: text,
    mentions,
    takesKeys: mentioning,
    onInsert(newText, mention) {
      onChangeText?.(newText);
      onMentionSelect?.(mention);
    },
  });

  function change(event: ChangeEvent<TextInputElement>) {
    const typed = readTyped(event.target, isInCapitals);
    const isTooLong = !multiline && inputType === INPUT_TYPE.PROMPT && typed !== "" && typed.length >= maxCharacters;
    setOwnError(isTooLong ? "The text has reached the maximum length" : undefined);
    if (isTooLong) return;
    if (multiline) suggestions.follow(typed, event.target.selectionStart ?? typed.length);
    onChangeText?.(typed);
  }

  function passesCheck(): boolean {
    const problem = inputType === INPUT_TYPE.EMAIL ? emailProblem(text, chips) : undefined;
    if (problem) setOwnError(problem);
    return !problem;
  }

  function submitByKey(event: KeyboardEvent<TextInputElement>) {
    // In some scripts Enter also ends the composition of a word.
    if (event.nativeEvent.isComposing || suggestions.takeKey(event)) return;
    if (event.key !== "Enter" || !text || !passesCheck()) return;
    onTagAdded?.(text);
    if (!showTextChips) return;
    addChip(text);
    onChangeText?.("");
  }

  const fieldName = label ?? placeholder;
  const isRightIconClickable = Boolean(onRightIconClick) || inputType === INPUT_TYPE.EMAIL;
  const partLabel = (part: string) => accessibilityLabel && `${accessibilityLabel}_${part}`;
  const attributes = {
    "aria-label": accessibilityLabel ?? (label && !showTextInputLabel ? translate(label) : undefined),
    // `accessibilityLabel` may be for test tools. Screen readers read out the visible label.
    "aria-labelledby": showTextInputLabel ? `${id}-label` : undefined,
    "aria-required": isMandatory,
    "aria-invalid": error ? true : undefined,
    "aria-describedby": error ? `${id}-error` : undefined,
    ...textEntryAttributes(entry),
    id,
    value: text,
    placeholder: placeholder && translate(placeholder),
    onChange: change,
    onKeyDown: submitByKey,
  };

  return (
    <div
      className={classNames(css.component, isListDisplayedUnder && css.upwards)}
      data-suggests={suggestions.matches.length > 0 || undefined}
      style={wrapperInputStyle}
    >
      {showTextChips && (
        <div className={css.chips} style={tagsContainerStyle}>
          {chips.map((chip, index) => (
            <AppTextChip
              // biome-ignore lint/suspicious/noArrayIndexKey: the same text may be there twice
              key={index}
              label={chip}
              preventTranslation
              styleContainer={tagStyle}
              isTagDeletable={isTagDeletable}
              onDeleteClick={() => {
                if (!chip) return;
                onDeleteTagClick?.(chip);
                removeChip(chip);
              }}
            />
          ))}
        </div>
      )}
      {showTextInputLabel && (
        <AppInputLabel
          id={`${id}-label`}
          label={label ?? ""}
          isMandatory={isMandatory}
          htmlFor={id}
          style={{ marginLeft: 10, ...textInputLabelStyle }}
        />
      )}
      {topIcon && (
        <AppIcon
          icon={topIcon}
          size={topIconSize}
          color={iconColor}
          style={{ marginLeft: 10 }}
          accessibilityLabel={partLabel("top_icon")}
        />
      )}
      {multiline ? (
        <textarea
          {...(attributes as object)}
          ref={field as Ref<HTMLTextAreaElement>}
          className={classNames(css.field, css.multiline)}
          style={
            {
              "--lines": entry.numberOfLines ?? 4,
              width,
              textAlign: entry.textAlign,
              ...textContainer,
            } as CSSProperties
          }
        />
      ) : (
        <div
          className={css.field}
          data-hasicon={Boolean(leftIcon || rightIcon) || undefined}
          style={{ width, ...textContainer }}
        >
          {leftIcon && !isQueryInProgress && (
            <FieldIcon
              icon={leftIcon}
              size={leftIconSize}
              color={iconColor}
              isClickable={Boolean(onLeftIconClick)}
              onPress={() => onLeftIconClick?.()}
              accessibilityLabel={partLabel("left_icon")}
              name={onLeftIconClick && fieldName}
            />
          )}
          <AppActivityIndicator visible={isQueryInProgress} size={18} containerStyle={{ flex: "none", width: 24 }} />
          <input
            {...attributes}
            ref={field as Ref<HTMLInputElement>}
            type={(entry.secureTextEntry ?? (hideShowIcon && !isRevealed)) ? "password" : entry.type}
            className={css.input}
            style={{ textAlign: entry.textAlign, ...style }}
          />
          {hideShowIcon && (
            <FieldIcon
              icon={isRevealed ? Assets.icons.hide : Assets.icons.show}
              size={rightIconSize}
              color={iconColor}
              style={{ marginRight: 5, ...rightIconStyle }}
              isClickable
              onPress={() => setIsRevealed(!isRevealed)}
              accessibilityLabel={partLabel("right_icon")}
              name={isRevealed ? "Hide" : "Show"}
            />
          )}
          {rightIcon && rightIconLabel && (
            <AppText
              className={isRightLabelFixed ? undefined : css.hoverLabel}
              color="var(--primary)"
              style={labelStyle}
            >
              {rightIconLabel}
            </AppText>
          )}
          {rightIcon && (
            <FieldIcon
              icon={rightIcon}
              size={rightIconSize}
              color={iconColor}
              style={rightIconStyle}
              isClickable={isRightIconClickable}
              onPress={() => passesCheck() && onRightIconClick?.(text)}
              accessibilityLabel={partLabel("right_icon")}
              name={rightIconLabel ?? (isRightIconClickable ? fieldName : undefined)}
            />
          )}
        </div>
      )}
      {error && (
        // The name is on a group around the text. On the text itself, it would be read out in place of the error.
        <div
          {...(accessibilityLabel && { role: "group", "aria-label": partLabel("error_text") })}
          className={css.error}
          style={validationErrorStyle}
        >
          <AppText id={`${id}-error`} role="alert">
            {error}
          </AppText>
        </div>
      )}
      {suggestions.matches.length > 0 && (
        <MentionList
          matches={suggestions.matches}
          highlighted={suggestions.highlighted}
          maxHeight={maxMentionsMenuHeight}
          onChoose={suggestions.insert}
        />
      )}
      {maxCharacters > 0 && (
        <span className={css.counter} data-isfull={text.length >= maxCharacters || undefined}>
          {text.length}/{maxCharacters}
        </span>
      )}
    </div>
  );
}

/** An icon inside the field. Its `accessibilityLabel` is for test tools; screen readers read out `name`. */
function FieldIcon({ name, accessibilityLabel, ...iconProps }: AppIconProps & { name?: string }) {
  const translate = useTranslate();
  const id = useId();
  if (!name || !accessibilityLabel) return <AppIcon {...iconProps} accessibilityLabel={accessibilityLabel ?? name} />;
  return (
    <>
      <span id={id} hidden>
        {translate(name)}
      </span>
      <AppIcon {...iconProps} accessibilityLabel={accessibilityLabel} aria-labelledby={id} />
    </>
  );
}
