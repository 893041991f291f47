/**
 * What a flag has asked of the player's holdings while it was computed ("are there 50 of item 301?"), with the answers. Once one of
 * them would be another, the flag is out of date.
 */
export class Answers {
  /** The instance whose questions are being recorded. */
  private static listening?: Answers;

  /** Item type → amount → whether the player held so much. */
  private readonly given = new Map<number, Map<number, boolean>>();

  /** Call where such a question is answered. */
  static note(itemType: number, amount: number, enough: boolean): void {
    Answers.listening?.keep(itemType, amount, enough);
  }

  /** Records all questions that are asked while `run` runs. */
  during(run: () => void): void {
    const before = Answers.listening;
    Answers.listening = this;
    try {
      run();
    } finally {
      Answers.listening = before;
    }
  }

  /** Whether some question has another answer now. */
  areOutdated(heldOf: (itemType: number) => number): boolean {
    for (const [itemType, answers] of this.given) {
      const held = heldOf(itemType);
      for (const [amount, enough] of answers) if (held >= amount !== enough) return true;
    }
    return false;
  }

  clear(): void {
    this.given.clear();
  }

  private keep(itemType: number, amount: number, enough: boolean): void {
    const answers = this.given.get(itemType);
    if (answers) answers.set(amount, enough);
    else this.given.set(itemType, new Map([[amount, enough]]));
  }
}
