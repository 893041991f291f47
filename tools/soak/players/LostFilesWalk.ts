import { strGet } from '#core/base/strings';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { type Path, pathText } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { holes } from '../shared/holes';
import { allOpen, nameOf } from '../shared/looks';
import { type Loss, LostFiles } from './LostFiles';
import { canTap, type Deed, Enough, RoadWalk } from './RoadWalk';
import { type Deal, isPaid, watchDeals } from './watchDeals';

/** How long the files stay away, and how long the player then waits for what comes by itself. */
const [AWAY_MS, COMES_MS] = [10_000, 4000];
const SHOWN_MS = 1500;
/** By then everything that is on the screen has been asked for again. */
const LONGEST_HOLE_MS = 65_000;
const STEP_MS = 500;
const PATIENCE_MS = 15_000;
/** A tap in a dialog is repeated from the tap that led there, at most this many before it. */
const LONGEST_WAY = 12;
/** These go by themselves. */
const PASSING = ['WndTipPower', 'WndRadio', 'WndBattleBegin'];
/** "One moment..." and "This could not be loaded. Please try again." */
const [ONE_MOMENT, TRY_AGAIN] = [42, 10100001];

export interface FileTap {
  readonly path: Path;
  /** The files that were asked for before the next tap. */
  asked: readonly string[];
  /** The windows and the holes soon after the tap. */
  windows: readonly string[];
  holes: readonly string[];
  /** The windows at the next tap that tell how something has ended. Some come only after a show. */
  results: readonly string[];
  tookMs: number;
}

/**
 * At the chosen taps, no file can be loaded for some time. Then the player looks at something else, and taps once more if he has not got
 * what he wanted. The road goes on. Without a loss he only waits as long.
 */
export class LostFilesWalk extends RoadWalk {
  readonly taps: FileTap[] = [];
  /** What was wrong after each chosen tap, by its number. */
  readonly found = new Map<number, string[]>();
  /** Whether the walk has ended early: at a tap whose window the player can only reach on another way, or when the road had other taps. */
  isLeft = false;
  /** Whether the last chosen tap has brought no window that tells how something has ended. The game goes on without it, but a road may need it. */
  lacksResult = false;
  private files!: LostFiles;
  /** Whether the player has logged out since the last tap. */
  private isNoted = false;

  constructor(
    road: Road,
    private readonly loss?: Loss,
    private readonly plain: readonly FileTap[] = [],
    /** The taps with the time that the player waits there if nothing is lost. */
    private readonly chosen: ReadonlyMap<number, number> = new Map(),
  ) {
    super(road);
  }

  protected async act(n: number, { path, run }: Deed): Promise<void> {
    if (!n) this.begin();
    this.note();
    const chosen = this.chosen.get(n);
    // A show that has not come is not closed. From there on, each tap has another number.
    if (this.loss && chosen !== undefined && pathText(path) !== pathText(this.plain[n].path)) {
      this.isLeft = true;
      throw new Enough();
    }
    this.isNoted = false;
    this.files.asked.clear();
    const tap: FileTap = { path, asked: [], windows: [], holes: [], results: [], tookMs: 0 };
    this.taps[n] = tap;
    const since = testHost.time;
    if (this.loss && chosen !== undefined) await this.lose(this.loss, n, run);
    else {
      await run();
      do await this.player.wait(STEP_MS);
      while (testHost.time - since < (chosen ?? 0));
    }
    Object.assign(tap, { tookMs: testHost.time - since, windows: this.player.windows, holes: holes() });
  }

  /** The files that the last tap has needed, and its results, are known when the next one comes, or at the road's end. */
  note(): void {
    const last = this.taps.at(-1);
    if (last && !this.isNoted) Object.assign(last, { asked: [...this.files.asked], results: this.player.windows.filter(tellsResult) });
  }

  private begin(): void {
    const { player } = this;
    this.files = new LostFiles();
    player.expectFault(/in the log: (?!.*(Type|Reference|Range)Error)/);
    const { relogin } = player;
    player.relogin = (away) => {
      this.note();
      this.isNoted = true;
      return relogin.call(player, away);
    };
  }

