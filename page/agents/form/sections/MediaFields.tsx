import { Choice, SwitchRow } from "../fields/AgentFields";

const videoGenerationModels = [
  { name: "Plivara video SD", id: "plivara_video_sd" },
  { name: "Wan 2.2", id: "wan-video/wan-2.2-i2v-fast" },
  { name: "Minimax Hailuo-02", id: "minimax/hailuo-02" },
  { name: "Kling V2.1", id: "kwaivgi/kling-v2.1" },
  { name: "Seedance-1 Pro", id: "bytedance/seedance-1-pro" },
  { name: "Seedance-1 Lite", id: "bytedance/seedance-1-lite" },
];

export const MediaFields = () => (
  <>
    <SwitchRow name="allowVideosGeneration" />
    <Choice name="videoGenerationModel" items={videoGenerationModels} />
    <SwitchRow name="allow3dModelGeneration" />
  </>
);
