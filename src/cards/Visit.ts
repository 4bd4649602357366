const ANYWHERE = 0;

/**
 * The player's stay at a place that has news of its own, such as a friends' room. They concern him from when he asks to
 * go there until he leaves, however late they come.
 */
export class Visit {
  /** As long as nothing was heard of any of them, all to which he has asked to go: the server may let him in at the first. */
  private places: readonly number[] = [ANYWHERE];
  private isThere = false;

  /** Without a number, wherever he is led. */
  begin(place = ANYWHERE) {
    this.places = [...this.places.filter((asked) => asked !== ANYWHERE), place];
  }

  end() {
    this.places = [];
    this.isThere = false;
  }

  /** Whether he has asked to go to a certain place, and heard nothing of it yet. */
  get isOnTheWay(): boolean {
    return this.places.length > 0 && !this.places.includes(ANYWHERE);
  }

  /**
   * Whether news of a place concern the player. Whoever is there may be led on to the next. Nobody is led from elsewhere
   * to a place where he has no seat: for that he has to have asked for it.
   */
  hears(place: number, hasSeat = false): boolean {
    const isLed = this.places.includes(ANYWHERE) && (hasSeat || this.isThere);
    if (!isLed && !this.places.includes(place)) return false;
    this.places = [ANYWHERE];
    this.isThere = true;
    return true;
  }
}
