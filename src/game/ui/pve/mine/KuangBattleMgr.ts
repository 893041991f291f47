import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_ore_vein } from '#game/data/tables/s_ore_vein';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { IsMineOpenTime } from '#game/model/time';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgT7VQ2';
import type { GuildOreVeinCaptureInfo, OreVeinCaptureInfo, OreVeinRandAddInfo, UserOreVeinInfo } from './mineRecords';
import { captureOf, isSamePlace, PRIVATE_MINE, placeOf, SetMyPirvateData } from './mineRecords';
import { fightPointsOf } from './rates';
import { chainOf, isHeldWhole, MID_POS, MineFight, POSITIONS } from './veins';

/** The mine as the server has told it: who holds what, the player's own state, and what a battle leaves for its result. */
export class KuangBattleMgr {
  static get Ins(): KuangBattleMgr {
    return singleton(this);
  }

  readonly mMidPos = MID_POS;
  /** The ore that an attacker would take from other holders, by player. */
  readonly mStoneMap = new Map<number, number>();
  /** How much ore of the player's has last stopped waiting: what he has collected. */
  mCollected = 0;
  /** The position whose HP were remembered before the last battle. */
  mLastSkId = 0;
  /** The positions of the player's chain with his own; 0 while he holds none in an area. */
  mConnectPeopleNum = 0;

  /** Captured veins by area and position, without the private mine. */
  private readonly kuangDic = new Map<number, Map<number, OreVeinCaptureInfo>>();
  /** The holders' chain bonuses, by area and position. */
  private readonly mAllAddition = new Map<number, Map<number, number>>();
  /** By area: the positions that support the holder of the middle. */
  private readonly mMidMap = new Map<number, number[]>();
  private mPrivate?: OreVeinCaptureInfo;
  private mMyKuang?: OreVeinCaptureInfo;
  private personInfo?: UserOreVeinInfo;
  private mGuildOccupyObj: readonly GuildOreVeinCaptureInfo[] = [];
  private mOreVeinRandAddInfo: readonly OreVeinRandAddInfo[] = [];
  private mBattleLastPercent = 0;
  private mLastTarget = 0;
  private mAtkReachNum = 0;
  private mScore = 0;
  /** An attack has been asked for, and the state that follows it has not come yet. */
  private isScoreDue = false;

  // ---- the player

  OnInitQueryMy(): void {
    if (FuncOpen(Func.mine)) MsgT7VQ2.OnInitQueryMy().send();
  }

  get IsBattleClose(): boolean {
    return !IsMineOpenTime();
  }

  getPersonInfo(): UserOreVeinInfo | undefined {
    return this.personInfo;
  }

  GetMyViePos(): number {
    return this.personInfo?.u8ViePos ?? 0;
  }

  GetIsHavePos(): boolean {
    return this.GetMyViePos() > 0;
  }

  getHasPrivatePos(): boolean {
    return !!this.mPrivate;
  }

  GetMyKuangInfo(): OreVeinCaptureInfo | undefined {
    return this.mPrivate ?? this.mMyKuang;
  }

  GetReachStone(idUser: number): number {
    return (IsMe(idUser) ? this.personInfo?.u32CurCaptureOreStone : this.mStoneMap.get(idUser)) ?? 0;
  }

  GetCurCapurePoint(): number {
    return this.personInfo?.u32CurCapturePoint ?? 0;
  }

  GetMyDailyPoint(): number {
    return this.personInfo?.u32TodayPoint ?? 0;
  }

  GetMyWeekPoint(): number {
    return this.personInfo?.u32WeeklyPoint ?? 0;
  }

  /** Seconds until he may attack again. */
  get cooldownLeft(): number {
    return Math.max(0, (this.personInfo?.battleCD ?? 0) - TimeSeviceGet.Ins.NowSec);
  }

  // ---- his guild

  GetGuildDailyPoint(): number {
    return ZXGuildMgr.Ins.GetMyGuildInfo()?.u32DaylyPoint ?? 0;
  }

  GetGuildWeekPoint(): number {
    return ZXGuildMgr.Ins.GetMyGuildInfo()?.u32WeeklyPoint ?? 0;
  }

  GetGuildOccupy(): readonly GuildOreVeinCaptureInfo[] {
    return this.mGuildOccupyObj;
  }

  // ---- positions

  /** Captured veins by position. A vein that was left has a record without a player. */
  getBattleInfos(group: number): ReadonlyMap<number, OreVeinCaptureInfo> | undefined {
    return this.kuangDic.get(group);
  }

  /** Undefined where the guard is. */
  getBattleInfo(group: number, pos: number): OreVeinCaptureInfo | undefined {
    const filed = isSamePlace({ group, pos }, PRIVATE_MINE) ? this.mPrivate : this.getBattleInfos(group)?.get(pos);
    return filed?.idUser ? filed : undefined;
  }

  GetMideUser(group: number): OreVeinCaptureInfo | undefined {
    return this.getBattleInfo(group, MID_POS);
  }

  GetOrePos(group: number, pos: number): number {
    return s_ore_vein.Ins.GetItemByGroupPos(group, pos)?.sk_id ?? 0;
  }

  GetMineBattleType(group: number, pos: number): MineFight {
    const holder = this.getBattleInfo(group, pos);
    if (!holder) return MineFight.guard;
    return IsMe(holder.idUser) ? MineFight.own : MineFight.holder;
  }

  /** Whether the holder of the middle fights for this position. */
  GetIsHaveHelper(group: number, pos: number): boolean {
    return !!this.mMidMap.get(group)?.includes(pos);
  }

