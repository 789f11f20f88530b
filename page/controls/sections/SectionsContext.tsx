import { classNames } from "@kit/foundation/classNames";
import { leavePageByPress } from "@kit/foundation/unsavedChanges";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { AppDefaultOption } from "@kit/menus/AppDefaultOption";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import type { MenuOption } from "@kit/menus/MenuProvider";
import { HiddenText } from "@kit/text/HiddenText";
import { useTranslate } from "@kit/text/translation";
import type { EntityAI } from "@page/data/model/knowledge";
import { layoutSizes } from "@page/state/layoutSizes";
import { useAppHelpers } from "@page/state/useAppHelpers";
import {
  type CSSProperties,
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useId,
  useRef,
  useState,
} from "react";
import css from "./SectionsContext.module.css";

export interface SectionOption extends MenuOption {
  label: string;
  /** Lets the view use the whole width if this is the default section. */
  fullWidth?: boolean;
  /** Adds some space above the entry. */
  startsGroup?: boolean;
  supportVisible?: boolean;
}

/** What is open inside a section: one of the workspace's entities, or an id that only the screen knows. */
export type DisplayedOption = EntityAI | string | null | undefined;

/** The view that consists only of the list of sections. */
const mainView = "MAIN";

interface Sections {
  displayedView: string;
  setDisplayedView(uid: string): void;
  displayedOpt: DisplayedOption;
  setDisplayedOption(option: DisplayedOption): void;
  isLargeScreen: boolean;
  isMainMenuBackVisible: boolean;
  setIsMainMenuBackVisible(isVisible: boolean): void;
  /** Draws the list of sections, and beside it what `renderSection` returns for the displayed section. */
  viewRenderer(renderSection: (uid: string) => ReactNode, styles?: Record<string, CSSProperties>): ReactNode;
  marginLeftUnderAppExpander: number;
}

const SectionsContext = createContext({ displayedView: mainView } as Sections);

/** The sections of the surrounding screen: which one is displayed, and how to change it. */
export const useSections = () => useContext(SectionsContext);

interface SectionsProviderProps {
  optionsDataGenerator: () => SectionOption[];
  onOptionPressed?: (uid: string, option: SectionOption) => void;
  /** The section that a large window opens at once. */
  defaultViewUID?: string;
  defaultOptionUID?: string | null;
  /** The least width of the view in large windows. */
  sectionsWidth?: CSSProperties["width"];
  /** Called at every change of the view, but not for the first view. */
  onDisplayedViewChanged?: (displayedView: string, displayedOption: DisplayedOption) => void;
  children?: ReactNode;
}

