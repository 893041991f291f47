/*
 * Keeps the client's copy of the player's guild in memory and answers questions about it from
 * there. Query methods send requests without waiting, while the parse methods read records from a
 * buffer into the shared fields and then refresh flags or raise events. Windows therefore read the
 * state again when an event arrives. A record may stay behind with `idGuild` 0, so code that needs
 * a guild goes through `GetMyGuildInfo`. Red packages, their logs and the player's own shares sit
 * in three maps keyed by package id, and what is still open to the player follows from combining
 * them.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgGuild } from '#game/msg/MsgGuild';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { IsMe } from '#game/ui/common/main/players';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { refreshCostOf } from '#game/ui/shop/goods/prices';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgGuild';
import * as packageWire from '#wire/MsgT7VQ2';
import { Ranking } from '#wire/Ranking';
import {
  FINISHED_A_PAGE,
  type GuildRedPackageInfo,
  type GuildRedPackageLog,
  hasExpired,
  hasTakesLeft,
  isEmptied,
  RED_PACKAGE_LIFE_S,
  rechargeOf,
} from '../redPackage/redPackages';
import {
  GUILD_SKILLS,
  type GuildJoinInfo,
  type GuildListInfo,
  type GuildLogInfo,
  type GuildMemberInfo,
  type MyGuildInfo,
} from './guildRecords';
import { hasRight } from './membership';

/** The data set of the role's own attributes. */
const ROLE_SET = 1;
const NO_JOB = -1;
const LOG_LINES = 20;

/** The player's guild as the server last told it: its record, its lists and its red packages. */
export class ZXGuildMgr {
  static get Ins(): ZXGuildMgr {
    return singleton(this);
  }

  /** How many red packages of the guild are finished; -1 before the server was asked. */
  mRPOverNum = -1;

  /**
   * After `ExitGuild` the object stays with `idGuild` 0, so its presence alone does not prove
   * membership. `GetMyGuildInfo` makes that test.
   */
  private mMyGuildInfo?: MyGuildInfo;
  private mGuildList: GuildListInfo[] = [];
  private mMemberList: GuildMemberInfo[] = [];
  private mJoinList: GuildJoinInfo[] = [];
  private mLogList: GuildLogInfo[] = [];
  /**
   * 0 means that no level is known yet, which keeps the first record from counting as a change of
   * level.
   */
  private mOldGuildLev = 0;
  private mIsLogin = true;
  private mGetedInfoOnce = false;

  /**
   * Also holds packages whose `idGuild` is 0. `ExitGuild` leaves those in place and removes the
   * others.
   */
  private readonly mRPInfoList = new Map<number, GuildRedPackageInfo>();
  private readonly mRPLogList = new Map<number, GuildRedPackageLog[]>();
  /** The player's own shares, by the id of the package. */
  private readonly mRPMyGetRedList = new Map<number, GuildRedPackageLog>();

  // ---- the guild

  /** Undefined while the player has no guild. */
  GetMyGuildInfo(): MyGuildInfo | undefined {
    return this.mMyGuildInfo?.idGuild ? this.mMyGuildInfo : undefined;
  }

  /** The player's job in his guild; -1 without a guild. */
  GetMyJob(): number {
    return this.GetMyGuildInfo()?.job ?? NO_JOB;
  }

  /**
   * Hands out the live array, as the other list getters do, so a caller that changes it changes
   * the manager's state.
   */
  GetGuildList(): GuildListInfo[] {
    return this.mGuildList;
  }

  GetMemberList(): GuildMemberInfo[] {
    return this.mMemberList;
  }

  GetJoinList(): GuildJoinInfo[] {
    return this.mJoinList;
  }

  GetGuildLogList(): GuildLogInfo[] {
    return this.mLogList;
  }

  /**
   * Depends on the member list, not on the guild record, so it is undefined until a list with the
   * player in it has arrived.
   */
  MyGuildMemberMe(): GuildMemberInfo | undefined {
    return this.mMemberList.find(({ idMember }) => IsMe(idMember));
  }

