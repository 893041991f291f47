interface BuffIcon {
  rounds: number;
  count: number;
}

/** From here on a buff lasts as long as the battle. */
export const ENDLESS_ROUNDS = 99;

/** The buffs that a bar shows, by type, in the order in which they have come. */
export class BuffIcons extends Map<number, BuffIcon> {
  add(type: number, rounds: number): void {
    this.set(type, { rounds: Math.max(rounds, this.get(type)?.rounds ?? 0), count: 1 });
  }

  /** Updates the count of a buff that is shown; at 0 its icon goes. */
  countTo(type: number, count: number, rounds = 0): void {
    const icon = this.get(type);
    if (!icon) return;
    if (count <= 0) this.delete(type);
    else this.set(type, { rounds: Math.max(rounds, icon.rounds), count });
  }

  /** The role's turn is over. The icon goes with the last round; the buff itself goes when the report says so. */
  passRound(): void {
    for (const [type, icon] of this) if (icon.rounds < ENDLESS_ROUNDS && --icon.rounds <= 0) this.delete(type);
  }
}
