import dayjs from "dayjs";
import type { ChatViewMessage } from "./ChatViewMessage";

/** A few messages of one day that stand together. */
export interface MessageGroupData {
  /** Stays the same when messages come in above or below. */
  key: string;
  /** Seconds since the epoch; absent where the day has begun further up. */
  newDay?: number;
  /** The place of the first message in the whole list. */
  start: number;
  messages: ChatViewMessage[];
}

const groupSize = 5;

/**
 * Cuts a list of messages into groups. Each group is drawn, left out and compared as a whole, so that many messages
 * cost little more than a few. Groups are counted from the message at `origin`, and each day begins a new one.
 */
export function groupMessages(messages: readonly ChatViewMessage[], origin: number): MessageGroupData[] {
  const groups: MessageGroupData[] = [];
  let [dayStart, dayEnd] = [Number.NaN, Number.NaN];
  messages.forEach((message, position) => {
    const time = message.createdAt;
    const isNewDay = Boolean(time) && !(Number(time) >= dayStart && Number(time) < dayEnd);
    if (isNewDay) {
      const day = dayjs.unix(Number(time));
      [dayStart, dayEnd] = [day.startOf("day").unix(), day.endOf("day").unix() + 1];
    }
    const key = `${Math.floor((position - origin) / groupSize)} ${dayStart}`;
    const last = groups.at(-1);
    if (last?.key === key) last.messages.push(message);
    else groups.push({ key, newDay: isNewDay ? Number(time) : undefined, start: position, messages: [message] });
  });
  return groups;
}
