import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { FlyOfflineMgr } from '#game/ui/common/flights/FlyOfflineMgr';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { ResKind } from '#game/ui/hub/result/ResKind';
import { WND } from '#game/ui/windows';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';

/** The achievement type of the rewards for team levels. */
const LEVEL_REWARDS = 220039;
/** Notices of these achievements are held back until this window closes. */
const HELD_BACK = [220218, 110046, 110060, 110206, 120039, 120003];
/** After results of these kinds, the world map waits until this window has closed. */
const MOVES_THE_MAP: readonly number[] = [1, ResKind.mainLine];

const parts = { levPre: Label, levCur: Label, myItem: Component };

/** Announces a new team level once the flying rewards have landed, and claims the level's rewards when it closes. */
export class WndTeamLevUp extends UIBase<typeof parts> {
  static get Ins(): WndTeamLevUp {
    return singleton(this);
  }

  mNeedOpen = false;
  private levels = { previous: 0, reached: 0 };
  private resType = 0;
  private waitingSince = 0;
  private readonly timer = new ZXTimer(SECOND_MS);

  constructor() {
    super();
    this.timer.addEventListener(Events.TIMER, this.OnTimer, this);
  }

  SetLev(prevLev: number, curLev: number): void {
    if (prevLev >= curLev) return;
    this.levels = { previous: prevLev, reached: curLev };
    this.mNeedOpen = true;
  }

  /** Called when the player has closed a battle result. Returns whether there is a new level; the window then opens soon. */
  NeedsOpen(resType = 0): boolean {
    if (!this.mNeedOpen) return false;
    this.resType = resType;
    this.waitingSince = GetTime();
    this.timer.reset();
    this.timer.start();
    this.OnTimer();
    return true;
  }

  NeedOpenLevUp(): boolean {
    return this.mNeedOpen;
  }

  /** Whether it opens as soon as the flying rewards have landed. */
  IsAboutToOpen(): boolean {
    return this.timer.running;
  }

  override OnUpdateUI(): void {
    const { previous, reached } = this.levels;
    this.ui.levPre.text = String(previous);
    this.ui.levCur.text = String(reached);
    item.SetType(this.ui.myItem, Item.diamonds, diamondsUpTo(reached));
  }

  override OnHideWindow(): void {
    const { resType } = this;
    MsgAchieve2.CreateGetAll(LEVEL_REWARDS).send();
    this.ReloginClearData();
    if (getWnd('WndBattleProfitUp').mNeedOpen) UIMgr.Ins.OpenWindow(WND.WndBattleProfitUp);
    else {
      if (MOVES_THE_MAP.includes(resType)) WndWorldMap.Ins.TimerStart();
      Observer.dispatchEvent(Evt.postBattlePopupsDone);
    }
    Observer.dispatchEvent(Evt.heldAchievementTips, HELD_BACK);
  }

  /** Other windows wait until this one has closed, even if it could not be shown. */
  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  ReloginClearData(): void {
    this.mNeedOpen = false;
    this.levels = { previous: 0, reached: 0 };
    this.resType = this.waitingSince = 0;
    this.timer.reset();
  }

  private OnTimer(): void {
    if (!FlyOfflineMgr.Ins.IsFree()) this.waitingSince = GetTime();
    else if (GetTime() - this.waitingSince >= ZX_GLOBAL.TEAM_LEV_UP_SHOWING_DELAY) {
      this.timer.reset();
      UIMgr.Ins.OpenWindow(WND.WndTeamLevUp);
    }
  }
}

/** The diamonds in the rewards for team levels that the player has not claimed yet. */
function diamondsUpTo(level: number): number {
  const teamLevel = ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0);
  return s_achieve.Ins.QueryAllAchiData(LEVEL_REWARDS)
    .slice(0, Math.max(0, level - 1))
    .filter((step) => teamLevel >= step.sk_goalVal && step.CanGet())
    .flatMap((step) => s_gift.Ins.Query(step.sk_achieveItem))
    .reduce((sum, { itemType, itemNum }) => sum + (itemType === Item.diamonds ? itemNum : 0), 0);
}

registerWindow('WndTeamLevUp', WndTeamLevUp, parts, { need_black: true, ani: true, opensByItself: true });
