/*
 * Gives the game what the phone around it can do: its name, network, clipboard, album, pictures
 * and uploads. Calls that report through callbacks are turned into promises by `done`. Pictures
 * leave by `exportPicture`, either from the game's canvas right after a frame is drawn or from a
 * canvas made for cropping. Most failures reject, but an upload and a failed crop give a result
 * instead.
 */
import { clock, DESIGN, game } from "../../engine";
import { headSquare } from "../headSquare";
import type { Phone } from "../Platform";
import { done, type ExportOptions, type MiniGameApi, type MiniGameCanvas } from "./MiniGameApi";
import { openPicture } from "./pictures";

/** A failed upload has no HTTP status. */
const UPLOAD_FAILED = 100;

/** `canvas` is the one that the game is drawn on. */
export function phoneOf(api: MiniGameApi, canvas: MiniGameCanvas): Phone {
  return {
    get brand() {
      return api.getDeviceInfo().brand;
    },
    async terminalInfo() {
      const { brand, model, platform } = api.getDeviceInfo();
      // Blanks inside the parts are dropped, so that one blank parts brand and model: "Hua Wei"
      // and "P 60" give "HuaWei P60".
      return platform === "android" ? `${withoutBlanks(brand)} ${withoutBlanks(model)}` : model;
    },
    async networkType() {
      const { networkType } = await done<{ networkType: string }>((ends) => api.getNetworkType(ends));
      return networkType;
    },
    vibrate: () => api.vibrateLong({}),
    async copyText(data) {
      await done((ends) => api.setClipboardData({ data, ...ends }));
    },
    showToast: (title) => api.showToast({ title, icon: "none", duration: 2000 }),
    pickPicture: () => pickPicture(api),
    async captureScreen({ x, y, width, height }, size = { width, height }) {
      const pixels = canvas.height / DESIGN.height;
      return whenDrawn(() =>
        exportPicture(canvas, {
          x: x * pixels,
          y: (DESIGN.height - y - height) * pixels,
          width: width * pixels,
          height: height * pixels,
          destWidth: size.width,
          destHeight: size.height,
          fileType: "png",
        }),
      );
    },
    async saveToAlbum(filePath, doneText) {
      await done((ends) => api.saveImageToPhotosAlbum({ filePath, ...ends }));
      api.showToast({ title: doneText, icon: "success", duration: 3000 });
    },
    // Never rejects for a failed upload: the caller gets `UPLOAD_FAILED` in place of the status
    // and the error as text.
    uploadFile: (url, filePath, name) =>
      done<{ statusCode: number; data: string }>((ends) =>
        api.uploadFile({ url, filePath, name, ...ends }),
      ).then(
        ({ statusCode, data }) => [statusCode, data],
        (error) => [UPLOAD_FAILED, String(error)],
      ),
  };
}

/** The canvas holds its picture only until the frame that draws it has ended: even what awaits that comes too late. */
function whenDrawn<Result>(take: () => Promise<Result>) {
  return new Promise<Result>((resolve) => {
    const next = {
      tick() {
        // Leaves at the first tick, so that the picture is taken once and not with each later
        // frame.
        clock.leave("draw", next);
        // `take` has to be called within the tick, and must ask for the export before it awaits
        // anything.
        resolve(take());
      },
    };
    clock.join("draw", next);
    game.redraw();
  });
}

function withoutBlanks(text: string) {
  return text.replace(/\s/g, "");
}

async function exportPicture(canvas: MiniGameCanvas, options: ExportOptions) {
  const { tempFilePath } = await done<{ tempFilePath: string }>((ends) =>
    canvas.toTempFilePath({ ...options, ...ends }),
  );
  return tempFilePath;
}

async function pickPicture(api: MiniGameApi) {
  const { tempFiles } = await done<{ tempFiles: { tempFilePath: string }[] }>((ends) =>
    api.chooseMedia({ count: 1, mediaType: ["image"], ...ends }),
  );
  const path = tempFiles[0]?.tempFilePath;
  // Without a picked file the result is undefined. A picture that can't be opened or cropped is
  // given uncropped, while a failure of the choice itself goes to the caller.
  return path && cropToSquare(api, path).catch(() => path);
}

async function cropToSquare(api: MiniGameApi, path: string) {
  const image = await openPicture(api, path);
  const { left, top, square, side } = headSquare(image);
  // A canvas of its own, because setting the size of the game's canvas would clear it.
  const canvas = Object.assign(api.createCanvas(), { width: side, height: side });
  canvas.getContext("2d").drawImage(image, left, top, square, square, 0, 0, side, side);
  const size = { width: side, height: side, destWidth: side, destHeight: side };
  return exportPicture(canvas, { ...size, fileType: "jpg", quality: 0.8 });
}
