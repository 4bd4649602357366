/*
 * Fills the update notice: the version comes from the configuration on load, the news from the
 * data passed to `updateUI`, which the base class handles first.
 */
import { LoginPopDialogComponent, type Occasion } from "../common/offers/LoginPopDialogComponent";
import { kl } from "../core/kl";
import { Label, RichText } from "../engine";

interface News extends Occasion {
  news: string;
}

/** Tells once what a new version brings. */
export class VersionUpdate extends LoginPopDialogComponent {
  protected override readonly popUp = "new_version";

  override onLoad() {
    this.part("body/version", Label).text = `v${kl.CONFIG.GAME_VERSION}`;
  }

  override updateUI(data: News) {
    super.updateUI(data);
    this.part("body/scroll/view/content/text", RichText).text = data.news;
  }
}
