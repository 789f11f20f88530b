/** The mean magnitude, of at most 255, below which a stream counts as silent. */
const thresholds = new Map([
  ["low", 15],
  ["medium", 8],
  ["high", 3],
]);
const mediumThreshold = 8;
const longestSilenceMs = 1000;

/** Calls `onSilence` when nothing was heard for a second. Returns the function that ends the watch. */
export function watchSilence(stream: MediaStream, sensitivity: string, onSilence: () => void): () => void {
  const threshold = thresholds.get(sensitivity) ?? mediumThreshold;
  const audio = new AudioContext();
  const analyser = audio.createAnalyser();
  analyser.fftSize = 256;
  audio.createMediaStreamSource(stream).connect(analyser);
  const magnitudes = new Uint8Array(analyser.frequencyBinCount);
  let timer: number | undefined;
  let frame = 0;

  function listen() {
    analyser.getByteFrequencyData(magnitudes);
    const mean = magnitudes.reduce((sum, magnitude) => sum + magnitude, 0) / magnitudes.length;
    if (mean < threshold) timer ??= window.setTimeout(onSilence, longestSilenceMs);
    else {
      window.clearTimeout(timer);
      timer = undefined;
    }
    frame = requestAnimationFrame(listen);
  }
  listen();

  return () => {
    cancelAnimationFrame(frame);
    window.clearTimeout(timer);
    void audio.close();
  };
}
