import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_league_box_stage } from '#game/data/tables/s_league_box_stage';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { chestsOf, HOLY_LINES, isLineOpen, nextMapOn } from '#game/ui/family/holyLand/holyLines';
import { E_LEAGUE_JOB_TYPE, MADEL_CAN_PK } from '#game/ui/family/league/leagueRecords';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { FuncOpen } from '../check';
import { DailyFirstLoginTimeFlag } from '../DailyFirstLoginTimeFlag';
import { ZXFlagBase } from '../ZXFlagBase';
import { AuctionFlag } from './AuctionFlag';

export enum E_LEAGUE_FUNC_TYPE {
  e_league_beg,
  e_league_king,
  /** The offered tasks. */
  e_league_glory,
  e_league_box,
  e_league_auction,
  e_league_holyland,
  e_league_end,
}

/** The red dots of the family. */
export class LeagueFlag extends ZXFlagBase {
  static get Ins(): LeagueFlag {
    return singleton(this);
  }

  private readonly mFlagAll = new Map<E_LEAGUE_FUNC_TYPE, boolean>();

  override Init(): boolean {
    Observer.addEventListenerGroup([Evt.newDay, Evt.newHour], this.Notify, this);
    for (const group of [AchieveGroup.gloryUpgrade, AchieveGroup.gloryTasks, AchieveGroup.holyLandChests])
      AchieveObserver.addEventListenerGroup(group, this.Notify, this);
    AchieveObserver.addEventListener(AchieveType.familyKingRewards, this.NotifyKing, this);
    Observer.addEventListener(Evt.mapProgressChanged, this.NotifyKing, this);
    this.DoUpdate();
    return super.Init();
  }

  GetFlag(kind: E_LEAGUE_FUNC_TYPE): boolean {
    return !!this.mFlagAll.get(kind);
  }

  GetFlagAll(): boolean {
    return FuncOpen(Func.league) && this.GetObjFlag(this.mFlagAll);
  }

  /** Whether the stage is over, and the player has earned its box but not claimed it. */
  GetLeagueBoxFlag(stage: number): boolean {
    if (!ZXComAttrMgr.Ins.Query(Attr.serverOpenTime, 0) || s_league_box_stage.Ins.GetCurBoxLev() <= stage) return false;
    const [box, own] = [ZXLeagueMgr.Ins.GetLeagueBoxCanGet(stage), ZXLeagueMgr.Ins.GetLeagueUserActPoint(stage)];
    return !!box && !!own && !own.bGet && own.point >= box.sk_get_activity;
  }

  /** Sets the dot at once. The next update corrects it. */
  NotifyKing(): void {
    this.mFlagAll.set(E_LEAGUE_FUNC_TYPE.e_league_king, true);
    this.Notify();
  }

  NotifyAuction(): void {
    this.setFlagAuction();
    this.Notify();
  }

  SetFlagGlory(): void {
    this.mFlagAll.set(E_LEAGUE_FUNC_TYPE.e_league_glory, !!getWnd('WndFamilyOfferReward').GetFlag());
  }

  override DoUpdate(): void {
    const stages = Array.from({ length: ZXLeagueMgr.Ins.LeagueLev - 1 }, (_, i) => i + 1);
    this.mFlagAll.set(E_LEAGUE_FUNC_TYPE.e_league_king, FuncOpen(Func.familyKing) && ladderCalls());
    this.SetFlagGlory();
    this.mFlagAll.set(E_LEAGUE_FUNC_TYPE.e_league_box, !isShopClosed() && stages.some((stage) => this.GetLeagueBoxFlag(stage)));
    this.mFlagAll.set(E_LEAGUE_FUNC_TYPE.e_league_holyland, FuncOpen(Func.holyLand) && HOLY_LINES.some((_, line) => holyLineCalls(line)));
    this.setFlagAuction();
  }

  /** Without these listeners, the records of the next login cannot set the king's dot before `Init` has computed it. */
  ReloginClearData(): void {
    AchieveObserver.removeEventListener(AchieveType.familyKingRewards, this.NotifyKing, this);
    Observer.removeEventListener(Evt.mapProgressChanged, this.NotifyKing, this);
    this.mFlagAll.clear();
  }

  private setFlagAuction(): void {
    if (!isShopClosed()) this.mFlagAll.set(E_LEAGUE_FUNC_TYPE.e_league_auction, AuctionFlag.Ins.LeagueMail);
  }
}

const isShopClosed = () => gGameAdp.GetData().IsIOSShopClose();

/** Whether a chapter reward can be claimed, a guard can be fought, or a member below the king has not opened the ladder today. */
function ladderCalls(): boolean {
  if (s_achieve.Ins.QueryCanGet(AchieveType.familyKingRewards)) return true;
  const own = ZXLeagueMgr.Ins.GetLeagueUserInfo();
  if (!own) return false;
  if (own.medalLev < MADEL_CAN_PK && ZXActivityMapMgr.Ins.GetInfo(MapType.familyKingLadder)?.RemainAmount) return true;
  return own.job !== E_LEAGUE_JOB_TYPE.LEAGUE_JOB_1 && !DailyFirstLoginTimeFlag.Ins.GetFirstLoginBit(DailyFlag.familyKingOpened);
}

/** Whether the line's chapter has a map left, or one of its chests can be claimed. */
const holyLineCalls = (line: number): boolean => (isLineOpen(line) && !!nextMapOn(line)) || !!s_achieve.Ins.QueryCanGet(chestsOf(line));
