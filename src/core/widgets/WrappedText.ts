import { Component, RichText } from "../../engine";

const MARGIN = 5;

/** Stands on a scroll view, and keeps the lines of its text "lab" as long as it is wide. */
export class WrappedText extends Component {
  override onLoad() {
    this.at("view").on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    this.part("view/content/lab", RichText).maxWidth = this.at("view").width - MARGIN;
  }
}
