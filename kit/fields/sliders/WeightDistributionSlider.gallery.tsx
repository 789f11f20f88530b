import { WeightDistributionSlider } from "./WeightDistributionSlider";

const ignore = () => {};

export const Ready = () => <WeightDistributionSlider onWeightsChange={ignore} />;
export const Disabled = () => (
  <WeightDistributionSlider initialWeights={{ speed: 80, cost: 20 }} onWeightsChange={ignore} disabled />
);
