import { afterEach, beforeEach, vi } from "vitest";

/** Replaces the operating system's part of a recording. Each recording holds five bytes. */
export function fakeMicrophone() {
  const microphone = {
    formats: ["audio/webm"],
    /** The loudness of every frequency, up to 255. */
    magnitude: 0,
    isHeld: false,
    /** The name of the error with which the browser refuses the microphone. */
    refusal: "",
  };

  class Recorder {
    static isTypeSupported = (type: string) => microphone.formats.includes(type);
    state = "inactive";
    ondataavailable?: (event: { data: Blob }) => void;
    onstop?: (() => void) | null;
    start() {
      this.state = "recording";
    }
    stop() {
      this.state = "inactive";
      this.ondataavailable?.({ data: new Blob(["sound"]) });
      this.onstop?.();
    }
  }
  class Audio {
    createAnalyser = () => ({
      frequencyBinCount: 128,
      getByteFrequencyData: (bins: Uint8Array) => bins.fill(microphone.magnitude),
    });
    createMediaStreamSource = () => ({ connect: () => {} });
    close = async () => {};
  }
  const release = () => {
    microphone.isHeld = false;
  };
  async function getUserMedia() {
    if (microphone.refusal) throw new DOMException("The microphone is refused", microphone.refusal);
    microphone.isHeld = true;
    return { getTracks: () => [{ stop: release }] };
  }

  beforeEach(() => {
    Object.assign(microphone, { formats: ["audio/webm"], magnitude: 0, isHeld: false, refusal: "" });
    vi.stubGlobal("MediaRecorder", Recorder);
    vi.stubGlobal("AudioContext", Audio);
    vi.stubGlobal("navigator", { mediaDevices: { getUserMedia } });
    vi.spyOn(URL, "createObjectURL").mockReturnValue("blob:recording");
    vi.spyOn(URL, "revokeObjectURL").mockReturnValue();
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });
  return microphone;
}
