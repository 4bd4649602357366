import { Component, Sprite } from "../../src/engine";

/** A picture whose address does not say that it is one. */
const REMOTE = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="60">
    <rect width="120" height="60" rx="12" fill="#1D6FB8"/><circle cx="60" cy="30" r="20" fill="#FFE994"/>
  </svg>`,
)}`;

/** Every control and every kind of picture and text on one page, to be looked at after a change. */
export class Gallery extends Component {
  override onLoad(): void {
    this.part("display/remote", Sprite).setRemote(REMOTE);
  }
}
