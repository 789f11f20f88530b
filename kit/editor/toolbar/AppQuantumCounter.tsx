import css from "./AppQuantumCounter.module.css";

export interface AppQuantumCounterProps {
  maxWords?: number;
  words?: number;
  maxCharacters?: number;
  characters?: number;
}

/** What is left of the text's limits. */
export const AppQuantumCounter = ({ maxWords, words = 0, maxCharacters, characters = 0 }: AppQuantumCounterProps) =>
  maxWords || maxCharacters ? (
    <footer className={css.foot}>
      {maxWords ? <Remaining label="words" count={maxWords - words} /> : null}
      {maxCharacters ? <Remaining label="characters" count={maxCharacters - characters} /> : null}
    </footer>
  ) : null;

const Remaining = ({ label, count }: { label: string; count: number }) => (
  <span data-isfull={count <= 0 || undefined}>{`Remaining ${label}: ${count}`}</span>
);
