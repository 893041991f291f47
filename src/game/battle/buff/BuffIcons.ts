interface BuffIcon {
  rounds: number;
  count: number;
}

/** A buff with this many rounds lasts for the whole battle. */
export const ENDLESS_ROUNDS = 99;

/** The buffs that a bar shows, by type, in the order in which they have come. */
export class BuffIcons extends Map<number, BuffIcon> {
  add(type: number, rounds: number): void {
    this.set(type, { rounds: Math.max(rounds, this.get(type)?.rounds ?? 0), count: 1 });
  }

  /** Updates the count of a buff that is shown. At 0 its icon disappears. */
  countTo(type: number, count: number, rounds = 0): void {
    const icon = this.get(type);
    if (!icon) return;
    if (count <= 0) this.delete(type);
    else this.set(type, { rounds: Math.max(rounds, icon.rounds), count });
  }

  /**
   * Called when the role's turn is over. An icon disappears after its last round, but the buff itself only ends when the report says so.
   */
  passRound(): void {
    for (const [type, icon] of this) if (icon.rounds < ENDLESS_ROUNDS && --icon.rounds <= 0) this.delete(type);
  }
}
