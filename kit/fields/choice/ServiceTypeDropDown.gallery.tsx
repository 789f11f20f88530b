import { useState } from "react";
import { ServiceTypeDropDown } from "./ServiceTypeDropDown";

const services = [
  { service: "answerer" },
  { service: "generator" },
  { service: "summaries of long supplier contracts" },
];
const kinds = [
  { label: "All", value: "" },
  { label: "Positive", value: "positive" },
];

export const Services = () => {
  const [service, setService] = useState("answerer");
  return <ServiceTypeDropDown items={services} selectedServiceType={service} setSelectedServiceType={setService} />;
};
export const Feedback = () => {
  const [kind, setKind] = useState("");
  return (
    <ServiceTypeDropDown
      items={kinds}
      label="Type"
      propertyLabel="label"
      propertyValue="value"
      minWidth={150}
      textAlign="flex-start"
      selectedServiceType={kind}
      setSelectedServiceType={setKind}
    />
  );
};