  GetIsInGuild(idUser: number): boolean {
    return this.mMemberList.some(({ idMember }) => idMember === idUser);
  }

  /**
   * The guild and the right to refresh are required in each case. With `checkLimit` false that is
   * enough. Otherwise `byCost` picks one test: true asks whether the player can pay, false whether
   * the refreshes already made are below the configured number.
   */
  GetCanRefreshShop(shopType: number = ShopType.guild, checkLimit = true, byCost = true): boolean {
    const guild = this.GetMyGuildInfo();
    if (!guild || !hasRight('sk_refresh_shop')) return false;
    if (!checkLimit) return true;
    if (!byCost) return guild.nShopRefreshNum < s_config.Ins.QueryVal('GUILE_SHOP_REFRESH_NUM');
    const cost = refreshCostOf(shopType);
    return !!cost && CheckItemNum(cost.item, cost.num);
  }

  OnLoginEnd(): void {
    MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
  }

  /** Asks for the applications, if the player is one of those who decide on them. */
  CreateJoinGuildList(): void {
    if (hasRight('sk_add_member')) MsgGuild.CreateMSGGUILD_GET_JOINLIST_REQ().send();
  }

  QueryMembers(): void {
    const guild = this.GetMyGuildInfo();
    if (guild) MsgGuild.CreateMSGGUILD_GET_MEMBERLIST_REQ(guild.idGuild, 0, guild.memberNum + 1).send();
  }

  /** Called when a skill level or the total contribution has changed as an attribute. */
  UpdateSkill(attribute: number, value: number): void {
    const guild = this.GetMyGuildInfo();
    if (!guild) return;
    // The total contribution has no row in `GUILD_SKILLS`, so it is matched first. For an
    // attribute that is in neither place `field` is undefined and the record stays as it is,
    // though the skill flag is still told.
    const field =
      attribute === Attr.guildContributionTotal ? 'totalDevote' : GUILD_SKILLS.find((one) => one.attribute === attribute)?.field;
    if (field) guild[field] = value;
    GuildFlag.Ins.NotifySkill();
  }

  /**
   * Only the id of the record is zeroed. The next record with a guild then differs from the id
   * before it, and `parseMyGuildInfo` treats it as a new guild.
   */
  ExitGuild(): void {
    if (this.mMyGuildInfo) this.mMyGuildInfo.idGuild = 0;
    this.mMemberList = [];
    this.mJoinList = [];
    this.mLogList = [];
    this.mRPOverNum = -1;
    for (const [id, { idGuild }] of this.mRPInfoList) if (idGuild) this.mRPInfoList.delete(id);
    GuildFlag.Ins.FstSetGuildInfo();
  }

  /** Asks for the latest lines of the guild's log. */
  QueryLog(): void {
    if (this.GetMyGuildInfo()) MsgGuild.CreateMSGGUILD_QUERYLOG_REQ(1, LOG_LINES).send();
  }

  parseMyGuildInfo(buf: InBuffer): void {
    // Has to be read before the merge below, which overwrites the id in the same object.
    const idBefore = this.mMyGuildInfo?.idGuild ?? 0;
    // Merging into the existing object keeps references from `GetMyGuildInfo` current after an
    // update.
    const guild = Object.assign(this.mMyGuildInfo ?? {}, readRecord(buf, wire.parseMyGuildInfo));
    this.mMyGuildInfo = guild;
    mirrorInAttributes(guild);
    GuildFlag.Ins.Notify();
    GuildFlag.Ins.NotifyAtItem();
    // True on joining, on changing guilds and on a record that takes the guild away, but not on a
    // plain update of the same guild.
    if (guild.idGuild !== idBefore) {
      GuildFlag.Ins.FstSetGuildInfo();
      AuctionMgr.Ins.QueryGuildAuctionInfo();
    }
    // The battle has a dot only for entrants. The player may have just logged in, a mate may have registered the guild, or a battle has ended.
    const isEntrant = ZXToptenzMgr.Ins.GetMyPos(Ranking.guildBattleEntry) > 0;
    // The ranking is fetched only when it disagrees with the record about whether the guild has
    // entered, so ordinary updates cause no request.
    if (isEntrant !== !!guild.u8JoinGuildBattle) ZXToptenzMgr.Ins.UpdateData(Ranking.guildBattleEntry, 0, 5, true);
    Observer.dispatchEvent(Evt.guildRecordChanged);

    // The old level must be compared before it is overwritten. Going from 2 to 3 raises the event;
    // going from 0 to 2 does not.
    if (this.mOldGuildLev && this.mOldGuildLev !== guild.lev) Observer.dispatchEvent(Evt.guildLevelChanged);
    this.mOldGuildLev = guild.lev;
    if (this.mIsLogin) ActInfoFlag.Ins.Notify();
    this.mIsLogin = false;
    if (!this.mGetedInfoOnce) Observer.dispatchEvent(Evt.firstGuildRecord);
    this.mGetedInfoOnce = true;
  }

