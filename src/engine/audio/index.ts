import { Music } from "./Music";
import { Sounds } from "./Sounds";
import { Speaker } from "./Speaker";

const speaker = new Speaker();

/** Clips go by the addresses that `bundle.clip` gives. */
export const sounds = new Sounds(speaker);
export const music = new Music(speaker);

/** Fetches a clip, so that it sounds without delay. */
export async function loadClip(address: string): Promise<void> {
  await speaker.load(address);
}
