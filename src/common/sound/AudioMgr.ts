/*
 * Turns requests for sounds and music into calls on one `Audio` component, if the player's
 * switches and the visibility of the game allow it. `init` fetches the bundle, puts the component
 * on a persistent node and hooks up the button click; before that, and after `clear`, requests
 * have no effect. Sounds pass through `play` and music through `playGameMusic`, and each asks its
 * own getter first. The settings record is shared by reference with callers and reaches storage
 * only through `saveSettingData`.
 */
import type { SoundName } from "../../../generated/sounds";
import { bundleMgr } from "../../core/BundleMgr";
import { kl } from "../../core/kl";
import { type Bundle, Button, Node, scenes } from "../../engine";
import { EGender } from "../../wire/accounts";
import { thrownProps } from "../game/thrownProps";
import { Audio } from "./Audio";
import { loadSettings, type SettingData, saveSettings } from "./SettingData";
import { beatCue, type Cue, doubleCue, lastCardsCue, passCue, playCues, type VoicedPlay } from "./voices";

const MUSIC = "backMusic/taboroom_bgm_1";
/**
 * Only the first two places have a clip: `playRanking(3)` finds none and stays silent.
 */
const RANKINGS: Partial<Record<number, SoundName>> = { 1: "gd_ranking_1", 2: "gd_ranking_2" };

/** All that is heard, as far as the player wants to hear it, and the record of what he wants. */
export class AudioMgr {
  /**
   * These fields hold arrow functions bound to this manager, so they can be handed on bare, as
   * `init` does with `playBtnClick`.
   */
  readonly playDealPoker = this.effect("gd_fapai");
  readonly playLevelCard = this.effect("gd_level_card");
  readonly playJieFeng = this.effect("gd_jiefeng");
  readonly playOverGoldSound = this.effect("gd_money_run");
  readonly playGoldRainMusic = this.effect("gold_drop");
  readonly playBankruptEffect = this.effect("daoguang");
  readonly playBankruptStampEffect = this.effect("gd_gaizhang");
  readonly playUpGradeEffect = this.effect("levelup");
  readonly playUpGradeEffect2 = this.effect("jinqi");
  readonly playTwoUpFireworkEffect = this.effect("twoUp");
  readonly playHandClapEffect = this.effect("handClap");
  readonly playBtnClick = this.effect("button_click");

  /** Silent until the sounds are there. */
  private audio: Audio | undefined;
  private bundle: Bundle | undefined;
  /**
   * Read on first need. `clear` leaves it alone, but `init` reads it anew, so changes that were
   * not saved are lost there.
   */
  private settings: SettingData | undefined;

  async init() {
    // Drops the node and bundle of an earlier `init`, so that a repeated call does not leave two.
    this.clear();
    const bundle = await bundleMgr.getAudioBundle();
    // Another `init` may have finished during the wait; its component then stays, and no second
    // node is made.
    if (!bundle || this.audio) return;
    this.bundle = bundle;
    const node = new Node("audio");
    this.audio = node.add(Audio);
    scenes.addPersistent(node);
    this.settings = loadSettings();
    Button.onTap = this.playBtnClick;
    console.info(`tabo-h5 : AudioMgr 载入预制资源成功 ${JSON.stringify(this.settings)}`);
  }

  clear() {
    this.audio?.node.destroy();
    this.audio = undefined;
    if (this.bundle) bundleMgr.removeBundle(this.bundle);
    this.bundle = undefined;
  }

  get canPlaySound() {
    return this.canPlay && this.getSettingData().isSoundOpen;
  }
  get canPlayMusic() {
    return this.canPlay && this.getSettingData().isMusicOpen;
  }

  /** A scene may still come when the player has put his phone away. */
  private get canPlay() {
    return !!this.audio && !kl.NET.hide;
  }

  /** The record itself, no copy: `saveSettingData` stores what is changed in it. */
  getSettingData(): SettingData {
    // Works without `init`, so screens can read and change settings while there is no sound.
    this.settings ??= loadSettings();
    return this.settings;
  }

  saveSettingData(settings: SettingData) {
    // The object passed in becomes the shared record, and later switch changes are written into
    // it.
    this.settings = settings;
    saveSettings(settings);
  }

  /** Lasts until the record is saved. */
  onSoundOpen(on: boolean) {
    this.getSettingData().isSoundOpen = on;
  }
  onMusicOpen(on: boolean) {
    this.getSettingData().isMusicOpen = on;
    // Unlike the sound switch, this one acts on music at once: off stops it, on starts it.
    this.resumeMusic();
  }

  playHallMusic() {
    this.playGameMusic();
  }
  playGameMusic() {
    if (this.canPlayMusic) this.audio?.playMusic(MUSIC);
  }
  /** From its beginning. */
  resumeMusic() {
    // A call while the game is hidden or music is off therefore stops what is playing.
    if (this.canPlayMusic) this.playGameMusic();
    else this.stopMusic();
  }
  stopMusic() {
    this.audio?.stopMusic();
  }
  stopSound() {
    this.audio?.stopSound();
  }
  /** After a phone call, say; the music waits for its next start. */
  restAudioSource() {
    this.stopSound();
    this.stopMusic();
  }

  outPoker(play: VoicedPlay) {
    // The effect comes before the voice, but may wait longer: a five-card bomb gives `tabo_bomb`
    // with a delay of 0.5 and a voice without one.
    this.play(...playCues(play, kl.DATACENTER.GAME_DATA));
  }
  playPass(gender: number = EGender.eMale, afterOwnPlay = false) {
    this.play(passCue(gender, afterOwnPlay));
  }
  playThanYou(gender: number = EGender.eMale) {
    this.play(beatCue(gender));
  }
  playBaodan(cardsLeft: number, gender: number = EGender.eMale) {
    // With 11 cards left there is no cue and `play` skips it; with 10 the warning comes after a
    // second.
    this.play(lastCardsCue(cardsLeft, gender));
  }
  playDouble(gender: number = EGender.eMale) {
    this.play(doubleCue(gender, true));
  }
  playNoDouble(gender: number = EGender.eMale) {
    this.play(doubleCue(gender, false));
  }

  playGameWin(isWin: boolean) {
    this.play({ clip: isWin ? "win" : "lose" });
  }
  playNewGameWin(isWin = true) {
    this.play({ clip: isWin ? "win_new" : "lose_new" });
  }
  playRanking(place: number) {
    const clip = RANKINGS[place];
    this.play(clip && { clip });
  }
  playAniEffectInteractive(fid: number) {
    const clip = thrownProps[fid]?.sound;
    // An unknown `fid`, or a prop without a sound, gives undefined, which `play` passes over.
    this.play(clip && { clip });
  }

  private effect(clip: SoundName) {
    return () => this.play({ clip });
  }

  private play(...cues: (Cue | undefined)[]) {
    // One check covers all cues of a call, so a play's effect and voice are let through or dropped
    // together.
    if (!this.canPlaySound) return;
    for (const cue of cues) if (cue) this.audio?.playCue(cue);
  }
}
