import type { FightingEudemon } from './rules';
import { Change, type Story } from './Story';

/** The first eudemon's place. */
const FIRST_PLACE = 22;
const FULL_POWER = 5;

/** The eudemons of one side. They gather power from its blows; the one in front strikes until it is tired, then the next takes over. */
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

  /** At the start of a turn, for one who went in the last. */
  replace(story: Story): void {
    if (!this.isNew) return;
    this.isNew = false;
    this.enter(story);
  }

  /** Returns whether there is enough for a blow. */
  gather(story: Story, cause: number): boolean {
    if (!this.eudemon) return false;
    story.change(Change.eudemonPower, this.pos, ++this.power, 1, cause);
    return this.power >= FULL_POWER;
  }

  /** After a blow. */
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
