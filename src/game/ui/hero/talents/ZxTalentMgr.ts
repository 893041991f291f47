import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';
import type { UserTalentInfo } from './UserTalentInfo';

export class ZxTalentMgr {
  static get Ins(): ZxTalentMgr {
    return singleton(this);
  }

  parseCardSuitStatisList(_buf: InBuffer): void {
    later('ZxTalentMgr.parseCardSuitStatisList');
  }

  parseTalentSel(_buf: InBuffer): void {
    later('ZxTalentMgr.parseTalentSel');
  }

  parseTalentSetRet(_buf: InBuffer): void {
    later('ZxTalentMgr.parseTalentSetRet');
  }

  parseTalentStarUp(_buf: InBuffer): void {
    later('ZxTalentMgr.parseTalentStarUp');
  }

  parseTalentUp(_buf: InBuffer): void {
    later('ZxTalentMgr.parseTalentUp');
  }

  parseUserOperateVowRet(_buf: InBuffer): void {
    later('ZxTalentMgr.parseUserOperateVowRet');
  }

  parseUserTalentInfo(_buf: InBuffer): void {
    later('ZxTalentMgr.parseUserTalentInfo');
  }

  parseUserTalentInfoDel(_buf: InBuffer): void {
    later('ZxTalentMgr.parseUserTalentInfoDel');
  }

  parseUserTalentInfoList(_buf: InBuffer): void {
    later('ZxTalentMgr.parseUserTalentInfoList');
  }

  parseUserTalentVowInfo(_buf: InBuffer): void {
    later('ZxTalentMgr.parseUserTalentVowInfo');
  }

  GetNum(_talentType: number): number {
    later('ZxTalentMgr.GetNum');
    return 0;
  }

  GetUTInfo(_idTalent: number): UserTalentInfo | undefined {
    later('ZxTalentMgr.GetUTInfo');
    return undefined;
  }

  /** Ids of talents of a type that nobody has, as many as there are up to `count`. */
  GetFreeTalentID(_talentType: number, _count: number, _quality: number): number[] {
    later('ZxTalentMgr.GetFreeTalentID');
    return [];
  }

  GetTalentInfo(_idCard: number, _slot: number): UserTalentInfo | undefined {
    later('ZxTalentMgr.GetTalentInfo');
    return undefined;
  }

  GetCurMaster(_idCard: number): number {
    later('ZxTalentMgr.GetCurMaster');
    return 0;
  }

  /** Card → slot → talent id. */
  GetCardObj(): ReadonlyMap<number, ReadonlyMap<number, number>> {
    later('ZxTalentMgr.GetCardObj');
    return new Map();
  }
}
