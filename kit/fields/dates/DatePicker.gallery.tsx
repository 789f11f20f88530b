import { useState } from "react";
import { DatePicker } from "./DatePicker";

export const Filled = () => {
  const [day, setDay] = useState<Date>(new Date(2025, 10, 5));
  return <DatePicker value={day} onChange={setDay} accessibilityLabel="Start date" />;
};
export const Empty = () => {
  const [day, setDay] = useState<Date>();
  return <DatePicker value={day} onChange={setDay} accessibilityLabel="Start date" />;
};
