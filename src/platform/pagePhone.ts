/*
 * Gives a page the functions of a phone as far as it can. Copying and picking a picture work
 * through elements that stand in the document for a moment, while the others give a fixed answer,
 * do nothing, write to the console or throw.
 */
import { headSquare } from "./headSquare";
import type { Phone } from "./Platform";

/** A page may neither shake the device nor reach its album. */
export const pagePhone: Phone = {
  brand: "",
  terminalInfo: async () => "",
  networkType: async () => "4g",
  vibrate: () => {},
  copyText,
  showToast: (text) => console.info("KLCore : toast", text),
  pickPicture,
  captureScreen: notInPages,
  saveToAlbum: notInPages,
  uploadFile: notInPages,
};

async function notInPages(): Promise<never> {
  throw new Error("A page cannot do this");
}

/** The old way, for the new one is closed to pages over plain http. */
async function copyText(text: string) {
  const area = document.createElement("textarea");
  area.value = text;
  area.readOnly = true;
  // Text that isn't displayed cannot be selected, so the area stands beyond the left edge instead
  // of being hidden.
  area.style.cssText = "position: fixed; left: -9999px";
  document.body.append(area);
  area.select();
  // A refusal shows as false rather than as an error, so it is kept until the area is removed and
  // thrown after that.
  const done = document.execCommand("copy");
  area.remove();
  if (!done) throw new Error("The page may not copy");
}

/**
 * Gives undefined if no file was picked. Only whether crop is zero matters here: zero returns the
 * file's own bytes, anything else a square drawn anew. A file that cannot be decoded as an image
 * fails in both cases.
 */
async function pickPicture(_: number, crop: number) {
  const file = await pickFile("image/*");
  if (!file) return undefined;
  const image = await createImageBitmap(file);
  const picture = crop ? await squareOf(image) : file;
  image.close();
  return new Uint8Array(await picture.arrayBuffer());
}

async function squareOf(image: ImageBitmap): Promise<Blob> {
  const { left, top, square, side } = headSquare(image);
  const canvas = Object.assign(document.createElement("canvas"), { width: side, height: side });
  // Scales the square chosen by headSquare to the canvas, whose sides are both side pixels long.
  // As toBlob is told no type, the result is a PNG.
  canvas.getContext("2d")!.drawImage(image, left, top, square, square, 0, 0, side, side);
  return new Promise((done, fail) =>
    canvas.toBlob((blob) => (blob ? done(blob) : fail(new Error("no blob")))),
  );
}

function pickFile(accept: string) {
  return new Promise<File | undefined>((resolve) => {
    const input = document.createElement("input");
    Object.assign(input, { type: "file", accept, hidden: true });
    // Runs for a choice and for a cancelled one, so the input is removed either way. Without a
    // file the promise gives undefined.
    const end = () => {
      input.remove();
      resolve(input.files?.[0]);
    };
    input.addEventListener("change", end);
    input.addEventListener("cancel", end);
    document.body.append(input);
    input.click();
  });
}
