/*
 * Renders an inline entity element as a coloured span with a tooltip, and as a plain span when it
 * has no label. Hovering deepens the colour and, like a selection inside the element, brings up
 * the remove button, provided the editor is not read-only and the selection is a caret. Pressing
 * the button unwraps the element, so its words stay in the text, and marks the surrounding
 * top-level block as no longer parsed.
 */
import { colorWithAlpha } from "@kit/chat/colorWithAlpha";
import { AppTooltip } from "@kit/windows/AppTooltip";
import { useId, useRef, useState } from "react";
import { Range, Transforms } from "slate";
import { type RenderElementProps, useFocused, useSelected, useSlateSelector, useSlateStatic } from "slate-react";
import type { NERData } from "../../QuantumEditor";
import { useQuantumEditor } from "../../QuantumEditorContext";
import { RemoveButton } from "../RemoveButton";
import { useBlock } from "../useBlock";
import css from "./AppQuantumNERComponent.module.css";

/** How long the button waits for the pointer on its way from the text. */
const hoverRestMs = 500;

/** A named entity as older documents hold it: an element of its own. */
export function AppQuantumNERComponent({
  attributes,
  children,
  element,
  readOnly,
}: RenderElementProps & { readOnly?: boolean }) {
  const { getStyleForEntityType } = useQuantumEditor();
  // The first label in the list is the one shown; missing data or an empty list leads to the
  // unlabelled span below.
  const label = (element.data as NERData | undefined)?.coreNER?.[0];
  // The useId part keeps two entities with the same label from sharing a tooltip.
  const tooltip = `${useId()}-${label}`;
  const isSelected = useSelected({ suppressThrow: true });
  const isFocused = useFocused();
  const { isHovered, enter, leave } = useHover();

  // This early return has to stay below the hooks, since React needs them called in the same order
  // on every render.
  if (!label) {
    return (
      <span {...attributes} className={css.unlabelled}>
        {children}
      </span>
    );
  }
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the pointer only shows the label
    <span
      {...attributes}
      className={css.entity}
      data-selected={(isSelected && isFocused) || undefined}
      style={{ backgroundColor: colorWithAlpha(getStyleForEntityType(label)?.backgroundColor, isHovered ? 0.6 : 0.5) }}
      data-tip={label}
      data-for={tooltip}
      onMouseEnter={enter}
      onMouseLeave={leave}
    >
      {children}
      <span contentEditable={false}>
        <AppTooltip id={tooltip} place="bottom" offsetBottom={-5} />
        {!readOnly && (isHovered || isSelected) && <RemoveEntityButton element={element} label={label} />}
      </span>
    </span>
  );
}

function useHover() {
  const [isHovered, setIsHovered] = useState(false);
  const timer = useRef<number>(undefined);
  return {
    isHovered,
    enter() {
      // Coming back within the 500 ms cancels the pending hide, so the button does not vanish
      // under the pointer.
      window.clearTimeout(timer.current);
      setIsHovered(true);
    },
    leave() {
      timer.current = window.setTimeout(() => setIsHovered(false), hoverRestMs);
    },
  };
}

function RemoveEntityButton({ element, label }: { element: RenderElementProps["element"]; label: string }) {
  const editor = useSlateStatic();
  const entity = useBlock(element);
  // A selected range hides the button, and so does having no selection at all.
  const isShown = useSlateSelector(({ selection }) => selection !== null && Range.isCollapsed(selection));
  if (!isShown) return null;

  function remove() {
    // The path is looked up at the moment of the press, because edits since the last render may
    // have moved the element.
    const at = entity.path();
    if (!at) return;
    Transforms.unwrapNodes(editor, { at });
    // Unwrapping leaves the block's string as it was, so useParsedText would see no change; the
    // mark has to be withdrawn here. For an entity at [0, 1] the slice gives [0], the top-level
    // block.
    editor.noteResult("isParsed", false, at.slice(0, 1));
  }
  return <RemoveButton id="nerRemove" label={`Remove ${label}`} className={css.remove} onPress={remove} />;
}
