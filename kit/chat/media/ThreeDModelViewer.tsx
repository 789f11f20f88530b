import { Assets } from "@kit/foundation/Assets";
import { loadPart } from "@kit/foundation/loadPart";
import { AppText } from "@kit/text/AppText";
import { useEffect, useRef, useState } from "react";
import type { ModelScene, SceneSettings } from "./modelScene";
import { openWebPage } from "./openAddress";
import css from "./ThreeDModelViewer.module.css";
import { type FileStorage, findFile, useStoredFiles } from "./useStoredFiles";

export interface ThreeDModelViewerProps extends FileStorage {
  /** Storage keys of glTF models; the first is shown. */
  _urls: readonly string[];
}

const startSettings: SceneSettings = {
  exposure: 3,
  ambientIntensity: 2,
  directionalIntensity: 2,
  pointIntensity: 1,
  metalness: 0.2,
  roughness: 0.5,
  backgroundColor: "#ffffff",
  fov: 75,
};

type SliderSetting = Exclude<keyof SceneSettings, "backgroundColor" | "fov">;

const sliders: [label: string, setting: SliderSetting, minimum: number, maximum: number][] = [
  ["Exposure", "exposure", 0.1, 3],
  ["Ambient Light", "ambientIntensity", 0, 2],
  ["Directional Light", "directionalIntensity", 0, 2],
  ["Point Light", "pointIntensity", 0, 2],
  ["Metalness", "metalness", 0, 1],
  ["Roughness", "roughness", 0, 1],
];

/** A generated 3D model to turn with the pointer, with its light, material and camera to set. */
export function ThreeDModelViewer({ _urls, ...storage }: ThreeDModelViewerProps) {
  const address = useStoredFiles(_urls, storage)[0]?.address;
  const canvas = useRef<HTMLCanvasElement>(null);
  const [settings, setSettings] = useState(startSettings);
  const [areControlsShown, setAreControlsShown] = useState(false);
  const scene = useModelScene(canvas, address, settings);
  const change = (values: Partial<SceneSettings>) => {
    const next = { ...settings, ...values };
    setSettings(next);
    scene.current?.apply(next);
  };

  async function download(key: string) {
    try {
      openWebPage((await findFile(storage, key)).address);
    } catch (error) {
      console.error("Error downloading file:", error);
    }
  }

  const slider = (label: string, minimum: number, maximum: number, step: number, setting: SliderSetting | "fov") => (
    <label key={setting}>
      {label}
      <input
        type="range"
        min={minimum}
        max={maximum}
        step={step}
        value={settings[setting]}
        onChange={(event) => change({ [setting]: event.target.valueAsNumber })}
      />
    </label>
  );

  return (
    <div className={css.viewer}>
      <AppText
        isClickable
        onPress={() => setAreControlsShown(!areControlsShown)}
        fontWeight="bold"
        color="var(--primary_text)"
        style={{ textDecoration: "underline" }}
        leftIcon={Assets.icons.tools}
        iconSize={16}
      >
        {areControlsShown ? "Hide Controls" : "Show Controls"}
      </AppText>
      {_urls.map((key) => (
        <AppText
          key={key}
          isClickable
          onPress={() => download(key)}
          fontWeight="bold"
          color="var(--primary_text)"
          leftIcon={Assets.icons.download}
          iconSize={16}
        >
          Download
        </AppText>
      ))}
      {address && (
        <div className={css.stage}>
          <canvas
            key={address}
            ref={canvas}
            role="img"
            aria-label="3D model"
            // The arrow keys move the model.
            tabIndex={0}
            style={{ background: settings.backgroundColor }}
          />
          {areControlsShown && (
            <div className={css.controls}>
              {sliders.map(([label, setting, minimum, maximum]) =>
                slider(`${label}: ${settings[setting].toFixed(2)}`, minimum, maximum, 0.1, setting),
              )}
              {slider(`Field of View: ${settings.fov}°`, 10, 120, 5, "fov")}
              <label>
                Background Color:
                <input
                  type="color"
                  value={settings.backgroundColor}
                  onChange={(event) => change({ backgroundColor: event.target.value })}
                />
              </label>
            </div>
          )}
        </div>
      )}
    </div>
  );
}

/** Keeps a scene in the canvas for as long as it shows this address. */
function useModelScene(
  canvas: React.RefObject<HTMLCanvasElement | null>,
  address: string | undefined,
  settings: SceneSettings,
) {
  const scene = useRef<ModelScene>(null);
  const newestSettings = useRef(settings);
  newestSettings.current = settings;

  useEffect(() => {
    if (!address) return;
    let isCurrent = true;
    void loadPart(() => import("./modelScene")).then(({ showModel }) => {
      if (isCurrent && canvas.current) scene.current = showModel(canvas.current, address, newestSettings.current);
    });
    return () => {
      isCurrent = false;
      scene.current?.close();
      scene.current = null;
    };
  }, [canvas, address]);

  return scene;
}
