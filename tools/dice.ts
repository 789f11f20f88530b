/** Gives a whole number below a limit. The same seed gives the same numbers. */
export type Dice = (below: number) => number;

export function createDice(seed: number): Dice {
  let state = seed * 7919 + 1;
  function roll(below: number) {
    state = (state * 48271) % 2147483647;
    return state % below;
  }
  for (let i = 0; i < 5; i++) roll(1);
  return roll;
}
