import type { SoundName } from "../../../generated/sounds";
import { bundleMgr } from "../../core/BundleMgr";
import { Component, layoutsHaveCome, music, sounds } from "../../engine";
import type { Cue } from "./voices";

/** Plays clips one over another, and one piece of music behind them. What a stop finds on its way never begins. */
export class Audio extends Component {
  private soundStops = 0;
  private musicStops = 0;
  private hasMusic = false;

  override onDisable() {
    this.stopSound();
    this.stopMusic();
  }

  playCue({ clip, delay = 0 }: Cue) {
    if (delay > 0) this.scheduleOnce(() => this.playSound(clip), delay);
    else this.playSound(clip);
  }

  async playSound(clip: SoundName, volume = 1) {
    const stops = this.soundStops;
    const address = await find(clip);
    if (address && stops === this.soundStops) sounds.play(address, volume);
  }

  /** The first time it has to be fetched, and is larger than any screen: on a slow line these would come much later. */
  async playMusic(clip: SoundName) {
    const stops = ++this.musicStops;
    if (!this.hasMusic) await layoutsHaveCome();
    if (stops !== this.musicStops) return;
    const address = await find(clip);
    this.hasMusic ||= !!address;
    if (address && stops === this.musicStops) music.play(address);
  }

  stopSound() {
    this.soundStops++;
    this.unscheduleAll();
    sounds.stopAll();
  }

  stopMusic() {
    this.musicStops++;
    music.stop();
  }
}

/** The bundle tells in the log what it cannot find. */
const find = (clip: SoundName) => bundleMgr.loadAudioClip(clip).catch(() => undefined);
