/*
 * Disturbs one writer during a burst through their connection, window or page. After a random
 * delay, disturb runs the chosen entry and notes its start and end.
 */
import { setTimeout } from "node:timers/promises";
import type { Dice } from "../dice";
import type { Writer } from "./openWriter";

/** What can happen to a person while they write. */
const disturbances = {
  async slow({ wire }: Writer, roll: Dice) {
    // The delay outlasts this call. playBurst sets it back to 0 when the burst ends.
    wire.longestDelayMs = [30, 200, 600][roll(3)] as number;
  },
  async cut({ wire }: Writer) {
    wire.cut();
  },
  async down({ wire }: Writer, roll: Dice) {
    wire.isDown = true;
    wire.cut();
    await setTimeout(roll(1200));
    wire.isDown = false;
  },
  async freeze({ hands }: Writer, roll: Dice) {
    await hands.setFrozen(true);
    await setTimeout(roll(900));
    await hands.setFrozen(false);
  },
  async leave(writer: Writer, roll: Dice) {
    await writer.leave();
    await setTimeout(roll(500));
    await writer.comeBack();
  },
  async reload({ page }: Writer) {
    await page.reload();
  },
};

export type Disturbance = keyof typeof disturbances;

export async function disturb(name: Disturbance, writer: Writer, roll: Dice, note: (step: string) => void) {
  // Waiting up to 0.6 seconds lets the disturbance fall among the person's actions, which have
  // already started.
  await setTimeout(roll(600));
  note(name);
  await disturbances[name](writer, roll);
  note(`${name} is over`);
}
