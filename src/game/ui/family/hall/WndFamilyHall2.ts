/*
 * Supplies the family's data and requests to the hall window that Hall provides. The record, the
 * log lines and the kinds of prayer are read from the managers and tables in the form that Hall
 * uses, and claimBox and OnBtnBuild turn taps into requests. The answers come back as events,
 * which OnInit ties to the parts to be redrawn.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_league_pray_gift } from '#game/data/tables/s_league_pray_gift';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { LogType, ZXEMoneyBox } from '#game/model/ZXEMoneyBox';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { type Build, Hall, type HallRecord } from '#game/ui/guild/hall/Hall';
import type { BuildLine } from '#game/ui/guild/hall/WndGuildHallTbl';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { WndFamilyHallRecord } from '../records/WndFamilyHallRecord';

const PRAYED_TODAY = 10000202;

/** The family's hall: one prayer a day, and the boxes that the prayers of all fill. */
export class WndFamilyHall2 extends Hall {
  static get Ins(): WndFamilyHall2 {
    return singleton(this);
  }

  private readonly praying = new RequestGuard(Evt.leagueOwnRecordChanged);
  private readonly claiming = new ClaimGuard(Evt.leaguePrayBoxClaimed);

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyHall2);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    // The window is registered without parts of its own, so this button is fetched by its name.
    this.tap(this.ctr('btnRecord', Button), () => WndFamilyHallRecord.Ins.Open());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.leagueChanged, this.OnUpdateUI);
    this.AddObserver(Evt.leagueOwnRecordChanged, this.PartUI_GPray);
    this.AddObserver(Evt.recordLogChanged, this.PartUI_ArrShow);
    // The event carries whether the claim succeeded. On a failure the chest that was waiting to
    // open is forgotten, so that it does not wait on.
    this.AddObserver(Evt.leaguePrayBoxClaimed, ({ data: ok }) => (ok ? this.UpdatePrayInfo() : this.chests.forget()));
  }

  override AskServer(): void {
    ZXEMoneyBox.Ins.UpdateLog(LogType.familyHall);
  }

  /**
   * Both the family's and the player's record are needed. Until both are there the result is
   * undefined, which users of this getter must allow for.
   */
  protected get record(): HallRecord | undefined {
    const [league, own] = [ZXLeagueMgr.Ins.GetLeagueInfo(), ZXLeagueMgr.Ins.GetLeagueUserInfo()];
    if (!league || !own) return undefined;
    const contribution = amountHeld(Item.merit);
    return { built: own.prayType, boxesTaken: own.prayGiftIdx, points: league.pray_pro, builders: league.pray_member, contribution };
  }

  protected get buildLines(): BuildLine[] {
    const log = ZXEMoneyBox.Ins.GetLogList(LogType.familyHall) ?? [];
    // The newest line comes first: times 100 and 300 end up as 300, 100. Sorting works in place,
    // but on the new array made by map, so the list held by ZXEMoneyBox keeps its order.
    return log.map(({ time, name, growthVip, param1 }) => ({ time, name, growthVip, kind: param1 })).sort((a, b) => b.time - a.time);
  }

  protected buildOf(kind: number): Build | undefined {
    return s_league_pray_gift.Ins.Query(kind);
  }

  /**
   * The result tells the caller whether the claim was sent.
   */
  protected claimBox(box: number): boolean {
    return this.claiming.send(MsgVD.CreateLeaguePrayReceiveReq(box));
  }

  protected OnBtnBuild(kind: number): void {
    const [own, prayer] = [ZXLeagueMgr.Ins.GetLeagueUserInfo(), this.buildOf(kind)];
    if (!own || !prayer) return;
    // A prayer already made is checked before the cost, so the player learns of the daily limit
    // and not of a lack of means. A prayer whose cost type is 0 is free and skips the check of the
    // amount held.
    if (own.prayType) errorTip_strGet(PRAYED_TODAY);
    else if (!prayer.sk_cost_type || CheckItemNum(prayer.sk_cost_type, prayer.sk_cost_num, true))
      this.praying.send(MsgVD.CreateLeaguePrayReq(kind));
  }
}

registerWindow('WndFamilyHall2', WndFamilyHall2, {});
