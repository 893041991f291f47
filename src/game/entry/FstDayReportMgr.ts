import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { DataOf, Heard } from '#game/msg/EventData';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { BattleMgr } from '../battle/flow/BattleMgr';
import type { s_rmbpackage_lev_item } from '../data/tables/s_rmbpackage_lev';
import { s_sgmap } from '../data/tables/s_sgmap';
import { SVR_DATA } from '../model/time';
import { ZXComAttrMgr } from '../model/ZXComAttrMgr';
import { ZXLotteryMgr } from '../model/ZXLotteryMgr';
import { AttrObser } from '../msg/AttrObser';
import { TimeSeviceGet } from '../net/TimeSeviceGet';

/** The platform whose builds report although they have a channel. */
const REPORTING_PLATFORM = 1;
const HERO_DRAWS = 2;
const POWER_RANKING = 30;
const HALF_AN_HOUR = 1_800_000;

/** What is reported, under the name that the channel knows. It may be reached when the event is raised or the attribute has changed. */
type Milestone = { readonly name: string } & (
  | { readonly attribute: number; readonly isReached: () => boolean }
  | { [Id in Evt]: { readonly event: Id; readonly isReached: (data: DataOf<Id>) => boolean } }[Evt]
);

const attribute = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);
const roleAge = () => TimeSeviceGet.Ins.now - attribute(Attr.roleCreateTime) * 1000;
/** Prices are in hundredths of the currency. */
const costs = (price: number) => (row?: s_rmbpackage_lev_item) => !!row && row.sk_rmb >= price;

const milestones: readonly Milestone[] = [
  {
    name: 'trailTower40',
    event: Evt.mapProgressChanged,
    isReached: (types) =>
      !!types?.includes(MapType.trialTower) &&
      s_sgmap.Ins.numberOf(ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower), MapType.trialTower) === 40,
  },
  {
    name: 'paysuc_lessthan_30min',
    event: Evt.firstRechargePaid,
    isReached: (row) => !!row && roleAge() < HALF_AN_HOUR,
  },
  {
    name: 'normalmap60',
    event: Evt.mainMapChanged,
    isReached: () => s_sgmap.Ins.numberOf(attribute(Attr.highestMap), MapType.mainLine) === 60,
  },
  { name: 'pay_largerthan_68rmb', event: Evt.rechargeOrderCreated, isReached: costs(6800) },
  {
    name: 'lottery_lagerthan_150',
    event: Evt.drawCountsChanged,
    isReached: (drawType) => drawType === HERO_DRAWS && ZXLotteryMgr.Ins.GetTotalNum(HERO_DRAWS) >= 150,
  },
  { name: 'on_sssr_card_geted', event: Evt.nineStarCardParsed, isReached: () => true },
  { name: 'paysuc_largerthan_30yuan', event: Evt.firstRechargePaid, isReached: costs(3000) },
  { name: 'vip_largerthan_3', attribute: Attr.growthVipLevel, isReached: () => attribute(Attr.growthVipLevel) >= 3 },
  {
    name: 'on_pvprank_largerthan_20',
    event: Evt.rankingArrived,
    isReached: (topType) => {
      const place = topType === POWER_RANKING ? ZXToptenzMgr.Ins.GetTData(POWER_RANKING)?.myPos : undefined;
      return !!place && place >= 1 && place <= 20;
    },
  },
  { name: 'svip_largerthan_2', event: Evt.vipLevelChanged, isReached: () => attribute(Attr.vipLevel) >= 2 },
];

const SEVEN_STARS = 'on_ssr_card_largerthan_15';

/** Tells the channel how far players come on the first day of their role: each milestone once a login. */
export class FstDayReportMgr {
  static get Ins(): FstDayReportMgr {
    return singleton(this);
  }

  /** The role is in its first day, and this build reports. */
  private mOpen = false;
  /** The ids of the heroes of seven stars that have come since the login. The server can send a hero several times. */
  private readonly sevenStars = new Set<number>();
  private readonly mRecords = new Set<string>();
  private readonly listeners = milestones.map((milestone) => ({
    milestone,
    listen: ({ data }: { data?: unknown }) => {
      if (!this.mRecords.has(milestone.name) && milestone.isReached(data as never)) this.Report(milestone.name);
    },
  }));

  constructor() {
    Observer.addEventListener(Evt.sevenStarCardParsed, this.OnSevenStars, this);
  }

  Init(): void {
    this.InitOpen();
    if (!this.mOpen) return;
    Observer.addEventListener(Evt.serverTimeApplied, this.InitOpen, this);
    for (const { milestone, listen } of this.listeners) {
      if ('event' in milestone) Observer.addEventListener(milestone.event, listen, this);
      else AttrObser.addEventListener(milestone.attribute, listen, this);
    }
    this.checkSevenStars();
  }

  private get mSSRNum(): number {
    return this.sevenStars.size;
  }

  IsOpen(): boolean {
    return this.mOpen;
  }

  private InitOpen(): void {
    const reports = gGameCfg.platform === REPORTING_PLATFORM || SDKProxy.Ins.IsNoneSDK;
    const open = reports && roleAge() < SVR_DATA.ONE_DAY_MSEC;
    if (this.mOpen && !open) this.stopListening();
    this.mOpen = open;
  }

  private stopListening(): void {
    Observer.removeEventListener(Evt.serverTimeApplied, this.InitOpen, this);
    for (const { milestone, listen } of this.listeners) {
      if ('event' in milestone) Observer.removeEventListener(milestone.event, listen, this);
      else AttrObser.removeEventListener(milestone.attribute, listen, this);
    }
  }

  /** They count from the login's own list on, which comes before the game is entered. */
  private OnSevenStars({ data: idCard }: Heard<'sevenStarCardParsed'>): void {
    this.sevenStars.add(idCard as number);
    if (BattleMgr.Ins.IsEnteredGame() && this.mOpen) this.checkSevenStars();
  }

  private checkSevenStars(): void {
    if (this.mSSRNum >= 15 && !this.mRecords.has(SEVEN_STARS)) this.Report(SEVEN_STARS);
  }

  private Report(name: string): void {
    SDKProxy.Ins.TakeAction(SDK_ACTION.REPORT_FST_DATA, name);
    this.mRecords.add(name);
  }

  private OnRelogin(): void {
    this.sevenStars.clear();
    this.mRecords.clear();
    this.stopListening();
  }

  ReloginClearData(): void {
    this.OnRelogin();
  }
}
