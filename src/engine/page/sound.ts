/*
 * Opens the page's audio context and turns fetched clips into buffers for it.
 */
import { fetchFile } from "./fetchFile";

/** What browsers take for the player's consent. */
const CONSENTS = ["mousedown", "pointerup", "touchend", "keydown"] as const;

export function openSound(touched: () => void): AudioContext | undefined {
  if (typeof AudioContext === "undefined") return undefined;
  // Capturing hears a gesture even when a handler further down stops it. The listeners stay, so
  // `touched` must bear repeated calls.
  for (const consent of CONSENTS) document.addEventListener(consent, touched, true);
  return new AudioContext();
}

export async function loadClip(url: string, context: AudioContext): Promise<AudioBuffer> {
  const file = await fetchFile(url, "audio/mpeg");
  return context.decodeAudioData(await file.arrayBuffer());
}
