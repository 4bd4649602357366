const ANYWHERE = 0;

/**
 * The player's stay at a place that has news of its own, such as a friends' room. They concern him from when he asks to
 * go there until he leaves, however late they come.
 */
export class Visit {
  private place: number | undefined = ANYWHERE;

  /** Without a number, wherever he is led. */
  begin(place = ANYWHERE) {
    this.place = place;
  }

  end() {
    this.place = undefined;
  }

  /** Whether he has asked to go to a certain place, and heard nothing of it yet. */
  get isOnTheWay(): boolean {
    return !!this.place;
  }

  /** Whether news of a place concern the player. Whoever is there may be led on to the next. */
  hears(place: number): boolean {
    const isHere = this.place === ANYWHERE || this.place === place;
    if (isHere) this.place = ANYWHERE;
    return isHere;
  }
}
