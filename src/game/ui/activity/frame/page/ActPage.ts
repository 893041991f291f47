import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ActItemID2ActID } from '#game/model/ActItem';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { openRules } from '#game/ui/common/openTips';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Evt } from '#wire/Evt';
import type { ActUpdateInterface } from '../registry';
import { ActWndCloseMgr } from './ActWndCloseMgr';
import { Countdown, type CountdownSpec } from './Countdown';

/**
 * Chooses the activity of a page. `given` is the one that the page is opened with, or 0. If the result is undefined, the page stays closed.
 */
export type ActChoice = (given: number) => number | undefined;

/** For a page that opens only for these activities. */
export const listedActs =
  (acts: readonly number[]): ActChoice =>
  (given) =>
    acts.includes(given) ? given : undefined;

/** For a page that shows the first open one of these activities, whatever it is opened with. */
export const firstOpenAct =
  (acts: readonly number[]): ActChoice =>
  () =>
    acts.find((actId) => ActInfoMgr.Ins.IsOpen(actId));

/** How a page opens, listens, counts down and closes. */
export interface PageSpec {
  /** The page's id in `WND`. */
  readonly window: number;
  /**
   * The activity that the page always shows, or a function that chooses it. By default the page shows the one that it is opened with, or
   * else the one before.
   */
  readonly act?: number | ActChoice;
  /** Undefined for a page without a time. */
  readonly countdown?: CountdownSpec['to'] | CountdownSpec;
  /** What happens when the time is over. By default the page closes, unless it counts down to midnight. Its hub then drops the tab. */
  readonly atEnd?: 'close' | 'stay';
  /** What redraws it beside a change of its own activity. */
  readonly redraw?: {
    readonly acts?: readonly number[] | 'any';
    readonly events?: readonly number[];
    /** Types of `UserRecord`. */
    readonly records?: readonly number[];
    /** Item types and attributes. */
    readonly amounts?: readonly number[];
  };
  /** The text that the part `btnRule` opens. */
  readonly rule?: number | ((actId: number) => number);
}

/**
 * A window that shows an activity, in a hub or by itself. It opens, listens, counts down and closes as its `spec` says. The hooks of a
 * window are all the page's own: none needs `super`. See `docs/activities.md`.
 *
 * ```ts
 * export class WndAct_Tasks extends ActPage<typeof parts> {
 *   static get Ins(): WndAct_Tasks { return singleton(this); }
 *   protected readonly spec: PageSpec = { window: WND.WndAct_Tasks, countdown: 'endThenShow', rule: RULES };
 *   override OnUpdateUI(): void { fillList(this.ui.list, sortedLines(this.mActID)); }
 * }
 * ```
 */
export abstract class ActPage<P extends Parts = NoParts> extends UIBase<P> implements ActUpdateInterface {
  /** A page that is opened without an activity shows the one that it showed before. A page that keeps more names these too. */
  static readonly keptAtRelogin: readonly string[] = ['chosenAct', 'spec'];

  protected abstract readonly spec: PageSpec;
  /** What the caller of the dispatcher gave for this opening. */
  protected extra: unknown;
  /** Ends when the page hides. */
  protected readonly subscriptions = new Subscriptions(this);

  private chosenAct = 0;
  /** The activity that it was opened for. The player may have turned to another one on the page. */
  private openedFor = 0;
  /** `stepsDone` when it was last drawn. */
  private stepsSeen = 0;
  private countdown?: Countdown;

  /** The activity that it shows. */
  get mActID(): number {
    return typeof this.spec.act === 'number' ? this.spec.act : this.chosenAct;
  }
  set mActID(actId: number) {
    this.chosenAct = actId;
  }

  /** Undefined until it has come; the page is redrawn then. */
  get info(): ActInfo | undefined {
    return ActInfoMgr.Ins.QueryShownInfo(this.mActID);
  }

  OpenWnd(actId = 0, _flag = false, extra?: unknown): void {
    const { act, window } = this.spec;
    const chosen = typeof act === 'function' ? act(actId) : (act ?? (actId || this.chosenAct));
    if (chosen === undefined) return;
    // Hubs open their page at each redraw. It follows its activity by itself, and would forget what the player has chosen.
    const isShown = chosen === this.chosenAct || (actId === this.openedFor && !!this.info);
    if (isShown && extra === undefined && UIMgr.Ins.IsWndVisible(window)) return;
    this.openedFor = actId;
    this.chosenAct = chosen;
    this.extra = extra;
    UIMgr.Ins.OpenWindow(window);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(this.spec.window);
  }

  /** Draws the page and its countdown. */
  redraw(): void {
    if (!this.curSkin) return;
    this.OnUpdateUI();
    this.countdown?.tick();
  }

  override OnShowWindow(): void {
    this.listenAsSpecified();
    this.stepsSeen = this.stepsDone;
    const { rule } = this.spec;
    if (rule) this.tap(this.ctr('btnRule'), () => openRules(typeof rule === 'number' ? rule : rule(this.mActID)));
    super.OnShowWindow();
    if (!this.curSkin) return;
    this.countdown ??= this.makeCountdown();
    this.countdown?.start();
  }

  override $ForHideWindow(): void {
    this.countdown?.stop();
    this.countdown = this.extra = undefined;
    super.$ForHideWindow();
  }

  /** Its activity has changed, or another one that the page shows. Any news can be the reason, so what the player pays for stays chosen. */
  protected OnShownActChanged(): void {
    this.redraw();
  }

  /** How many steps the player has done, on a page that leads him on to the next one. */
  protected get stepsDone(): number {
    return 0;
  }

  /** Called before the page is drawn when `stepsDone` has changed. */
  protected OnStepDone(): void {}

  private listenAsSpecified(): void {
    const { events = [], amounts = [] } = this.spec.redraw ?? {};
    this.AddObserver(Evt.activityChanged, this.onActChanged);
    this.AddObserver(Evt.activityLineClaimed, this.onLineClaimed);
    this.AddObserver(Evt.userRecordArrived, this.onRecordArrived);
    for (const event of events) this.AddObserver(event, this.redraw);
    for (const amount of amounts) this.subscriptions.on(AttrObser, amount, this.redraw);
  }

  /** `actId` is missing when the list of open activities has changed. */
  private onActChanged({ data: actId }: Heard<'activityChanged'>): void {
    const { acts = [] } = this.spec.redraw ?? {};
    if (actId && actId !== this.mActID && acts !== 'any' && !acts.includes(actId)) return;
    const { stepsDone } = this;
    if (stepsDone !== this.stepsSeen) this.OnStepDone();
    this.stepsSeen = stepsDone;
    this.OnShownActChanged();
  }

  private onLineClaimed({ data: lineId }: Heard<'activityLineClaimed'>): void {
    this.onActChanged({ data: ActItemID2ActID(lineId) });
  }

  private onRecordArrived({ data: type }: Heard<'userRecordArrived'>): void {
    if (this.spec.redraw?.records?.includes(type)) this.redraw();
  }

  private makeCountdown(): Countdown | undefined {
    const { countdown } = this.spec;
    if (!countdown) return undefined;
    const own = typeof countdown === 'object' ? countdown : { to: countdown };
    const { window, atEnd = own.to === 'midnight' ? 'stay' : 'close' } = this.spec;
    const onEnd = () => {
      own.onEnd?.();
      if (atEnd === 'close') ActWndCloseMgr.Ins.DoClose(window);
    };
    return new Countdown(this, { ...own, onEnd }, () => this.info);
  }
}