/** The layout of the screens with sections: a list on the left and the chosen section on the right. */
export function SectionsProvider({
  optionsDataGenerator,
  onOptionPressed,
  defaultViewUID = mainView,
  defaultOptionUID,
  sectionsWidth = 450,
  onDisplayedViewChanged,
  children,
}: SectionsProviderProps) {
  const isLargeScreen = useIsWiderThan(layoutSizes.screenResponsiveWidth - 1);
  const [displayedView, setView] = useState(mainView);
  const [isMainMenuBackVisible, setIsMainMenuBackVisible] = useState(true);
  const [displayedOpt, setDisplayedOption] = useDisplayedOption(defaultOptionUID);
  const options = optionsDataGenerator();
  const translate = useTranslate();

  // When the address names an option inside a section, the section opens in narrow windows, too.
  const opensAtOnce = isLargeScreen || Boolean(defaultOptionUID);
  // biome-ignore lint/correctness/useExhaustiveDependencies: later defaults do not take the section away
  useEffect(() => {
    if (opensAtOnce && displayedView === mainView) setView(defaultViewUID);
  }, [isLargeScreen]);

  const reportedView = useRef(displayedView);
  useEffect(() => {
    if (reportedView.current === displayedView) return;
    reportedView.current = displayedView;
    onDisplayedViewChanged?.(displayedView, displayedOpt);
  });

  const setDisplayedView = (view: string) => view !== displayedView && leavePageByPress(() => setView(view));

  function press(option: SectionOption) {
    if (option.subOptions) setDisplayedView(option.uid);
    option.onPress?.(option);
    onOptionPressed?.(option.uid, option);
  }

  function viewRenderer(renderSection: (uid: string) => ReactNode) {
    const isListAlone = displayedView === mainView;
    const openOption = options.find(({ uid }) => displayedView.startsWith(uid));
    const isFullWidth = options.find(({ uid }) => uid === defaultViewUID)?.fullWidth;
    const leastWidth = isFullWidth || !isLargeScreen ? "100%" : sectionsWidth;
    return (
      <div className={classNames(css.frame, isLargeScreen && css.isLarge)}>
        {(isLargeScreen || isListAlone) && (
          <nav className={css.list} aria-label={translate("Sections")}>
            {options.map(
              (option) => !option.isHidden && <SectionRow key={option.uid} option={option} onPress={press} />,
            )}
          </nav>
        )}
        {!isListAlone && (
          <div
            className={css.view}
            // The style sheet limits this width to the room beside the list.
            style={
              { "--least-width": typeof leastWidth === "number" ? `${leastWidth}px` : leastWidth } as CSSProperties
            }
          >
            {!isLargeScreen && isMainMenuBackVisible && (
              <DefaultBackOptionComponent
                isClickable
                isBackIconDisplayed
                sectionTitle="Back"
                navigateBack={() => setDisplayedView(mainView)}
              />
            )}
            {openOption && <HiddenText as="h2">{openOption.label}</HiddenText>}
            {renderSection(displayedView)}
          </div>
        )}
      </div>
    );
  }

  return (
    <SectionsContext
      value={{
        displayedView,
        setDisplayedView,
        displayedOpt,
        setDisplayedOption,
        isLargeScreen,
        isMainMenuBackVisible,
        setIsMainMenuBackVisible,
        viewRenderer,
        marginLeftUnderAppExpander: isLargeScreen ? 42 : 5,
      }}
    >
      {children}
    </SectionsContext>
  );
}

function SectionRow({ option, onPress }: { option: SectionOption; onPress(option: SectionOption): void }) {
  const { displayedView, isLargeScreen } = useSections();
  const translate = useTranslate();
  const labelId = useId();
  // "INTENT_EDIT" belongs to "INTENT".
  const isDisplayed = displayedView.startsWith(option.uid);
  const colour = isDisplayed ? "var(--black)" : undefined;
  return (
    <AppDefaultOption
      item={option}
      icon={option.icon}
      isNavigation={!isLargeScreen && option.isNavigation}
      navigationIcon={option.navigationIcon}
      fontWeight="bold"
      color={colour}
      leftIconColor={colour ?? "var(--primary)"}
      isHoverable={!isDisplayed}
      accessibilityLabel={`${option.uid}-section`}
      // `accessibilityLabel` is for test tools. Screen readers read out the label.
      aria-labelledby={labelId}
      aria-current={isDisplayed || undefined}
      wrapperStyle={{
        borderRadius: "var(--radius_s)",
        backgroundColor: isDisplayed ? "var(--primary)" : undefined,
        marginTop: option.startsGroup ? "var(--space_m)" : undefined,
      }}
      onPress={() => onPress(option)}
    >
      <span id={labelId}>{translate(option.label)}</span>
    </AppDefaultOption>
  );
}

function useDisplayedOption(defaultUID?: string | null) {
  const entities = useAppHelpers().getWorkspaceEntities();
  const findDefault = (): DisplayedOption => entities.find(({ id }) => id === defaultUID) ?? defaultUID;
  const state = useState(findDefault);
  const [, setDisplayedOption] = state;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a list of the same length holds the same entities
  useEffect(() => setDisplayedOption(findDefault()), [defaultUID, entities.length]);
  return state;
}
