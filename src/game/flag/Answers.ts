/**
 * Records what a flag has asked about the player's items while it was computed ("are there 50 of item 301?"), with the answers. If one of
 * the answers changes, the flag is out of date.
 */
export class Answers {
  /** The instance that records the questions now. */
  private static listening?: Answers;

  /** Item type → amount → whether the player held so much. */
  private readonly given = new Map<number, Map<number, boolean>>();

  /** Called where such a question is answered. */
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

  /** Whether the answer to any question has changed. */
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
