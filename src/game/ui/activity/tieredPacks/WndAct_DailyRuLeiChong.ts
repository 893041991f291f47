import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { OVER_HUBS } from '../draws/overHubs';
import type { PageSpec } from '../frame/page/ActPage';
import { buyInAct, diamondsOfPack, hasPackage } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { actRange, registerActs } from '../frame/registry';
import { OrderedTiers } from './OrderedTiers';
import { moneyTier, tierParts } from './TierWindow';
import { isFinished, isTierOpen } from './tiers';

const ACTS = actRange(2200, 2299);
/** The fourth slot is for the package's diamonds. */
const ITEM_SLOTS = 3;

/** Tiers that are bought for money. */
export class WndAct_DailyRuLeiChong extends OrderedTiers {
  static get Ins(): WndAct_DailyRuLeiChong {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_DailyRuLeiChong, redraw: { acts: 'any' } };

  CanBuy(): boolean {
    const { info } = this;
    return !!info && !this.isBoughtOut(info);
  }

  /** Opens by itself once a day, until all tiers are bought. */
  FirstOpen(): void {
    const { info } = this;
    // The record of an activity that has ended stays until the next login.
    if (!info || isFinished(info) || !ActInfoMgr.Ins.IsOpen(info.ActID)) return;
    const today = TimeSeviceGet.Ins.clock.day;
    if (UserDataMgr.Ins.GetData(UserData.dailyRechargeOpenedDay) === today || !FuncOpen(Func.dailyRechargeOpens)) return;
    UserDataMgr.Ins.SetData(UserData.dailyRechargeOpenedDay, today);
    ZXGoFuncMgr.Ins.OnGoFunc(Func.dailyRecharge);
  }

  protected get acts(): readonly number[] {
    return ACTS;
  }

  protected priceOf({ u32Param2 }: ActItem): string {
    return priceOfPack(u32Param2);
  }

  protected lookOf(tier: ActItem) {
    const diamonds = hasPackage(tier.u32Param2) ? [diamondsOfPack(tier.u32Param2)] : [];
    return { ...moneyTier(tier), goods: [...tier.ArrItem.slice(0, ITEM_SLOTS), ...diamonds] };
  }

  protected isBoughtOut(info: ActInfo): boolean {
    return !info.ArrActItem.some((tier) => isTierOpen(info, tier));
  }

  protected OnBtnGet(): void {
    if (this.tier) buyInAct(this.ActType, this.tier.u32Param2);
  }
}

registerWindow('WndAct_DailyRuLeiChong', WndAct_DailyRuLeiChong, tierParts, { ...OVER_HUBS, opensByItself: true });
registerEntrance(Func.dailyRecharge, { open: () => WndAct_DailyRuLeiChong.Ins.Open() });
registerActs(ACTS[0], { ownWindow: () => WndAct_DailyRuLeiChong.Ins.Open() });
