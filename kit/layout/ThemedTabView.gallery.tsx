/*
 * An example of `ThemedTabView` with two tabs, of which just the first has a shorter label for
 * narrow windows.
 */
import { AppText } from "@kit/text/AppText";
import { ThemedTabView } from "./ThemedTabView";

export const TrainingData = () => (
  <ThemedTabView
    routes={[
      { key: "nlp", title: "Sentiment reviewer", shortTitle: "Sentiment" },
      { key: "gn", title: "DPO" },
    ]}
    renderSceneObject={{ nlp: () => <AppText>Reviews</AppText>, gn: () => <AppText>Preferences</AppText> }}
  />
);
