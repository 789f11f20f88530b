export interface MicrophoneRecording {
  stream: MediaStream;
  /** Ends the recording and hands it over. */
  stop(): void;
  /** Ends the recording and throws it away. */
  drop(): void;
}

const formats = ["audio/webm", "audio/ogg"];

/** Records what the microphone hears. */
export async function recordMicrophone(onStopped: (recording: Blob) => void): Promise<MicrophoneRecording> {
  const type = formats.find((format) => MediaRecorder.isTypeSupported(format));
  if (!type) throw new Error("No compatible audio format supported in this browser");
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const release = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  try {
    const recorder = new MediaRecorder(stream, { mimeType: type });
    const pieces: Blob[] = [];
    recorder.ondataavailable = ({ data }) => void (data.size > 0 && pieces.push(data));
    recorder.onstop = () => onStopped(new Blob(pieces, { type }));
    recorder.start();
    const stop = () => {
      if (recorder.state === "recording") recorder.stop();
      release();
    };
    const drop = () => {
      recorder.onstop = null;
      stop();
    };
    return { stream, stop, drop };
  } catch (error) {
    release();
    throw error;
  }
}
