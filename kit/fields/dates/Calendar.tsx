import { Popover } from "@base-ui/react/popover";
import { keepTabInside } from "@kit/windows/modal/keepTabInside";
import type { MouseEvent, RefObject } from "react";
import { DayPicker } from "react-day-picker";
import "react-day-picker/style.css";
import css from "./Calendar.module.css";

interface CalendarProps {
  field: RefObject<HTMLElement | null>;
  isOpen: boolean;
  /** Whether the calendar gets the focus. Otherwise it stays in the field, so that the user can go on typing. */
  takesFocus: boolean;
  onClose: () => void;
  value?: Date;
  onPick: (day: Date) => void;
}

// React also passes presses in the calendar to the components around it.
const stopPress = (event: MouseEvent) => event.stopPropagation();

export default function Calendar({ field, isOpen, takesFocus, onClose, value, onPick }: CalendarProps) {
  function close(_isOpen: boolean, details: Popover.Root.ChangeEventDetails) {
    const isPressInField = details.reason === "outside-press" && field.current?.contains(details.event.target as Node);
    if (isPressInField) details.cancel();
    else onClose();
  }
  return (
    <Popover.Root open={isOpen} onOpenChange={close}>
      <Popover.Portal>
        <Popover.Positioner
          className={css.positioner}
          anchor={field}
          align="start"
          collisionPadding={5}
          onClick={stopPress}
          onMouseDown={stopPress}
        >
          <Popover.Popup
            className={css.popup}
            initialFocus={false}
            onKeyDown={keepTabInside}
            finalFocus={() => field.current?.querySelector("input") ?? null}
          >
            <DayPicker
              className={css.calendar}
              mode="single"
              required
              selected={value}
              defaultMonth={value}
              onSelect={onPick}
              weekStartsOn={1}
              navLayout="around"
              autoFocus={takesFocus}
            />
          </Popover.Popup>
        </Popover.Positioner>
      </Popover.Portal>
    </Popover.Root>
  );
}
