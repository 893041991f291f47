import { strFormat } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { NumValFormate } from '#game/data/text/numberTexts';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';

const APPOINTED_AT = 320000343;
const TICK_MS = 500;
const TICKS_BEFORE_OPENING = 2;

const parts = { g_leaderInfo: Group, card_role: UIMapRole, btnInfo: Button, leaderName: Label, power: Label, timeAppoint: Label };

/** Year, month, day, hour and minute of a time that is packed as YYMMDDHHMM. */
function unpacked(time: number): (string | number)[] {
  const pair = (fromRight: number) => Math.floor(time / 100 ** fromRight) % 100;
  return [`20${pair(4)}`, pair(3), pair(2), pair(1), pair(0)];
}

/** Tells who has become king. */
export class WndFamilyLeaderFightAppoint extends UIBase<typeof parts> {
  static get Ins(): WndFamilyLeaderFightAppoint {
    return singleton(this);
  }

  private mNeedOpen = false;
  private readonly mTimer = new ZXTimer(TICK_MS, TICKS_BEFORE_OPENING);

  constructor() {
    super();
    this.mTimer.addEventListener(Events.TIMER_COMPLETE, this.OpenWindow, this);
  }

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyLeaderFightAppoint);
  }

  SetNeedOpen(isNeeded: boolean): void {
    this.mNeedOpen = isNeeded;
  }

  /** If a notice waits, it pops up a second later. */
  IsNeedOpen(): void {
    if (this.mNeedOpen && this.mTimer.currentCount < TICKS_BEFORE_OPENING) this.mTimer.start();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnInfo, () => getWnd('WndPlayerInfo').Open(ZXLeagueMgr.Ins.GetLeagueLeaderNotify()?.idUser ?? 0));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const notice = ZXLeagueMgr.Ins.GetLeagueLeaderNotify();
    for (const part of [ui.g_leaderInfo, ui.card_role, ui.btnInfo]) visible(part, !!notice);
    if (!notice?.idUser) return;
    SetUserNameWithGrowthVip(ui.leaderName, notice.name, notice.growthVip);
    ui.power.text = NumValFormate(notice.nBattlePower);
    ui.timeAppoint.text = strFormat(APPOINTED_AT, ...unpacked(notice.nDesignateTime));
    UIEffect.SetModel(ui.card_role, tmpMdParams.get().CardType(notice.nFacadeCardType).Star(notice.FacadeCardStar));
  }

  override OnHideWindow(): void {
    this.ReloginClearData();
  }

  override OnNeverShown(): void {
    this.ReloginClearData();
  }

  ReloginClearData(): void {
    this.mNeedOpen = false;
    this.mTimer.reset();
  }
}

registerWindow('WndFamilyLeaderFightAppoint', WndFamilyLeaderFightAppoint, parts, { ...DIALOG, opensByItself: true });
