import { s_ms_expedition } from '#game/data/tables/s_ms_expedition';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { FormType } from '#wire/FormType';
import type { RecordOf } from '#wire/layout';
import type { expedition } from '#wire/MsgCommon';
import { MAX_MS_EXPEDITION_MAP_NUM } from './difficulties';
import { UserMsExpeditionPersonalInfo } from './UserMsExpeditionPersonalInfo';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);

/** How far the player is in one difficulty of the expedition. Map numbers begin at 1, indexes of maps and boxes at 0. */
export class UserMsExpeditionInfo {
  readonly rank: number;
  /** The map that is to be fought next. */
  readonly curMap: number;
  /** The opponent on each map. */
  readonly nMatchedUser: readonly number[];
  /** Card types of the heroes whom he fights on the current map. */
  readonly idMonster: readonly number[];
  /** The skills from which the player can choose; 0 for none. */
  readonly u32SelectedSkillId: readonly number[];
  /** The time of the last matching; 0 until opponents have been matched. */
  readonly u32LastMatchTime: number;
  mPersonInfo: UserMsExpeditionPersonalInfo;
  private readonly u32RecvPackageCounts: readonly number[];

  constructor(private readonly record: RecordOf<typeof expedition>) {
    this.rank = record.rank;
    this.curMap = record.curMap;
    this.nMatchedUser = record.nMatchedUser;
    this.idMonster = record.idMonster;
    this.u32SelectedSkillId = record.u32SelectedSkillId;
    this.u32LastMatchTime = record.u32LastMatchTime;
    this.mPersonInfo = new UserMsExpeditionPersonalInfo().SetLocalData(record);
    this.u32RecvPackageCounts = [
      record.u32RecvPackageCount1,
      record.u32RecvPackageCount2,
      record.u32RecvPackageCount3,
      record.u32RecvPackageCount4,
      record.u32LastPackageCount,
    ];
  }

  /** Whether all maps are passed. */
  get bPass(): boolean {
    return this.curMap > MAX_MS_EXPEDITION_MAP_NUM;
  }

  GetMapId(index: number): number {
    return index + 1;
  }

  IsThroughMap(index: number): boolean {
    return this.GetMapId(index) < this.curMap;
  }

  /** The index of the current map. */
  GetIdx(): number {
    return this.curMap - s_ms_expedition.Ins.GetStartMapId(this.rank);
  }

  GetTargetId(index: number): number {
    return this.nMatchedUser[index] ?? 0;
  }

  GetFormationID(index: number): number {
    return this.record.u32MatchFormationID[index] ?? 0;
  }

  /** The index of the map on which this user is the opponent; -1 if there is none. */
  GetUserPos(idUser: number): number {
    return this.nMatchedUser.indexOf(idUser);
  }

  GetIsHaveMatchUser(): boolean {
    return this.nMatchedUser.some(Boolean);
  }

  GetTargetHP(): number {
    return sum(this.record.nMonsterHp);
  }

  GetTargetMaxHP(): number {
    return sum(this.record.nMonsterMaxHp);
  }

  /** The skills chosen so far, in the order of their maps. */
  GetSkill(): number[] {
    return this.record.u32Skills.filter(Boolean);
  }

  GetIsHaveSelSkill(): boolean {
    return this.u32SelectedSkillId.some(Boolean);
  }

  GetIdx2BoxType(box: number): number {
    return box + 1;
  }

  GetBoxBuyCount(box: number): number {
    return this.u32RecvPackageCounts[box] ?? 0;
  }

  CanBuyBox(box: number, tip = false, checkCost = true): boolean {
    return ZXMSExpeditionMgr.Ins.BuySacrifice(this.rank, box, false, tip, checkCost);
  }

  // ---- the team, which is the same for both difficulties

  GetLockFormation(): boolean {
    return this.mPersonInfo.bLockCard;
  }

  GetCardInfo(idCard: number): CardInfo | undefined {
    return this.mPersonInfo.GetCardInfo(idCard);
  }

  GetHp(idCard: number): number {
    return this.mPersonInfo.GetHp(idCard);
  }

  GetMaxHp(idCard: number): number {
    return this.mPersonInfo.GetMaxHp(idCard);
  }

  GetIsInForm(idCard: number): boolean {
    return ZxFormMgr.Ins.CheckInForm(idCard, FormType.expedition);
  }

  GetIsHaveHire(): boolean {
    return this.mPersonInfo.GetIsHaveHire();
  }

  IsOneDead(): boolean {
    return this.mPersonInfo.IsOneDead();
  }

  IsAllDead(): boolean {
    return this.mPersonInfo.IsAllDead();
  }

  UpdCardData(team: UserMsExpeditionPersonalInfo): void {
    this.mPersonInfo = team;
  }
}
