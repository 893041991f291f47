import type { FightingEudemon } from './rules';
import { Change, type Story } from './Story';

/** The position of the first eudemon. */
const FIRST_PLACE = 22;
const FULL_POWER = 5;

/**
 * The eudemons of a side. They collect power from the hits of their side. The front one attacks until its points are used up, and then the
 * next one replaces it.
 */
export class EudemonTeam {
  private front = 0;
  private power = 0;
  private points: number;
  private isNew = false;

  constructor(
    private readonly team: readonly FightingEudemon[],
    private readonly before: number,
  ) {
    this.points = team[0]?.points ?? 0;
  }

  get eudemon(): FightingEudemon | undefined {
    return this.team[this.front];
  }

  get pos(): number {
    return this.before + FIRST_PLACE + this.front;
  }

  enter(story: Story): void {
    if (this.eudemon) story.eudemon(this.eudemon.type, this.pos, this.points);
  }

  /** Lets the next eudemon enter at the start of a turn, if the previous one has left. */
  replace(story: Story): void {
    if (!this.isNew) return;
    this.isNew = false;
    this.enter(story);
  }

  /** Adds power. Returns whether there is enough for an attack. */
  gather(story: Story, cause: number): boolean {
    if (!this.eudemon) return false;
    story.change(Change.eudemonPower, this.pos, ++this.power, 1, cause);
    return this.power >= FULL_POWER;
  }

  /** Called after an attack. */
  spend(story: Story): void {
    if (!this.eudemon) return;
    const { skill } = this.eudemon;
    story.change(Change.eudemonPower, this.pos, 0, -this.power, skill);
    story.change(Change.skillPoints, this.pos, --this.points, -1, skill);
    this.power = 0;
    if (this.points) return;
    this.front++;
    this.points = this.eudemon?.points ?? 0;
    this.isNew = !!this.eudemon;
  }
}