  /** The guild that holds a whole area. */
  GetAllGroupIsOneGuildName(group: number): string {
    return (isHeldWhole((pos) => this.getBattleInfo(group, pos)?.guildName) && this.GetMideUser(group)?.guildName) || '';
  }

  /** Undefined once its time is over. */
  GetOreVeinRandAddInfo(group: number): OreVeinRandAddInfo | undefined {
    return this.mOreVeinRandAddInfo.find((rate) => rate.group === group && rate.nEndTime > TimeSeviceGet.Ins.NowSec);
  }

  // ---- chain bonuses, in ten-thousandths; they are worked out again whenever a holder changes

  GetAddition(group: number, pos: number): number {
    return this.mAllAddition.get(group)?.get(pos) ?? 0;
  }

  /** The player's own. */
  get Addition(): number {
    return ZX_GLOBAL.getScoreAddtionByNum(this.mConnectPeopleNum);
  }

  /** How many of `others` are chained to a position, directly or through each other. */
  getClosePos(pos: number, others: readonly number[]): number {
    return chainOf(pos, others).length - 1;
  }

  /** Whether `others` link a position with the middle one, neighbour by neighbour. */
  CheckEndConnect(pos: number, others: readonly number[]): boolean {
    return pos !== MID_POS && chainOf(pos, others).includes(MID_POS);
  }

  setMyAddition(): void {
    const own = this.personInfo;
    this.mConnectPeopleNum = own?.group ? 1 + this.getClosePos(own.pos, this.matesOf(own.group, own.pos)) : 0;
  }

  SetAllAddition(group: number): void {
    const bonusOf = (pos: number) => ZX_GLOBAL.getScoreAddtionByNum(1 + this.getClosePos(pos, this.matesOf(group, pos)));
    const backed = POSITIONS.filter((pos) => this.CheckEndConnect(pos, this.matesOf(group, pos)));
    this.mAllAddition.set(group, new Map(POSITIONS.map((pos) => [pos, bonusOf(pos)])));
    this.mMidMap.set(group, backed);
  }

  // ---- from a battle to its result

  SetLastTarget(idOreVein: number): void {
    this.mLastTarget = idOreVein;
    this.mScore = 0;
    this.isScoreDue = true;
  }

  /** The position that was attacked last. */
  GetLastTarget(): number {
    return this.mLastTarget;
  }

  SetLastHpPercent(group: number, pos: number): void {
    const defender = this.getBattleInfo(group, pos);
    this.mBattleLastPercent = defender?.u8HpPercent ?? 0;
    this.mLastSkId = defender?.sk_id ?? 0;
  }

  GetLastHpPercent(): number {
    return this.mBattleLastPercent;
  }

  GetCurHpPercent(idOreVein: number): number {
    const { group, pos } = placeOf(idOreVein);
    return this.getBattleInfo(group, pos)?.u8HpPercent ?? 0;
  }

  SetAtkReachNum(count: number): void {
    this.mAtkReachNum = count;
  }

  GetAtkReachNum(): number {
    return this.mAtkReachNum;
  }

  /** The points that the last attack has brought beyond those of every fight. */
  get Score(): number {
    return this.mScore;
  }

  // ---- what the server sends

  SetOneBattleInfo(buf: InBuffer, idSelf: number, notify = false): void {
    const holder = captureOf(readRecord(buf, wire.OreVeinBattleInfo.body.item));
    const { group, pos, idUser } = holder;
    this.kuangDic.set(group, (this.kuangDic.get(group) ?? new Map()).set(pos, holder));
    if (idUser === idSelf) {
      this.mMyKuang = holder;
      this.mPrivate = isSamePlace(holder, PRIVATE_MINE) ? holder : undefined;
    } else if (isSamePlace(this.mMyKuang, holder)) this.mMyKuang = undefined;
    this.SetAllAddition(group);
    this.setMyAddition();
    if (notify) Observer.dispatchEvent(Evt.mineOccupantFiled);
  }

  parseUserOreVein(buf: InBuffer): void {
    const record = readRecord(buf, wire.UserOreVeinInfo);
    const waited = this.personInfo?.u32CurCaptureOreStone ?? 0;
    if (waited > record.u32CurCaptureOreStone) this.mCollected = waited - record.u32CurCaptureOreStone;
    if (this.isScoreDue) this.mScore = Math.max(0, record.u32TodayPoint - this.GetMyDailyPoint() - fightPointsOf(this.mLastTarget));
    this.isScoreDue = false;
    this.personInfo = { ...record, ...placeOf(record.u8ViePos) };
    if (this.mMyKuang?.sk_id !== record.u8ViePos) this.mMyKuang = undefined;
    this.setMyAddition();
  }

  parsePersonalOreVein(buf: InBuffer): void {
    const record = readRecord(buf, wire.PersonalOreVeinInfo);
    this.mPrivate = record.nEndTime > 0 ? SetMyPirvateData(record) : undefined;
  }

  parseGuildCaptures(buf: InBuffer): void {
    this.mGuildOccupyObj = readRecord(buf, wire.GuildOreVeinCaptureInfo).map((record) => ({ ...record, ...placeOf(record.u8ViePos) }));
  }

  parseRandAdds(buf: InBuffer): void {
    this.mOreVeinRandAddInfo = readRecord(buf, wire.OreVeinRandAddInfo);
  }

  clearCache(): void {
    Object.assign(this, new KuangBattleMgr());
  }

  ReloginClearData(): void {
    this.clearCache();
  }

  /** The other positions of an area that the holder's guild has. */
  private matesOf(group: number, pos: number): number[] {
    const guild = this.getBattleInfo(group, pos)?.guildName;
    return guild ? POSITIONS.filter((other) => other !== pos && this.getBattleInfo(group, other)?.guildName === guild) : [];
  }
}
