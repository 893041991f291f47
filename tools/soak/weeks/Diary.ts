import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { FuncOpen, IsAct } from '#game/flag/check';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { deedDone } from '#world/game/deeds';
import type { Gamer } from '#world/game/testing/Gamer';
import { type ActivityGoal, activityGoalsOf } from './activityGoals';

type Tally = Record<string, number>;

/** What a newcomer collects and spends from the first day on, by the name of the diary's column. */
export const goods = {
  gold: Item.gold,
  'hero exp': Item.heroExperience,
  info: 24,
  diamonds: Item.diamonds,
  stones: Item.breakthroughStone,
  scrolls: Item.recruitmentScroll,
  souls: Item.heroSoul,
  arena: Item.arenaLaurel,
  guild: Item.contribution,
} as const;
export type Good = keyof typeof goods;
export const goodNames = Object.keys(goods) as Good[];

/** What a day was like. */
export interface Day {
  readonly day: number;
  level: number;
  /** The number of maps that he has passed. */
  maps: number;
  power: number;
  /** The names of the functions that opened, for each visit. */
  readonly opened: string[][];
  /** The goal in the task bar at the end of each visit. */
  readonly goals: string[];
  /** What he has at the end of the day, and what he gained. */
  readonly has: Tally;
  readonly gained: Tally;
  /** How often he did what activities and tasks count. */
  readonly deeds: Tally;
  /** Victories and defeats by place. */
  readonly fights: Record<string, [won: number, lost: number] | undefined>;
  /** The red dots that he followed on each visit without being able to put them out. */
  deadDots: readonly string[];
  /** What else he could not do although the game asked for it. */
  readonly stuck: Tally;
  readonly questions: Tally;
  tenDraws: number;
  activities: readonly ActivityGoal[];
}

export const freshDay = (day: number): Day => ({
  day,
  level: 1,
  maps: 0,
  power: 0,
  opened: [],
  goals: [],
  has: {},
  gained: {},
  deeds: {},
  fights: {},
  deadDots: [],
  stuck: {},
  questions: {},
  tenDraws: 0,
  activities: [],
});

export const count = (tally: Tally, key: string, times = 1): void => {
  tally[key] = (tally[key] ?? 0) + times;
};

/** Writes down what happens to a player, day by day. */
export class Diary {
  readonly days: Day[] = [];
  /** The red dots that he has just followed in vain. */
  deadDots: ReadonlySet<string> = new Set();
  /** Grows with everything that changes something for the player, such as goods, a victory or a claim. */
  changes = 0;
  /** Stops listening. */
  readonly leave: () => void;
  private readonly known = new Set<number>();

  constructor(private readonly player: Gamer) {
    this.leave = this.listen();
    this.openFunctions();
  }

  get today(): Day {
    return this.days[this.days.length - 1];
  }

  beginDay(): void {
    this.days.push(freshDay(this.days.length + 1));
  }

  /** Call this at the end of each visit. */
  endVisit(): void {
    const { today, player } = this;
    const { attributes } = player.record;
    today.level = attributes[Attr.teamLevel] ?? 1;
    today.maps = (attributes[Attr.highestMap] ?? 0) % 1000;
    today.power = attributes[Attr.battlePower] ?? 0;
    today.deadDots = today.opened.length ? today.deadDots.filter((dot) => this.deadDots.has(dot)) : [...this.deadDots];
    today.opened.push(this.openFunctions());
    today.goals.push(player.shows('WndBattleInfo', 'g_task1') ? player.text('WndBattleInfo', 'g_task1') : '');
    for (const name of goodNames) today.has[name] = player.has(goods[name]);
    today.activities = activityGoalsOf(player.session);
  }

  private listen(): () => void {
    const { raise } = deedDone;
    const { id } = this.player.record;
    const diary = this;
    deedDone.raise = function (actor, deed, times, detail) {
      if (actor.player.id === id) {
        // A fight alone changes nothing.
        if (deed !== 'battleFought') diary.changes++;
        count(diary.today.deeds, deed, times);
        if (deed === 'heroDrawn' && times === 10) diary.today.tenDraws++;
        const name = deed === 'goodsGained' && goodNames.find((one) => goods[one] === detail);
        if (name) count(diary.today.gained, name, times);
      }
      raise.call(this, actor, deed, times, detail);
    };
    return () => {
      deedDone.raise = raise;
    };
  }

  /** The names of the functions that have opened since the last call. Activities come and go on their own days. */
  private openFunctions(): string[] {
    const fresh = Object.values(s_getway_detail.Ins.QueryAll()).filter(
      ({ sk_id }) => !this.known.has(sk_id) && !IsAct(sk_id) && FuncOpen(sk_id),
    );
    for (const { sk_id } of fresh) this.known.add(sk_id);
    return fresh.map(({ sk_name }) => sk_name);
  }
}
