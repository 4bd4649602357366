import {
  type Container,
  type Effect,
  ExtensionType,
  extensions,
  type Instruction,
  type InstructionSet,
  type WebGLRenderer,
} from "pixi.js";
import { type Box, overlap } from "../space";
import { sharpness } from "./sharpness";

interface ClipInstruction extends Instruction {
  /** Nothing at the end of the innermost clip. */
  clip?: Clip;
}

/** Cuts off all that would be drawn outside of an upright box. Unlike other masks it needs no drawing itself. */
export class Clip implements Effect {
  readonly pipe = "clip";
  readonly priority = 0;

  /** The box in the visible area. */
  constructor(readonly box: () => Box) {}

  destroy(): void {}
}

class ClipPipe {
  static readonly extension = { type: ExtensionType.WebGLPipes, name: "clip" };

  /** Of clips within clips, the innermost last. */
  readonly #boxes: Box[] = [];

  constructor(private readonly renderer: WebGLRenderer) {}

  push(clip: Clip, _: Container, instructions: InstructionSet): void {
    this.#add(instructions, clip);
  }

  pop(_clip: Clip, _container: Container, instructions: InstructionSet): void {
    this.#add(instructions);
  }

  execute({ clip }: ClipInstruction): void {
    const outer = this.#boxes.at(-1);
    if (!clip) this.#boxes.pop();
    else this.#boxes.push(outer ? overlap(outer, clip.box()) : clip.box());
    this.#apply(this.#boxes.at(-1));
  }

  destroy(): void {}

  #add(instructions: InstructionSet, clip?: Clip): void {
    this.renderer.renderPipes.batch.break(instructions);
    const instruction: ClipInstruction = { renderPipeId: "clip", canBundle: false, clip };
    instructions.add(instruction);
  }

  /** WebGL counts from the lower left corner, as we do. */
  #apply(box: Box | undefined): void {
    const { gl } = this.renderer;
    gl.disable(gl.SCISSOR_TEST);
    if (!box) return;
    const pixel = (place: number) => Math.round(place * sharpness.pixels);
    const left = pixel(box.x);
    const bottom = pixel(box.y);
    gl.enable(gl.SCISSOR_TEST);
    gl.scissor(left, bottom, pixel(box.x + box.width) - left, pixel(box.y + box.height) - bottom);
  }
}

extensions.add(ClipPipe);
