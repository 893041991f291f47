import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { neededText } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { SrvOpenDay, TeamLev } from '#game/flag/check';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { report } from '#platform/log';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { bossActivityOf } from './mapKinds';
import { ZXActivityMapMgr } from './ZXActivityMapMgr';

const NEEDS_LEVEL = 500000604;
const NEEDS_SERVER_DAY = 550010736;
const NEEDS_MAP = 30000194;
const BIOGRAPHY = 30000214;
const CHAPTER = 21001572;
const ALREADY_PASSED = 21001813;
const NO_TRIES = 30000202;
const NEEDS_POWER = 500000713;

/** Game modes that are open only while a function is. */
const GATES: Readonly<Record<number, number | undefined>> = {
  [MapType.leagueBattleCheck]: Func.leagueBattle,
  [MapType.guildBoss]: Func.leagueBoss,
  [MapType.arena]: Func.arena,
};

/**
 * Whether the player may attack a map now, and if not, why. All callers share one instance, so read the answer immediately:
 *
 * ```ts
 * if (!tmpAtkInfo.SetMapID(mapId).CanAtk) tmpAtkInfo.ErrorTip();
 * ```
 */
export class MapAtkInfo {
  // What the player still needs; 0 if the condition is met.
  needLev = 0;
  needOpenDay = 0;
  needMapID = 0;
  needPower = 0;
  /** No tries are left. */
  needAtkNum = false;
  /** All of today's fights on this map are used up. The player can buy more. */
  needReset = false;
  /** The map is passed and cannot be fought again. */
  hasPass = false;

  get IsOpen(): boolean {
    return !(this.needLev || this.needOpenDay || this.needMapID || this.needPower);
  }

  get CanAtk(): boolean {
    return this.IsOpen && !(this.needAtkNum || this.needReset || this.hasPass);
  }

  SetMapID(mapId: number): this {
    this.Reset();
    const map = s_sgmap.Ins.Query(mapId);
    if (!map) return this;
    if (!TeamLev(map.sk_need_lev).bOpen) this.needLev = map.sk_need_lev;
    const before = map.sk_need_pass_map;
    if (before && before > ZXActivityMapMgr.Ins.GetPassMapbyMapID(before)) this.needMapID = before;
    this.checkMode(map);
    this.checkGate(map.sk_activity_type);
    return this;
  }

  Reset(): void {
    this.needLev = this.needOpenDay = this.needMapID = this.needPower = 0;
    this.needAtkNum = this.needReset = this.hasPass = false;
  }

  /** Tells the player the first condition that is not met. `needReset` has no message, since he can buy more fights. */
  ErrorTip(): void {
    if (this.needLev) errorTip_strFormat(NEEDS_LEVEL, this.needLev);
    else if (this.needOpenDay) errorTip_strFormat(NEEDS_SERVER_DAY, this.needOpenDay);
    else if (this.needMapID) tellOfMap(this.needMapID);
    else if (this.hasPass) errorTip_strGet(ALREADY_PASSED);
    else if (this.needAtkNum) errorTip_strGet(NO_TRIES);
    else if (this.needPower) errorTip_strFormat(NEEDS_POWER, neededText(this.needPower, 1));
  }

  private checkMode({ sk_id: id, sk_activity_type: type, sk_atk_num: dailyFights, sk_battle_power: power }: s_sgmap_item): void {
    const progress = ZXActivityMapMgr.Ins;
    if (type === MapType.familyKingLadder) {
      this.needAtkNum = progress.triesLeft(type) <= 0;
      this.hasPass = progress.GetPassMapbyAType(type) >= id;
    } else if (type === MapType.heroicBiography) {
      if (progress.GetPassMapbyAType(type) < id - 1) this.needMapID = id - 1;
      this.needReset = dailyFights > 0 && progress.GetDetail(id).todayFightNum >= dailyFights;
    } else if (isDungeon(type) && ZXComAttrMgr.Ins.Query(Attr.dungeonGatePower, 0) < power) this.needPower = power;
  }

  private checkGate(mapType: number): void {
    const gate = s_getway_detail.Ins.Query(gateOf(mapType));
    if (!gate) return;
    if (!TeamLev(gate.sk_open_lev).bOpen) this.needLev = gate.sk_open_lev;
    if (!SrvOpenDay(gate.sk_srv_open_day).bOpen) this.needOpenDay = gate.sk_srv_open_day;
  }
}

export const tmpAtkInfo = new MapAtkInfo();

const isDungeon = (mapType: number) => (ZX_GLOBAL.Daily2AdvMap as readonly number[]).includes(mapType);

function gateOf(mapType: number): number {
  if (isDungeon(mapType)) return Func.dailyDungeons;
  return bossActivityOf(mapType) ? Func.activityBosses : (GATES[mapType] ?? 0);
}

function tellOfMap(mapId: number): void {
  const map = s_sgmap.Ins.Query(mapId);
  if (map) errorTip_strFormat(NEEDS_MAP, titleOf(map));
  else report('error', `needMap配置错误${mapId}`);
}

function titleOf({ sk_activity_type: type, sk_name, sk_chapter }: s_sgmap_item): string {
  if (type === MapType.mainLine) return sk_name;
  return (type === MapType.heroicBiography ? strGet(BIOGRAPHY) : '') + strFormat(CHAPTER, sk_chapter);
}
