import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class KuangBattleMgr {
  static get Ins(): KuangBattleMgr {
    return singleton(this);
  }

  /** The place in the middle of an area. */
  readonly mMidPos = 5;
  /** Ore stone that waits to be collected, by player. */
  readonly mStoneMap = new Map<number, number>();

  SetOneBattleInfo(_buf: InBuffer, _idSelf: number, _notify = false): void {
    later('KuangBattleMgr.SetOneBattleInfo');
  }

  parseGuildCaptures(_buf: InBuffer): void {
    later('KuangBattleMgr.parseGuildCaptures');
  }

  parsePersonalOreVein(_buf: InBuffer): void {
    later('KuangBattleMgr.parsePersonalOreVein');
  }

  parseRandAdds(_buf: InBuffer): void {
    later('KuangBattleMgr.parseRandAdds');
  }

  parseUserOreVein(_buf: InBuffer): void {
    later('KuangBattleMgr.parseUserOreVein');
  }

  GetMyKuangInfo(): { group: number; pos: number } | undefined {
    later('KuangBattleMgr.GetMyKuangInfo');
    return undefined;
  }

  getPersonInfo(): object | undefined {
    later('KuangBattleMgr.getPersonInfo');
    return undefined;
  }

  GetIsHaveHelper(_group: number, _index: number, _pos: number): boolean {
    later('KuangBattleMgr.GetIsHaveHelper');
    return false;
  }

  SetLastHpPercent(_group: number, _pos: number): void {
    later('KuangBattleMgr.SetLastHpPercent');
  }

  /** The position that was attacked last. */
  GetLastTarget(): number {
    later('KuangBattleMgr.GetLastTarget');
    return 0;
  }

  /** What an area brings more for a while. */
  GetOreVeinRandAddInfo(_group: number): { readonly nEndTime: number; readonly nExtAdd: number } | undefined {
    later('KuangBattleMgr.GetOreVeinRandAddInfo');
    return undefined;
  }

  setMyAddition(): void {
    later('KuangBattleMgr.setMyAddition');
  }

  /** What the player gets more, in ten-thousandths. */
  get Addition(): number {
    later('KuangBattleMgr.Addition');
    return 0;
  }

  /** The guild that holds a whole area. */
  GetAllGroupIsOneGuildName(_group: number): string {
    later('KuangBattleMgr.GetAllGroupIsOneGuildName');
    return '';
  }

  GetLastHpPercent(): number {
    later('KuangBattleMgr.GetLastHpPercent');
    return 0;
  }

  GetCurHpPercent(_position: number): number {
    later('KuangBattleMgr.GetCurHpPercent');
    return 0;
  }

  get mLastSkId(): number {
    later('KuangBattleMgr.mLastSkId');
    return 0;
  }

  get Score(): number {
    later('KuangBattleMgr.Score');
    return 0;
  }

  GetAtkReachNum(): number {
    later('KuangBattleMgr.GetAtkReachNum');
    return 0;
  }

  SetAtkReachNum(_count: number): void {
    later('KuangBattleMgr.SetAtkReachNum');
  }

  OnInitQueryMy(): void {
    later('KuangBattleMgr.OnInitQueryMy');
  }

  ReloginClearData(): void {
    this.mStoneMap.clear();
  }
}
