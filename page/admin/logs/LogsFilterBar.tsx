import { ServiceTypeDropDown } from "@kit/fields/choice/ServiceTypeDropDown";
import { FilterContainer } from "@kit/layout/FilterContainer";
import { DateRangeFilter, type DateRangeFilterProps } from "@page/controls/DateRangeFilter";
import css from "./Logs.module.css";

interface LogsFilterBarProps extends DateRangeFilterProps {
  logTypes: readonly string[];
  selectedServiceType: string;
  setSelectedServiceType: (service: string) => void;
}

export const LogsFilterBar = ({
  logTypes,
  selectedServiceType,
  setSelectedServiceType,
  ...dates
}: LogsFilterBarProps) => (
  <div className={css.strip}>
    <FilterContainer>
      <div className={css.filters}>
        <DateRangeFilter {...dates} />
        <ServiceTypeDropDown
          items={logTypes.map((service) => ({ service }))}
          selectedServiceType={selectedServiceType}
          setSelectedServiceType={setSelectedServiceType}
          minWidth={150}
        />
      </div>
    </FilterContainer>
  </div>
);
