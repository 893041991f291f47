import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import * as check from '#game/flag/check';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { Events } from '#platform/events/GameEvent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';

/** Achievements whose window is still open when the goal is reached. Their notices wait until it closes. */
const HELD_BACK: readonly number[] = [
  110006, 110057, 110046, 110202, 110201, 110204, 110212, 120045, 120207, 120213, 110206, 220218, 120019, 120001, 120039, 220040, 120005,
  110060, 120003,
];

/** The function that must be open for the notices of a list. */
const GATES: { readonly [typeId: number]: number | undefined } = {
  [AchieveGroup.daily]: Func.dailyTasks,
  [AchieveGroup.achievements]: Func.achievements,
};

/**
 * Announces the goals that the player reaches, each once, and one after another. Goals whose reward could be claimed at the login already
 * are not announced.
 */
export class FlyAchieveMgr {
  static get Ins(): FlyAchieveMgr {
    return singleton(this);
  }

  private readonly mDidAchs = new Set<number>();
  private mLoginTypes: readonly number[] = [];
  /** New ones are added at the front, and the last one is shown next. */
  private mQueue: s_achieve_item[] = [];
  /** Open notices, the newest first. */
  private readonly mQueueWnd: object[] = [];
  /** Achievement type → goals that wait for a window to close. */
  private readonly mMapDelay = new Map<number, s_achieve_item[]>();
  private readonly mTimer = new ZXTimer(ZX_GLOBAL.FLYACHIEVE_MULTI_WND_OPEN_DELAY);

  constructor() {
    this.mTimer.addEventListener(Events.TIMER, this.OnTimer, this);
    Observer.addEventListener(Evt.gameEntered, this.OnEnterMap, this);
    Observer.addEventListener(Evt.heldAchievementTips, ({ data }) => this.OnFlyDelayEnd(data));
  }

  /** With `onlyMark`, the goal is only marked as announced. Returns whether there will be a notice. */
  AddToFlyQueue(row: s_achieve_item | undefined, onlyMark: boolean): boolean {
    if (!row || this.mDidAchs.has(row.sk_id)) return false;
    this.mDidAchs.add(row.sk_id);
    if (onlyMark) return false;
    const type = row.sk_achieveType;
    if (HELD_BACK.includes(type)) this.mMapDelay.set(type, [...(this.mMapDelay.get(type) ?? []), row]);
    else this.mQueue.unshift(row);
    this.CheckAddToFly();
    return true;
  }

  PushLoginTypes(types: readonly number[]): void {
    this.mLoginTypes = [...this.mLoginTypes, ...types];
  }

  /** Called when a notice has ended. */
  ReleaseWnd(notice: object): void {
    const at = this.mQueueWnd.indexOf(notice);
    if (at >= 0) this.mQueueWnd.splice(at, 1);
  }

  private CheckAddToFly(): void {
    if (!this.mQueue.length) return;
    if (!this.mQueueWnd.length) this.AddToFly();
    this.mTimer.start();
  }

  private AddToFly(): void {
    const row = this.mQueue.pop();
    const gate = row && GATES[row.sk_typeID];
    if (row && (gate === undefined || check.FuncOpen(gate))) this.mQueueWnd.unshift(UIFlyWndMgr2.Ins.openAchieveAccomplish(row));
  }

  private OnTimer(): void {
    if (this.mQueue.length) this.AddToFly();
    else this.mTimer.reset();
  }

  private OnEnterMap(): void {
    s_achieve.Ins.DoAchTips(true, this.mLoginTypes);
    this.mLoginTypes = [];
  }

  private OnFlyDelayEnd(types: readonly number[]): void {
    for (const type of types) {
      const held = this.mMapDelay.get(type);
      if (!held) continue;
      this.mMapDelay.delete(type);
      // The lowest goal is shown first.
      this.mQueue = [...held, ...this.mQueue].sort((a, b) => b.sk_goalVal - a.sk_goalVal);
    }
    this.CheckAddToFly();
  }

  private OnRelogin(): void {
    this.mQueue = [];
    this.mQueueWnd.length = 0;
    this.mMapDelay.clear();
    this.mDidAchs.clear();
    this.mLoginTypes = [];
    this.mTimer.reset();
  }

  ReloginClearData(): void {
    this.OnRelogin();
  }
}