  parseGuildListInfo(buf: InBuffer): void {
    this.mGuildList.push(readRecord(buf, wire.guild));
  }

  parseMemberListInfo(buf: InBuffer): void {
    // The position is shifted by one so that 0 can stand for unranked: -1 from the server becomes
    // 0, and 0 becomes 1.
    for (const member of readRecord(buf, wire.parseMemberListInfo)) this.mMemberList.push({ ...member, pvpPos: member.pvpPos + 1 });
  }

  parseJoinListInfo(buf: InBuffer): void {
    this.mJoinList.push(...readRecord(buf, wire.parseJoinListInfo));
  }

  parseLogListInfo(buf: InBuffer): void {
    this.mLogList.push(...readRecord(buf, wire.parseLogListInfo));
  }

  // ---- red packages

  GetRPInfo(id: number): GuildRedPackageInfo | undefined {
    return this.mRPInfoList.get(id);
  }

  GetAllRPInfo(): ReadonlyMap<number, GuildRedPackageInfo> {
    return this.mRPInfoList;
  }

  /** The members who have taken something from an envelope, the first one first. */
  GetRPLog(id: number): readonly GuildRedPackageLog[] | undefined {
    return this.mRPLogList.get(id);
  }

  GetMyRedGetLog(id: number): GuildRedPackageLog | undefined {
    return this.mRPMyGetRedList.get(id);
  }

  CheckRPHasGet(id: number): boolean {
    return this.mRPMyGetRedList.has(id);
  }

  /**
   * An unknown package, one of another guild and one finished for the player are refused whatever
   * the switches say. The two switches add the tests for age and for the daily limit.
   */
  CheckRPCanGet(id: number, testExpiry: boolean, testDailyLimit: boolean): boolean {
    const info = this.GetRPInfo(id);
    if (!info || !this.isOfMyGuild(info) || this.isFinished(info)) return false;
    return !(testExpiry && hasExpired(info)) && (!testDailyLimit || hasTakesLeft());
  }

  /** Asks for the next page of finished packages, if there is one. */
  QueryOverRPInfo(): void {
    if (!this.GetMyGuildInfo()) return;
    // Counts with the same `isFinished` as `CheckRPCanGet`, so a package from which the player has
    // taken his share counts even if others can still take from it.
    const held = [...this.mRPInfoList.values()].filter((info) => this.isOfMyGuild(info) && this.isFinished(info)).length;
    // A total of -1 asks for page 1, whose answer brings the total. Later the page follows from
    // the number held, so a page held only in part is asked for again; its records merge by id and
    // add no duplicates.
    if (this.mRPOverNum < 0) MsgT7VQ2.CreateGuildRedPackageQueryOver(1).send();
    else if (held < this.mRPOverNum) MsgT7VQ2.CreateGuildRedPackageQueryOver(Math.floor(held / FINISHED_A_PAGE) + 1).send();
  }

