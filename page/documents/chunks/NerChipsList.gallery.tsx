import { NerChipsList } from "./NerChipsList";

const cities = ["Malmö", "Halden", "Ostrava", "Brno", "Turku", "Narvik", "Aarhus", "Tartu", "Lund", "Gdynia", "Visby"];

export const Few = () => <NerChipsList ners={[{ type: "person", value: "Ada" }]} />;
export const Many = () => <NerChipsList ners={cities.map((value) => ({ type: "city", value }))} />;
