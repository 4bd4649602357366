import type { EditBox } from "../../engine/controls/EditBox";
import type { Device } from "../../engine/device";
import { inTime } from "../../engine/inTime";
import type { Image } from "../../engine/textures/LateSource";
import { KeyboardField } from "./KeyboardField";
import type { MiniGameApi, MiniGameCanvas } from "./MiniGameApi";
import { packagesOf } from "./packages";
import { openPicture } from "./pictures";
import { openClip, openSound } from "./sound";
import { hearTouches } from "./touches";

/** `canvas` is the one that shows, and always fills the screen. */
export function miniGameDevice(api: MiniGameApi, canvas: MiniGameCanvas): Device {
  const loadPackage = packagesOf(api);
  let writing: EditBox | undefined;
  /** Where in the window something lies that is touched so far down. */
  let placeOf = (down: number) => down;

  const loadPicture = async (url: string) => {
    if (!isOnWeb(url)) await loadPackage(url);
    // Whatever the platform draws or gives the graphics card is an image to it.
    return (await inTime(openPicture(api, url))) as unknown as Image;
  };

  return {
    get window() {
      const { windowWidth, windowHeight } = api.getWindowInfo();
      return { width: windowWidth, height: windowHeight };
    },
    get pixelRatio() {
      return api.getWindowInfo().pixelRatio;
    },
    get screen() {
      const { screenWidth, screenHeight, pixelRatio } = api.getWindowInfo();
      return { width: screenWidth * pixelRatio, height: screenHeight * pixelRatio };
    },
    /** Of the menu's button nothing is known in the first moments. */
    get corner() {
      const { left, bottom } = api.getMenuButtonBoundingClientRect();
      const { windowWidth } = api.getWindowInfo();
      return left > 0 ? { width: windowWidth - left, height: placeOf(bottom) - placeOf(0) } : NONE;
    },
    /** The platform itself turns the game. */
    isHandheld: false,
    background: "#1e0b06",

    openCanvas: () => canvas as unknown as HTMLCanvasElement,
    /** The canvas has no bars: a screen nearer to a square than layouts can be stretches the game. */
    place({ top, height }) {
      const { windowHeight } = api.getWindowInfo();
      placeOf = (down) => top + (down * height) / windowHeight;
    },
    unveil: () => {},
    watch(heard) {
      const resized = () => heard("resized");
      // By now the platform knows where its button is.
      const shown = () => {
        heard("resized");
        heard("shown");
      };
      const hidden = () => heard("hidden");
      api.onWindowResize(resized);
      api.onShow(shown);
      api.onHide(hidden);
      return () => {
        api.offWindowResize(resized);
        api.offShow(shown);
        api.offHide(hidden);
      };
    },
    hearPointers(pointers) {
      hearTouches(api, {
        ...pointers,
        down(x, y, id) {
          writing?.blur();
          pointers.down(x, placeOf(y), id);
        },
        move: (x, y, id) => pointers.move(x, placeOf(y), id),
      });
    },

    now: () => Date.now(),
    onFrame: (draw) => requestAnimationFrame(draw),

    loadPicture,
    /** The platform decodes all pictures beside the game. */
    loadLargePicture: async (url) => ({ image: await loadPicture(url) }),

    openSound: (touched) => openSound(api, touched),
    async loadClip(path, context) {
      await loadPackage(path);
      return openClip(api, path, context);
    },

    openField(box) {
      writing = box;
      return new KeyboardField(api, box);
    },

    end: () => api.exitMiniProgram({}),
    restart: () => api.restartMiniProgram({}),
  };
}

const NONE = { width: 0, height: 0 };
const isOnWeb = (url: string) => /^https?:/.test(url);