  parseRedPackageInfo(buf: InBuffer, notify = true): GuildRedPackageInfo {
    const record = readRecord(buf, packageWire.guildRedPackage);
    // Times are in seconds. A package without a `putTime` ages from its creation instead.
    const expriedTime = (record.putTime || record.createTime) + RED_PACKAGE_LIFE_S;
    const info = Object.assign(this.GetRPInfo(record.idRedPackage) ?? {}, record, { expriedTime });
    this.mRPInfoList.set(info.idRedPackage, info);
    if (notify) Observer.dispatchEvent(Evt.guildRedPackagesChanged, [info.idRedPackage]);
    return info;
  }

  parseRedPackageLog(buf: InBuffer, notify = true): GuildRedPackageLog {
    const share = readRecord(buf, packageWire.redPackageLog);
    this.addShare(share);
    if (notify) Observer.dispatchEvent(Evt.guildRedPackageLogsChanged, [share.idRedPackage]);
    return share;
  }

  /**
   * Stores the whole batch first and then raises a single event. Its ids are ordered by the time
   * of the first share listed for each package, the earliest first.
   */
  parseRedPackageLogList(buf: InBuffer): void {
    const firstTimes = new Map<number, number>();
    for (const share of readRecord(buf, packageWire.parseRedPackageLogList)) {
      this.addShare(share);
      if (!firstTimes.has(share.idRedPackage)) firstTimes.set(share.idRedPackage, share.receiveTime);
    }
    const ids = [...firstTimes].sort(([, a], [, b]) => a - b).map(([id]) => id);
    Observer.dispatchEvent(Evt.guildRedPackageLogsChanged, ids);
  }

  // ---- relogin

  Clear(): void {
    // Goes further than `ExitGuild`: the list of guilds, all packages and their logs go too, and
    // the login flags are reset so that the next record counts as the first again.
    this.mMyGuildInfo = undefined;
    this.mGuildList = [];
    this.mMemberList = [];
    this.mJoinList = [];
    this.mLogList = [];
    this.mOldGuildLev = 0;
    this.mIsLogin = true;
    this.mGetedInfoOnce = false;
    this.mRPOverNum = -1;
    for (const records of [this.mRPInfoList, this.mRPLogList, this.mRPMyGetRedList]) records.clear();
  }

  ReloginClearData(): void {
    this.Clear();
  }

  private isOfMyGuild(info: GuildRedPackageInfo): boolean {
    // Without a guild the right side is undefined, so even a package with `idGuild` 0 does not
    // match.
    return !!rechargeOf(info) && info.idGuild === this.GetMyGuildInfo()?.idGuild;
  }

  private isFinished(info: GuildRedPackageInfo): boolean {
    return isEmptied(info) || this.CheckRPHasGet(info.idRedPackage);
  }

  private addShare(share: GuildRedPackageLog): void {
    const { idRedPackage: id, idReceiver } = share;
    const shares = this.mRPLogList.get(id) ?? [];
    // One share a receiver: a repeated record is dropped and the first one stays. Logs may arrive
    // singly or in lists, so the same share can come twice.
    if (!shares.some((other) => other.idReceiver === idReceiver)) shares.push(share);
    // Sorting at each insertion keeps the order by time that `GetRPLog` promises, whatever order
    // the records arrive in.
    shares.sort((a, b) => a.receiveTime - b.receiveTime);
    this.mRPLogList.set(id, shares);
    if (IsMe(idReceiver) && !this.CheckRPHasGet(id)) this.mRPMyGetRedList.set(id, share);
  }
}

/**
 * Copies four counters of the guild record into the role's attributes, so that code reading
 * attributes sees the same numbers. It runs on each record, including one that takes the guild
 * away.
 */
function mirrorInAttributes(guild: MyGuildInfo): void {
  const attributes = ZXComAttrMgr.Ins;
  attributes.Update(Attr.guildShopPurchases, guild.nShopBuyNum, ROLE_SET);
  attributes.Update(Attr.guildHelpsGiven, guild.nGuildHelpNum, ROLE_SET);
  attributes.Update(Attr.guildShopPoints, guild.i64ShopRefreshPoint, ROLE_SET);
  attributes.Update(Attr.joinedGuildBattle, guild.u8JoinGuildBattle, ROLE_SET);
}
