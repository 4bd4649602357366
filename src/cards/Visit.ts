const ANYWHERE = 0;

/**
 * The player's stay at a place that has news of its own, such as a friends' room. They concern him from when he asks to
 * go there until he leaves, however late they come.
 */
export class Visit {
  /** As long as nothing was heard of any of them, all to which he has asked to go: the server may let him in at the first. */
  private places: readonly number[] = [ANYWHERE];

  /** Without a number, wherever he is led. */
  begin(place = ANYWHERE) {
    this.places = place !== ANYWHERE && this.isOnTheWay ? [...this.places, place] : [place];
  }

  end() {
    this.places = [];
  }

  /** Whether he has asked to go to a certain place, and heard nothing of it yet. */
  get isOnTheWay(): boolean {
    return this.places.some((place) => place !== ANYWHERE);
  }

  /** Whether news of a place concern the player. Whoever is there may be led on to the next. */
  hears(place: number): boolean {
    const isHere = this.places.includes(ANYWHERE) || this.places.includes(place);
    if (isHere) this.places = [ANYWHERE];
    return isHere;
  }
}
