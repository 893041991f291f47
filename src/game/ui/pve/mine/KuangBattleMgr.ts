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

/** The data of the mine: who holds which position, the player's own state, and what the result of a battle needs to know. */
export class KuangBattleMgr {
  static get Ins(): KuangBattleMgr {
    return singleton(this);
  }

  readonly mMidPos = MID_POS;
  /** Player id → the ore that an attacker could take from him. */
  readonly mStoneMap = new Map<number, number>();
  /** The ore that the player has collected last. */
  mCollected = 0;
  /** The position whose HP `SetLastHpPercent` has stored before the last battle. */
  mLastSkId = 0;
  /** How many positions are in the player's chain, with his own; 0 if he holds none in an area. */
  mConnectPeopleNum = 0;

  /** Area → position → its holder. The private mine is not in it. */
  private readonly kuangDic = new Map<number, Map<number, OreVeinCaptureInfo>>();
  /** Area → position → the bonus of the holder's chain. */
  private readonly mAllAddition = new Map<number, Map<number, number>>();
  /** Area → the positions for which the holder of the middle fights. */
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

  /** Seconds until the player may attack again. */
  get cooldownLeft(): number {
    return Math.max(0, (this.personInfo?.battleCD ?? 0) - TimeSeviceGet.Ins.NowSec);
  }

  // ---- the player's guild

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

  /** Position → its holder. If he has left it, the record has no player. */
  getBattleInfos(group: number): ReadonlyMap<number, OreVeinCaptureInfo> | undefined {
    return this.kuangDic.get(group);
  }

  /** The holder of a position. Undefined if only the guard is there. */
  getBattleInfo(group: number, pos: number): OreVeinCaptureInfo | undefined {
    const filed = isSamePlace({ group, pos }, PRIVATE_MINE) ? this.mPrivate : this.getBattleInfos(group)?.get(pos);
    return filed?.idUser ? filed : undefined;
  }

  GetMideUser(group: number): OreVeinCaptureInfo | undefined {
    return this.getBattleInfo(group, MID_POS);
  }

  /**
   * The player who defends a position: its holder, or the one of the middle, who fights for it. If that is the player himself, the holder has
   * to defend it, since nobody fights against himself.
   */
  GetDefender(group: number, pos: number): OreVeinCaptureInfo | undefined {
    const backer = this.GetIsHaveHelper(group, pos) ? this.GetMideUser(group) : undefined;
    return backer && !IsMe(backer.idUser) ? backer : this.getBattleInfo(group, pos);
  }

  GetOrePos(group: number, pos: number): number {
    return s_ore_vein.Ins.GetItemByGroupPos(group, pos)?.sk_id ?? 0;
  }

  GetMineBattleType(group: number, pos: number): MineFight {
    const holder = this.getBattleInfo(group, pos);
    if (!holder) return MineFight.guard;
    return IsMe(holder.idUser) ? MineFight.own : MineFight.holder;
  }

  /** Whether the holder of the middle position fights for this one. */
  GetIsHaveHelper(group: number, pos: number): boolean {
    return !!this.mMidMap.get(group)?.includes(pos);
  }

  /** The name of the guild that holds all positions of an area; empty if there is none. */
  GetAllGroupIsOneGuildName(group: number): string {
    return (isHeldWhole((pos) => this.getBattleInfo(group, pos)?.guildName) && this.GetMideUser(group)?.guildName) || '';
  }

  /** The running multiplier of an area; undefined if there is none. */
  GetOreVeinRandAddInfo(group: number): OreVeinRandAddInfo | undefined {
    return this.mOreVeinRandAddInfo.find((rate) => rate.group === group && rate.nEndTime > TimeSeviceGet.Ins.NowSec);
  }

  // ---- bonuses for chains of positions, in ten-thousandths; they are updated whenever a holder changes

  GetAddition(group: number, pos: number): number {
    return this.mAllAddition.get(group)?.get(pos) ?? 0;
  }

  /** The bonus of the player's own chain. */
  get Addition(): number {
    return ZX_GLOBAL.getScoreAddtionByNum(this.mConnectPeopleNum);
  }

  /** How many of the positions `others` are linked to a position, directly or through each other. */
  getClosePos(pos: number, others: readonly number[]): number {
    return chainOf(pos, others).length - 1;
  }

  /** Whether `others` form a chain from a position to the middle one. */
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

  // ---- data that the result of a battle needs

  SetLastTarget(idOreVein: number): void {
    this.mLastTarget = idOreVein;
    this.mScore = 0;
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

  /** The points from the last attack, without those that every fight gives. */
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
    // Points from digging may arrive between the attack and its result. Only the record in which the player has won the position counts.
    if (record.u8ViePos === this.mLastTarget && this.GetMyViePos() !== this.mLastTarget)
      this.mScore = Math.max(0, record.u32TodayPoint - this.GetMyDailyPoint() - fightPointsOf(this.mLastTarget));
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

  /** The other positions in an area that belong to the same guild. */
  private matesOf(group: number, pos: number): number[] {
    const guild = this.getBattleInfo(group, pos)?.guildName;
    return guild ? POSITIONS.filter((other) => other !== pos && this.getBattleInfo(group, other)?.guildName === guild) : [];
  }
}
