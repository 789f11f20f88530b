import { FilterContainer } from "@kit/layout/FilterContainer";
import { useState } from "react";
import { DateRangeFilter } from "./DateRangeFilter";

export const November = () => {
  const [startDate, setStartDate] = useState(new Date(2025, 10, 1));
  const [endDate, setEndDate] = useState(new Date(2025, 10, 30, 23, 59, 59, 999));
  return (
    <FilterContainer>
      <DateRangeFilter
        startDate={startDate}
        endDate={endDate}
        onUpdateStartDate={setStartDate}
        onUpdateEndDate={setEndDate}
      />
    </FilterContainer>
  );
};