  private async lose(loss: Loss, n: number, run: () => Promise<void>): Promise<void> {
    const { player, files } = this;
    const found: string[] = [];
    this.found.set(n, found);
    // What comes by itself must be there before the files are lost.
    for (let waited = 0; waited < PATIENCE_MS && !canTap(this.deeds[n].path); waited += STEP_MS) await player.wait(STEP_MS);
    const before = player.windows;
    const due = this.plain[n];
    const isMissing = (name: string) => ![...player.windows, ...before, ...PASSING].includes(name);
    const missing = () => due.windows.filter((name) => isMissing(name) && !tellsResult(name)).join(', ');
    const deals: Deal[] = [];
    const leave = watchDeals(player, (deal) => isPaid(deal) && deals.push(deal));
    this.atEnd(leave);
    const keepTips = this.keepTips();
    player.tips();
    files.loss = loss;
    await run();
    await player.wait(AWAY_MS);
    files.loss = undefined;
    await player.wait(COMES_MS);
    const tips = player.tips();
    if (missing()) {
      const wanted = missing();
      const [paid] = deals;
      if (paid && tips.includes(strGet(TRY_AGAIN))) found.push(`${wanted} does not come, and he is told to try again although he has paid`);
      await this.lookElsewhere(before, found);
      UIFlyWndMgr.Ins.ClearAll();
      // Whoever holds a button pays many times by one tap.
      const first = deals.length;
      const isSame = await this.tapAgain(n);
      await player.wait(SHOWN_MS);
      if (paid && deals.length > first)
        found.push(`${wanted} does not come, and he pays again for it: ${JSON.stringify(deals.slice(first).map(({ gains }) => gains))}`);
      if (isSame && missing()) found.push(`${missing()} does not come, even if he taps again`);
      this.isLeft = !!missing();
    }
    leave();
    this.lacksResult = [...due.windows.filter(tellsResult), ...due.results].some(isMissing);
    const left = () => holes().filter((hole) => !due.holes.includes(hole));
    for (let waited = 0; waited < LONGEST_HOLE_MS && left().length; waited += STEP_MS) await player.wait(STEP_MS);
    for (const hole of left()) found.push(`the screen keeps a hole: ${hole}`);
    if (this.isLeft) throw new Enough();
    const told = [strGet(ONE_MOMENT), strGet(TRY_AGAIN)];
    // The second tap may tell him the same again.
    const news = player.tips().filter((tip) => !tips.includes(tip));
    keepTips([...tips, ...news].filter((tip) => !told.includes(tip)));
  }

  /**
   * Taps the same again, from the last tap on that can be repeated: a question has to be asked anew. Returns whether it was the same tap. After
   * another one the way may lead elsewhere.
   */
  private async tapAgain(n: number): Promise<boolean> {
    const from = this.deeds.findLastIndex(({ path }, at) => at <= n && at > n - LONGEST_WAY && canTap(path));
    if (from < 0) return false;
    for (const { path, run } of this.deeds.slice(from, n + 1)) {
      if (canTap(path)) await run();
      await this.player.wait(STEP_MS);
    }
    return from === n;
  }

  /** He looks at something else first. The mask must be behind a window that is there, and what was there before must be there again. */
  private async lookElsewhere(before: readonly string[], found: string[]): Promise<void> {
    const { player } = this;
    const { Ins: windows } = UIMgr;
    windows.OpenWindow(WND.WndVipPrivilege);
    await player.wait(SHOWN_MS);
    const owner = windows.idBlackRelatedWnd;
    if (windows.IsWndVisible(WND_INFO.BlackID) && !windows.QuerySkin(owner)?.$HasSkin())
      found.push(
        `if he opens another window, it is behind the mask of ${nameOfWindow(owner)}, which is not there: he can tap nothing any more`,
      );
    windows.CloseWindow(WND.WndVipPrivilege);
    await player.wait(SHOWN_MS);
    const open = allOpen().map(nameOf);
    const hidden = before.filter((name) => open.includes(name) && !player.windows.includes(name));
    if (hidden.length && player.windows.every((name) => before.includes(name)))
      found.push(`nothing is in front of ${hidden.join(', ')}, and yet it is gone`);
  }
}

const tellsResult = (name: string): boolean => !!WND_INFO[WND[name as keyof typeof WND]]?.tellsResult;

const nameOfWindow = (id: number) => Object.entries(WND).find(([, one]) => one === id)?.[0] ?? String(id);
