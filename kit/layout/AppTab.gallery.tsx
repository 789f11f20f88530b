/*
 * Examples of `AppTab` for the gallery, which share one set of routes and scenes so that they
 * differ in their layout properties alone.
 */
import { AppButton } from "@kit/buttons/AppButton";
import { AppText } from "@kit/text/AppText";
import { AppTab } from "./AppTab";

/**
 * The three routes cover a plain tab, one with a shorter label for narrow windows and one that
 * can't be selected by a press.
 */
const routes = [
  { key: "model", title: "Model" },
  { key: "usage", title: "Usage of the workspace", shortTitle: "Usage" },
  { key: "cost", title: "Cost", disabled: true },
];
/**
 * The keys must equal those of the routes, because `AppTab` looks up each scene by its route's
 * key.
 */
const renderSceneObject = {
  model: () => <AppText isClickable>What the model is</AppText>,
  usage: () => <AppText>How much it was used</AppText>,
  cost: () => <AppText>What it cost</AppText>,
};

export const Plain = () => <AppTab routes={routes} renderSceneObject={renderSceneObject} />;
/**
 * Index 1 opens the usage tab first.
 */
export const Centred = () => (
  <AppTab routes={routes} renderSceneObject={renderSceneObject} isCentered initialIndex={1} />
);
export const WithControls = () => (
  <AppTab
    routes={routes}
    renderSceneObject={renderSceneObject}
    rowEnd={
      <>
        <AppText color="var(--primary_text)">Benchmark run in progress</AppText>
        <AppButton title="Run benchmark" style={{ height: 30 }} />
      </>
    }
  />
);
/**
 * The tabs are centred here too, since `isCentered` defaults to the value of `isAnimated`.
 */
export const Animated = () => <AppTab routes={routes} renderSceneObject={renderSceneObject} isAnimated />;

const titles = ["Documents", "Web pages", "Functions", "Channels", "Hooks", "Benchmarks", "Dictionaries"];
/**
 * Each title is also its key, so the titles must differ. All seven tabs share one scene.
 */
export const ManyTabs = () => (
  <AppTab
    routes={titles.map((title) => ({ key: title, title }))}
    renderSceneObject={Object.fromEntries(titles.map((title) => [title, renderSceneObject.model]))}
  />
);
