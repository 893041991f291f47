export interface CascadeRules {
  /** The best grade that can be made; grades begin at 1. */
  readonly top: number;
  /** How many of one grade make one of the next. */
  readonly perStep: number;
  readonly gold: number;
  /** The gold that one step from this grade to the next costs. Undefined if there is no such step. */
  costOf(grade: number): number | undefined;
}

export interface Cascade {
  /** The grades of what will be there afterwards and was not there before, the lowest first. */
  readonly made: number[];
  /** How many steps were taken from each grade. */
  readonly steps: Map<number, number>;
  readonly spent: number;
  /** Whether more could be made with more gold. */
  readonly isGoldShort: boolean;
}

/** What compounding everything would bring, from the lowest grade upwards: what one step makes takes part in the next. */
export function cascade(grades: readonly number[], { top, perStep, gold, costOf }: CascadeRules): Cascade {
  const held = (grade: number) => grades.filter((one) => one === grade).length;
  const made: number[] = [];
  const steps = new Map<number, number>();
  let spent = 0;
  let isGoldShort = false;
  for (let grade = 1, arrived = 0; grade <= top; grade++) {
    const cost = grade < top ? costOf(grade) : undefined;
    const possible = cost ? Math.floor((held(grade) + arrived) / perStep) : 0;
    const taken = cost ? Math.min(possible, Math.floor((gold - spent) / cost)) : 0;
    isGoldShort ||= taken < possible;
    spent += taken * (cost ?? 0);
    if (taken) steps.set(grade, taken);
    made.push(...Array<number>(Math.max(0, arrived - taken * perStep)).fill(grade));
    arrived = taken;
  }
  return { made, steps, spent, isGoldShort };
}
