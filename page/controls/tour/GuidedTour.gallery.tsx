import { AppButton } from "@kit/buttons/AppButton";
import { useState } from "react";
import { GuidedTour, type GuidedTourProps } from "./GuidedTour";

const upload = { target: ".tour_upload", content: "Documents that you upload here can be asked about in every chat." };

function Toured({ steps = [upload] }: Partial<GuidedTourProps>) {
  const [isRunning, setIsRunning] = useState(false);
  return (
    <div style={{ display: "flex", flexWrap: "wrap", gap: "20px 200px", padding: "100px 20px" }}>
      <div className="tour_start">
        <AppButton title="Take the tour" onPress={() => setIsRunning(true)} />
      </div>
      <input className="tour_upload" placeholder="Type on" />
      <GuidedTour
        run={isRunning}
        steps={steps}
        handleCallback={({ status }) => status !== "running" && setIsRunning(false)}
      />
    </div>
  );
}

export const OneStep = () => <Toured steps={[{ ...upload, placement: "right", disableBeacon: true }]} />;
export const TwoSteps = () => (
  <Toured
    steps={[
      { ...upload, placement: "left", disableBeacon: true },
      { target: ".tour_start", content: "Start here whenever you like.", placement: "right", disableBeacon: true },
    ]}
  />
);
export const WithMarker = () => <Toured />;
