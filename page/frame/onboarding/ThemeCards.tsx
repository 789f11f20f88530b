import { useFormField } from "@kit/forms/formState";
import { AppText } from "@kit/text/AppText";
import css from "./ThemeCards.module.css";

interface ThemeCardsProps {
  name: string;
  options: readonly { id: string; title: string }[];
  onSelect(id: string): void;
}

/** A form field that offers each theme as a card. */
export function ThemeCards({ name, options, onSelect }: ThemeCardsProps) {
  const { value, setValue } = useFormField(name);
  return (
    <fieldset className={css.cards} aria-label="Theme">
      {options.map(({ id, title }) => (
        <label key={id} className={css.card}>
          <input
            type="radio"
            name={name}
            checked={value === id}
            onChange={() => {
              setValue(id);
              onSelect(id);
            }}
          />
          <span className={css.preview} data-preview={id} />
          <AppText>{title}</AppText>
        </label>
      ))}
    </fieldset>
  );
}
