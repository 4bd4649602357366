/*
 * Opens the platform's audio context, where it has one, and decodes clips read from the game's
 * folder.
 */
import { done, type MiniGameApi } from "./MiniGameApi";

export function openSound(api: MiniGameApi, touched: () => void): AudioContext | undefined {
  if (!api.createWebAudioContext) return undefined;
  // A touch or the end of an interruption is the chance to wake the sound.
  api.onTouchEnd(touched);
  api.onAudioInterruptionEnd(touched);
  return api.createWebAudioContext();
}

/** By its path in the game's folder. */
export async function openClip(api: MiniGameApi, filePath: string, context: AudioContext) {
  const files = api.getFileSystemManager();
  const { data } = await done<{ data: ArrayBuffer }>((ends) => files.readFile({ filePath, ...ends }));
  return new Promise<AudioBuffer>((success, fail) => context.decodeAudioData(data, success, fail));
}
