import { strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_guild_build } from '#game/data/tables/s_guild_build';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgGuild } from '#game/msg/MsgGuild';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { CheckItemNum, OpenAddRmb } from '#game/ui/common/main/spending';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { GuildLogAction } from '#wire/GuildCode';
import { Item } from '#wire/Item';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { type Build, Hall, type HallRecord } from './Hall';
import { E_LEAGUE_PRAY_TYPE, SENIOR_BUILD } from './hallRules';
import type { BuildLine } from './WndGuildHallTbl';

const CLOSED = 10000382;
const NO_GUILD = 10000383;
const BUILT_TODAY = 20004090;
const NEEDS_VIP = 20005104;
const FROM_DAILY_PACKS = 320000211;
/** The item that the daily packs bring. */
const BUILDING_PERMIT = 52;

/** The guild's hall. */
export class WndGuildHall extends Hall {
  static get Ins(): WndGuildHall {
    return singleton(this);
  }

  private readonly building = new RequestGuard(Evt.guildBuildAnswered);
  private readonly claiming = new ClaimGuard(Evt.guildRecordChanged);

  Open(): void {
    if (!FuncOpen(Func.guildHall)) errorTip_strGet(CLOSED);
    else if (!ZXGuildMgr.Ins.GetMyGuildInfo()) errorTip_strGet(NO_GUILD);
    else UIMgr.Ins.OpenWindow(WND.WndGuildHall);
  }

  override OnInit(): void {
    super.OnInit();
    closeWithGuild(this, this.OnGuildRecord);
    this.AddObserver(Evt.guildHallRedraw, this.OnUpdateUI);
    this.AddObserver(Evt.guildLogArrived, this.PartUI_ArrShow);
  }

  override AskServer(): void {
    ZXGuildMgr.Ins.QueryLog();
  }

  protected get record(): HallRecord | undefined {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild) return undefined;
    return {
      built: guild.todayBuildType,
      boxesTaken: guild.u8ActiveGiftProgress,
      points: guild.u32TodayActivePoint,
      builders: guild.guildTodayBuildNum,
      contribution: amountHeld(Item.contribution),
    };
  }

  protected get buildLines(): BuildLine[] {
    return ZXGuildMgr.Ins.GetGuildLogList()
      .filter(({ action }) => action === GuildLogAction.build)
      .map((line) => ({ time: line.timestamp, name: line.operatorName, growthVip: line.operatorGrowthVip, kind: line.param }));
  }

  protected buildOf(kind: number): Build | undefined {
    return s_guild_build.Ins.Query(kind);
  }

  protected claimBox(box: number): boolean {
    return this.claiming.send(MsgGuild.CreateGetActiveGiftReq(box));
  }

  protected OnBtnBuild(kind: number): void {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    const build = this.buildOf(kind);
    if (!guild || !s_guild_up.Ins.Query(guild.lev)) return;
    if (guild.todayBuildType > 0) errorTip_strGet(BUILT_TODAY);
    else if (kind === E_LEAGUE_PRAY_TYPE.eLPT_3 && !s_vip2.Ins.QueryVipNum(SENIOR_BUILD)) askThen(strGet(NEEDS_VIP), OpenAddRmb);
    else if (build) this.pay(kind, build);
  }

  private pay(kind: number, { sk_cost_type: cost, sk_cost_num: amount }: Build): void {
    const isOnSale = cost === BUILDING_PERMIT && areDailyPacksOnSale();
    if (!cost || CheckItemNum(cost, amount, !isOnSale)) this.building.send(MsgGuild.CreateBuildGuildHall(kind));
    else if (isOnSale) askThen(strHtmlFormat(FROM_DAILY_PACKS, item.GetName(cost)), () => ZXGoFuncMgr.Ins.OnGoFunc(Func.dailyCashPacks));
  }

  private OnGuildRecord(): void {
    const { awaited } = this.chests;
    if (awaited && (this.record?.boxesTaken ?? 0) >= awaited) this.UpdatePrayInfo();
    this.OnUpdateUI();
  }
}

function areDailyPacksOnSale(): boolean {
  const activity = FuncOpen(Func.dailyCashPacks) && getWnd('WndDailyCash').GetOpenActID();
  return !!activity && !ActInfoMgr.Ins.QueryIsDone(activity);
}

registerWindow('WndGuildHall', WndGuildHall, {});
registerEntrance([Func.guildHall, Func.guildGoal2701], { open: () => WndGuildHall.Ins.Open() });
