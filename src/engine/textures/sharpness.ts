/** What is painted in just the pixels that the screen has for it. */
interface Sharp {
  sharpen(): void;
}

/** How many of the screen's pixels make a design pixel. */
class Sharpness {
  readonly members = new Set<Sharp>();
  #pixels = 1;

  get pixels(): number {
    return this.#pixels;
  }

  set pixels(pixels: number) {
    if (pixels === this.#pixels) return;
    this.#pixels = pixels;
    for (const member of this.members) member.sharpen();
  }
}

export const sharpness = new Sharpness();
