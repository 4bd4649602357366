import { inTime } from "../inTime";

/** What browsers take for the player's consent. */
const CONSENTS = ["mousedown", "pointerup", "touchend", "keydown"] as const;

export function openSound(touched: () => void): AudioContext | undefined {
  if (typeof AudioContext === "undefined") return undefined;
  for (const consent of CONSENTS) document.addEventListener(consent, touched, true);
  return new AudioContext();
}

export async function loadClip(url: string, context: AudioContext): Promise<AudioBuffer> {
  const answer = await inTime(fetch(url));
  if (!answer.ok) throw new Error(`The server answers ${answer.status}`);
  return context.decodeAudioData(await inTime(answer.arrayBuffer()));
}
