import { ownText } from '#world/game/testing/screen';
import { type Dot, dotsOf, inPopups, lookThrough } from '../weeks/redDots';
import { REAL_MONEY, type Visitor } from '../weeks/Visitor';

/** The operators' console, what only asks for real money, and a survey. */
const LEFT_ALONE = /^(WndPM|WndRecharge|WndInvestigation)/;
/** Red dots are computed once a second. After some taps something spins first. */
const [COMPUTED_MS, SPIN_MS] = [1000, 2000];
const [NEWS, LONGEST_NEWS_MS] = ['WndRadio', 10_000];
/** Each row of this list leads somewhere else. */
const ENTRANCES = 'WndMapEntrance act_btn_list';
/** Who does not take all comes back to a dot so often if it brings something each time, and looks at so many similar ones. */
const [MOST_TIMES, MOST_ALIKE] = [3, 3];

/** Does what there is to do in the window in front, to which the dot has led. Returns whether the rest is up to him, such as a fight. */
export type Errand = (visitor: Visitor, dot: Dot) => Promise<boolean>;

/** What a player does about the red dots that he sees. */
export interface Habits {
  /** The marked controls that he leaves alone. */
  readonly leaves: RegExp;
  /** What he does where a dot ends. If the first brings nothing he comes back for the next one. */
  readonly errands: readonly Errand[];
  /** Whether he takes all that he can get. Otherwise he only wants to know whether each dot leads to something. */
  readonly takesAll?: boolean;
  /** What he has seen behind each dot, also on earlier trails. Where he sees the same again, he turns back. */
  readonly known?: Set<string>;
}

/** A dot that stays lit although nothing comes of it, or nothing more. */
export interface DeadDot {
  readonly name: string;
  /** The dots that have led to it. */
  readonly way: readonly string[];
  /** What he has read there. */
  readonly tips: readonly string[];
}

/** Follows red dots to where they end: taps what they mark, and then what is marked in the window or on the page that this opens. */
export class DotTrail {
  readonly dead: DeadDot[] = [];
  private readonly done = new Set<string>();
  private readonly alike = new Map<string, number>();
  /** The dots that were in front at the last tap. */
  private seen: readonly string[] = [];

  constructor(
    private readonly visitor: Visitor,
    private readonly habits: Habits,
  ) {}

  /** Follows the dots in front; if a tab has led there, only those on its page. Returns whether dots stay that explain why it has one. */
  async follow(way: readonly string[] = [], tab?: Dot): Promise<boolean> {
    const { visitor } = this;
    const { front, diary } = visitor;
    const { changes } = diary;
    const next = (isTab: boolean) =>
      lookThrough(visitor, () => dotsOf(visitor).find((one) => one.isTab === isTab && this.isWanted(one, way)));
    while (!visitor.isTired) {
      // Another tab would hide what this one shows.
      const dot = next(false) ?? (tab ? undefined : next(true));
      if (!dot) break;
      await this.pursue(dot, way);
      if (!(await visitor.returnTo(front))) return true;
    }
    if (diary.changes > changes) await visitor.player.wait(COMPUTED_MS);
    // A page can have tabs of its own, which are followed next.
    return !!lookThrough(visitor, () => dotsOf(visitor).find(({ name }) => !tab || kindOf(name) !== kindOf(tab.name)));
  }

  private isWanted({ name, isTab }: Dot, way: readonly string[]): boolean {
    const { leaves, takesAll } = this.habits;
    if (way.includes(name) || this.done.has(this.keyOf(name, way)) || REAL_MONEY.test(name) || leaves.test(name)) return false;
    return takesAll || isTab || name.startsWith(ENTRANCES) || (this.alike.get(kindOf(name)) ?? 0) < MOST_ALIKE;
  }

  /** Who takes all has no time to try the same again behind another dot. */
  private keyOf(name: string, way: readonly string[]): string {
    return this.habits.takesAll ? name : [...way, name].join(' > ');
  }

