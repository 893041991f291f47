import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { UIMgr } from '#core/window/UIMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_order_act } from '#game/data/tables/s_order_act';
import type { ActInfo } from '#game/model/ActInfo';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { UserDataMgr } from '#game/model/UserDataMgr';
import type { Heard } from '#game/msg/EventData';
import { HasInGuide } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { BREACH_GROUP, earliestOffer, kindOfOffer, Offers, PACKS_GROUP } from './offerKinds';

const BREACH_SLOTS = 50;

/** Lets time-limited offers pop up at quiet moments: one at a time, and most kinds once in a player's life. */
export class TimeLimitedGiftMgr {
  static get Ins(): TimeLimitedGiftMgr {
    return singleton(this);
  }

  /** Activities that wait, in the order of their announcement. */
  private mActList: number[] = [];
  private mBreachList: number[] = [];
  private mBossDmgList: number[] = [];

  constructor() {
    Observer.addEventListener(Evt.crystalSlotChanged, this.OpenBreach, this);
    Observer.addEventListener(Evt.activityLineParsed, this.UpdActArr, this);
    Observer.addEventListener(Evt.battleEndedWithoutResult, this.OpenBossDmg, this);
  }

  /** Called when an activity has been announced for the first time. */
  AddActID(actId: number): void {
    if (Offers.breach.includes(actId)) this.mBreachList.push(actId);
    else if (Offers.bossDamage.includes(actId)) this.mBossDmgList.push(actId);
    else if (kindOfOffer(actId)) this.mActList.push(actId);
  }

  /** Offers the next pack of a kind that the player has not been shown yet. */
  OpenDialog(): void {
    while (this.mActList.length && isQuiet() && !IsPayClosed()) {
      const [actId] = this.mActList.splice(0, 1);
      const { flag, needsTab } = kindOfOffer(actId) ?? {};
      if ((needsTab && !s_activity_config.Ins.Query(actId)) || (flag && UserDataMgr.Ins.GetData(flag) === 1)) continue;
      if (flag) UserDataMgr.Ins.SetData(flag, 1);
      getWnd('WndPassMapGift').OpenWindow(actId);
      return;
    }
  }

  /** Opens a breach offer when the windows of the breakthrough are closed. Each type pops up once, and again for a later activity. */
  OpenBreach(): void {
    if ([WND.WndSkillUp_Conf, WND.WndSkillUp_Show, WND.WndSkillUpUnlock].some((id) => UIMgr.Ins.IsWndVisible(id))) return;
    while (this.mBreachList.length && isQuiet()) {
      const [actId] = this.mBreachList.splice(0, 1);
      if (!s_activity_config.Ins.Query(actId)) continue;
      const slot = breachSlotOf(actId);
      if (!slot) return;
      if (UserDataMgr.Ins.GetData(slot) >= actId) continue;
      UserDataMgr.Ins.SetData(slot, actId);
      getWnd('WndLimitedTimeBreach').Open(actId);
      return;
    }
  }

  /** Opens the offers for damage to a boss. Only the first of them ever opens by itself. */
  OpenBossDmg(): void {
    while (this.mBossDmgList.length && isQuiet() && !IsPayClosed()) {
      const [actId] = this.mBossDmgList.splice(0, 1);
      if (UserDataMgr.Ins.GetData(UserData.bossDamageShown)) continue;
      UserDataMgr.Ins.SetData(UserData.bossDamageShown, actId);
      getWnd('WndActMain').OpenForAct(actId);
      return;
    }
  }

  /** The end of the offer that ends first, to be compared with `now`; 0 without any offer. */
  GetEarliestEndTime(): number {
    return endOf(earliestOffer(PACKS_GROUP));
  }

  GetBreachEarliestEndTime(): number {
    return endOf(this.GetBreachEarliest());
  }

  GetBreachEarliest(): ActInfo | undefined {
    return earliestOffer(BREACH_GROUP);
  }

  OnClear(): void {
    [this.mActList, this.mBreachList, this.mBossDmgList] = [[], [], []];
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  /** An offer that is made during play pops up as soon as it has something to show. */
  private UpdActArr({ data: actId }: Heard<'activityLineParsed'>): void {
    if (this.mActList.includes(actId) && !UIMgr.Ins.IsWndVisible(WND.WndPassMapGift)) this.OpenDialog();
  }
}

const isQuiet = (): boolean => BattleMgr.Ins.IsEnteredGame() && !HasInGuide();

const endOf = (offer?: ActInfo): number => (offer ? timeOfYYMMDDHHMM(offer.endTime) : 0);

/** The user data that remembers which offer of this type was shown last. For a new type, the first unused one. */
function breachSlotOf(actId: number): number | undefined {
  const type = s_order_act.Ins.Query(actId)?.sk_type;
  if (type === undefined) return undefined;
  return Array.from({ length: BREACH_SLOTS }, (_, i) => UserData.breachOfferFirst + i).find((slot) => {
    const shown = UserDataMgr.Ins.GetData(slot);
    return !shown || s_order_act.Ins.Query(shown)?.sk_type === type;
  });
}
