import { create } from "@bufbuild/protobuf";
import { GameOverData } from "../../cards/GameOverData";
import { GameMgr } from "../../common/game/GameMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { idle } from "../../core/idle";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopComponent } from "../../core/popups/PopComponent";
import { Boxes, Label, Node, stopTweens, tween } from "../../engine";
import { GuandanGameOverMsgSchema, type GuandanPlayCard } from "../../wire/messages";
import { MyPlayer } from "../hand/MyPlayer";
import { GuideStep, nextStep, SCENES, type Scene, WAITING } from "./guideSteps";
import { HollowMask } from "./HollowMask";
import { placeGuide } from "./placeGuide";

const { game_over, settle_card } = EventDefs.Guandan;

/** After a play of the others, and at the end. */
const PAUSE_SECONDS = 0.5;
const FADE_SECONDS = 0.16;
/** How long the cards take to their new places on a screen of another shape; then the fire around them follows. */
const SLIDE_SECONDS = 0.2;
/** The word that others are to play fades in so slowly that it is only seen when they take their time. */
const WAITING_SECONDS = 0.8;

/** Leads a new player through his first consecutive bombs. Each step leaves him one thing to do. */
export class GuideManager extends PopComponent {
  /** While the others play, it is hidden and waits. */
  override keepsTimeWhenHidden = true;
  gamePlayer!: MyPlayer;
  currentStep: GuideStep = GuideStep.NONE;
  private scene: Scene = {};

  override onLoad() {
    for (const shield of this.at("shields").children) shield.on("touchStart", this.onGlobalTouch, this);
    const finger = this.at("finger/hand");
    idle(finger, tween(finger).by(0.4, { x: 10, y: -14 }).by(0.4, { x: -10, y: 14 }).forever());
    this.node.active = false;
    this.node.on("resized", () => this.scheduleOnce(() => this.select(), SLIDE_SECONDS), this);
  }

  override onEnable() {
    listen(this, { [settle_card]: () => this.onGuandanSettleCard() });
  }

  override update() {
    if (this.scene.button === "play" && !this.gamePlayer.isChoosing) this.show(WAITING);
    placeGuide(this);
  }

  get hollowMask() {
    return this.part("HollowMask", HollowMask);
  }
  get guideTextLabel() {
    return this.part("teacher/bubble/txt", Label);
  }
  get playTipLabel() {
    return this.part("playTip/txt", Label);
  }

  /** What the player has to tap. */
  get waitingButtonNode(): Node | undefined {
    const { gamePlayer, scene } = this;
    if (scene.button === "sort") return gamePlayer.findBtnSortCardNode();
    return scene.button && gamePlayer.findBtnPlayCardNode();
  }
  /** What the step is about. */
  get cards() {
    return this.scene.cards?.(this.gamePlayer) ?? [];
  }

  updateUI({ gameController }: { gameController: Node }) {
    this.gamePlayer = gameController.get(MyPlayer)!;
    this.hollowMask.back = gameController.addChild(new Node("guide_back"), 0).add(Boxes);
  }

  /** Begins, or goes on, as soon as it is the player's turn. */
  startGuide() {
    if (this.gamePlayer.isChoosing) this.goToStep(nextStep(this.gamePlayer));
  }

  /** The hand lies anew. */
  onGuandanSettleCard() {
    const isSorted = this.currentStep === GuideStep.STEP1_SYSTEM_SORT;
    this.goToStep(isSorted ? GuideStep.STEP2_TRIPLE_BOMB : this.currentStep);
  }

  onPlayCard({ playUserId, playUserRanking, nextPlayUseId }: GuandanPlayCard) {
    const { USER_DATA } = kl.DATACENTER;
    const isNext = USER_DATA.isMyUserId(nextPlayUseId);
    this.node.active = isNext;
    if (isNext) this.pause();
    else if (USER_DATA.isMyUserId(playUserId) && playUserRanking > 0) this.endGuide();
  }

  clickLeave() {
    GameMgr.instance.onClickBtnExitGame();
  }

  /** Lets the player see what was played, and already keeps his fingers from it. */
  private pause() {
    this.scene = {};
    this.hollowMask.clearHollow();
    stopTweens(this.node);
    this.node.opacity = 0;
    this.scheduleOnce(() => this.startGuide(), PAUSE_SECONDS);
  }

  private goToStep(step: GuideStep) {
    const scene = SCENES[step];
    if (!scene) return;
    this.currentStep = step;
    this.show(scene);
    this.select();
  }

  /** The player needs to do no more than to play them. */
  private select() {
    if (this.scene.button === "play") this.gamePlayer.selectCard(this.cards);
  }

  private show(scene: Scene) {
    const { says = "", tip = "", button } = scene;
    const isSeen = this.node.active && this.node.opacity > 0;
    if (scene === WAITING) this.appear(WAITING_SECONDS);
    else if (!isSeen) this.appear(FADE_SECONDS);
    this.scene = scene;
    this.guideTextLabel.text = says;
    this.playTipLabel.text = tip;
    this.at("teacher").active = !!says;
    this.at("playTip").active = !!tip;
    this.at("bottom/tip_btn_sort").active = button === "sort";
    this.at("seqbomb_select").active = !!tip && !button;
    this.at("finger").active = !!button;
    this.light(scene);
    placeGuide(this);
  }

  private appear(seconds: number) {
    stopTweens(this.node);
    Object.assign(this.node, { active: true, opacity: 0 });
    tween(this.node).to(seconds, { opacity: 255 }, { ease: "quadIn" }).start();
  }

  private light(scene: Scene) {
    if (scene === WAITING) return this.hollowMask.showFullMask();
    const cards = scene.button === "play" ? this.cards : this.gamePlayer.findAllCardNodes();
    this.hollowMask.showHollow([...cards.map(({ node }) => node), this.waitingButtonNode]);
  }

  private onGlobalTouch() {
    if (this.currentStep === GuideStep.STEP2_TRIPLE_BOMB) this.goToStep(GuideStep.STEP3_PAIR_7);
  }

  /** The lesson is won without the server's word, since nothing was at stake. */
  private endGuide() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const { userDatas = [] } = GAME_DATA.startData ?? {};
    this.currentStep = GuideStep.COMPLETE;
    USER_DATA.isFirstSeqBomb = false;
    const over = create(GuandanGameOverMsgSchema, {
      playId: GAME_DATA.gamePlayID,
      win1UserId: USER_DATA.userID,
      win2Ranking: 3,
      players: userDatas.map(({ userId, isMe }) => ({ userId, ranking: Number(isMe) })),
    });
    this.scheduleOnce(() => {
      EventMgr.emit(game_over, new GameOverData(over));
      this.node.destroy();
    }, PAUSE_SECONDS);
  }
}