  /** Comes back to a dot until it is out, other dots explain it, or nothing more comes of it. */
  private async pursue({ name }: Dot, way: readonly string[]): Promise<void> {
    const { visitor, habits, alike, done } = this;
    const { diary, front } = visitor;
    const [key, kind, tips] = [this.keyOf(name, way), kindOf(name), new Set<string>()];
    done.add(key);
    alike.set(kind, (alike.get(kind) ?? 0) + 1);
    let [vain, useful] = [0, 0];
    for (let dot = this.find(name); dot && !visitor.isTired; dot = this.find(name)) {
      const { changes } = diary;
      for (const tip of await this.tap(dot)) tips.add(tip);
      if (this.knows(`${vain} ${useful} ${name}`)) return;
      const isExplained = await this.lookAround(dot, [...way, name], front, habits.errands[vain]);
      for (const tip of visitor.player.tips()) tips.add(tip);
      if (!(await visitor.returnTo(front))) return;
      const hasBrought = diary.changes > changes;
      if (isExplained && !(hasBrought && habits.takesAll)) return;
      const now = await this.look(dot, front);
      // What counts down what is free has brought something.
      if (hasBrought || diary.changes > changes || (/^Free/.test(dot.words) && now?.words !== dot.words)) {
        // It may light up again.
        if (!now && habits.takesAll) done.delete(key);
        if (++useful === MOST_TIMES && !habits.takesAll) return;
        vain = 0;
      } else if (now && ++vain === habits.errands.length) {
        this.dead.push({ name, way, tips: [...tips] });
        return;
      }
    }
  }

  private find(name: string): Dot | undefined {
    const look = () => dotsOf(this.visitor).find((dot) => dot.name === name);
    // The lists of the main screens stay where he has scrolled them.
    return this.visitor.front ? lookThrough(this.visitor, look) : look();
  }

  /** Looks for a dot again when nothing spins or pops up any more, and once more when the news that run across it are gone. */
  private async look({ name, isLit }: Dot, window: string | undefined): Promise<Dot | undefined> {
    const { player } = this.visitor;
    await player.wait(SPIN_MS);
    await this.visitor.settle();
    await this.visitor.returnTo(window);
    const isCovered = () => player.windows.includes(NEWS) && isLit() && !this.find(name);
    for (let waited = 0; waited < LONGEST_NEWS_MS && isCovered(); waited += SPIN_MS) await player.wait(SPIN_MS);
    return this.find(name);
  }

  /** Taps what a dot marks, and returns the tips that answer him. */
  private async tap({ name, spot, isTab }: Dot): Promise<string[]> {
    const { visitor } = this;
    const { player } = visitor;
    // The tab of the main screen on which he is would show nothing new.
    if (isTab && !visitor.front) await visitor.home();
    player.tips();
    this.seen = dotsOf(visitor).map((dot) => dot.name);
    const at = spot();
    if (at) await visitor.press(at);
    const tips = player.tips();
    const refusal = tips.find((tip) => /opens at|not open|no .* left|nothing/i.test(tip));
    if (refusal) visitor.complain(`${name}: ${refusal}`);
    await visitor.settle();
    return tips;
  }

  /** Whether he has already seen there what he sees now. */
  private knows(place: string): boolean {
    const { visitor, habits } = this;
    if (!habits.known || !visitor.front) return false;
    const sight = `${place}: ${lookInFront(visitor)}`;
    const isKnown = habits.known.has(sight);
    habits.known.add(sight);
    return isKnown;
  }

  /**
   * Follows the dots that a tap has brought in front, and runs the errand if there are none. Returns whether something explains
   * why the dot that he has tapped stays. `window` is where that one is.
   */
  private async lookAround(dot: Dot, way: readonly string[], window: string | undefined, errand: Errand): Promise<boolean> {
    const { visitor, habits, seen } = this;
    const { front, diary } = visitor;
    const { changes } = diary;
    const hasOpened = !!front && front !== window;
    if (hasOpened && LEFT_ALONE.test(front)) return true;
    const showsMore = () => dotsOf(visitor).some(({ name }) => !seen.includes(name));
    const isExplained = hasOpened || (front && dot.isTab) ? await this.follow(way, hasOpened ? undefined : dot) : showsMore();
    const isOnErrand = front && (habits.takesAll || (!isExplained && diary.changes === changes));
    // The errand may lead to another screen.
    return (isOnErrand && ((await errand(visitor, dot)) || (!visitor.front && !window && showsMore()))) || isExplained;
  }
}

/** The same for all tabs of a window, and for all rows of a list: "WndHeroList list # g#". */
const kindOf = (name: string) => name.replace(/ ".*/, '').replace(/\d+/g, '#');

/** What the windows over the main screens show. Amounts only count where they are held against what is needed, as in "3/5". */
const lookInFront = (visitor: Visitor) =>
  inPopups(visitor)
    .map((object) => {
      const { source, textColor } = object as { source?: unknown; textColor?: number };
      const text = ownText(object)
        .replace(/(\d+)\/(\d+)/g, (_, have, need) => (Number(have) < Number(need) ? 'some' : 'all'))
        .replace(/\d[\d.,:]*[KMB%]?/g, '#');
      return text ? text + textColor : typeof source === 'string' ? source : '';
    })
    .join('|');
