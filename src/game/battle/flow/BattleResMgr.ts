import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ErrorCode2Str } from '#game/data/text/ErrorCode2Str';
import { getWnd } from '#game/ui/getWnd';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import type { GameEvent } from '#platform/events/GameEvent';
import { MapType } from '#wire/MapType';
import { BtlKind } from './BtlKind';
import type { BtlTypeBase } from './BtlTypeBase';
import { Slot } from './BtlTypeData';
import type { BtlTypeResItem, PKResultRet } from './BtlTypeResMgr';

const SERVER_ERROR = 500002060;

/** Which panel of the result window opens. */
export enum ResWnd {
  none = 0,
  won = 1,
  lost = 2,
  wonMap = 3,
  lostMap = 4,
}

/** The result of a battle as the result window shows it. */
export class BattleResInfo {
  base_Wnd = ResWnd.none;
  /** A value of `ResKind`, which decides the panels of the window. */
  base_Type = 0;
  base_MapID = 0;
  base_bWin = false;
  /** Whether the player has helped somebody else. */
  base_bHelp = false;
  PkInfo?: PKResultRet;
  /** The opponent in the cross-server arena. */
  extra_targetID = 0;
  /** The field, on a map with several. */
  base_field = 0;
}

/** What the window shows after each kind of battle; battles on maps go by the map. */
const KIND_TYPES: Readonly<Record<number, number>> = {
  [BtlKind.pk]: 2,
  [BtlKind.talentRob]: 13,
  [BtlKind.robRevenge]: 15,
  [BtlKind.mine]: 17,
  [BtlKind.expedition]: 19,
  [BtlKind.pkCS]: 3,
  [BtlKind.roguelike]: 30,
};

const MAP_TYPES: Readonly<Record<number, number>> = {
  [MapType.mainLine]: 8,
  [MapType.dailyDungeon1]: 4,
  [MapType.dailyDungeon2]: 4,
  [MapType.dailyDungeon3]: 4,
  [MapType.dailyDungeon4]: 4,
  [MapType.dailyDungeon5]: 4,
  [MapType.dailyDungeon6]: 4,
  [MapType.trialTower]: 9,
  [MapType.heroicBiography]: 7,
  [MapType.guildBoss]: 12,
  [MapType.leagueBoss]: 6,
  [MapType.leagueBattle]: 5,
  [MapType.elementTower1]: 11,
  [MapType.elementTower2]: 11,
  [MapType.elementTower3]: 11,
  [MapType.elementTower4]: 11,
  [MapType.familyKingLadder]: 20,
  [MapType.holyLand1]: 14,
  [MapType.holyLand2]: 14,
  [MapType.holyLand3]: 14,
  [MapType.holyLand4]: 14,
  [MapType.holyLand5]: 14,
  [MapType.guildBattleMap]: 16,
  [MapType.mineGuard]: 17,
  [MapType.mineHolder]: 17,
  [MapType.expedition]: 19,
  [MapType.ancientTemple]: 21,
  [MapType.mistIllusion]: 22,
  [MapType.openServerBoss]: 23,
  [MapType.weekendBoss]: 24,
  [MapType.heroChallenge1]: 25,
  [MapType.heroChallenge2]: 25,
  [MapType.heroChallenge3]: 25,
  [MapType.heroChallenge4]: 25,
  [MapType.voidTower]: 26,
  [MapType.yearBoss]: 27,
  [MapType.yearEudemonBoss]: 28,
  [MapType.heroNpc]: 29,
  [MapType.roguelike]: 30,
};
const EVIL_DRAGON = 18;
const OTHER_MAP = 1;

/** Bosses cannot be beaten; what counts is the damage. */
const ALWAYS_WON: readonly number[] = [
  MapType.guildBoss,
  MapType.leagueBattle,
  MapType.leagueBoss,
  MapType.openServerBoss,
  MapType.weekendBoss,
  MapType.yearBoss,
  MapType.yearEudemonBoss,
];

/** Sums up the result of a battle for its window. */
export class BattleResMgr {
  static get Ins(): BattleResMgr {
    return singleton(this);
  }

  private info = new BattleResInfo();

  GetResInfo(): BattleResInfo {
    return this.info;
  }

  SetResInfo(battle: BtlTypeBase, record: BtlTypeResItem | undefined): void {
    const { Data, Type: kind } = battle;
    const info = new BattleResInfo();
    this.info = info;
    info.base_bWin = Data.Info.Win;
    info.base_Wnd = info.base_bWin ? ResWnd.won : ResWnd.lost;
    info.PkInfo = record?.mPkInfo;
    if (info.PkInfo) info.PkInfo.bWin = info.base_bWin;
    info.base_Type = KIND_TYPES[kind] ?? 0;
    if (kind === BtlKind.pkCS) info.extra_targetID = Data.GetData(Slot.target) ?? 0;
    else if (kind === BtlKind.expedition) info.base_MapID = ZXMSExpeditionMgr.Ins.GetBtlMapId();
    else if (kind === BtlKind.mine) {
      const fortress = getWnd('WndMineBattleFortress');
      if (!info.PkInfo && fortress.GetOpType() === 1) info.base_MapID = fortress.GetMapId();
    } else if (!info.base_Type) this.addMap(battle);
  }

  private addMap({ Data }: BtlTypeBase): void {
    const { info } = this;
    info.base_bHelp = !!Data.GetData(Slot.helpEvent);
    info.base_field = Data.GetData(Slot.field) || 1;
    const map = s_sgmap.Ins.Query(Data.GetData(Slot.map) ?? 0);
    if (!map) return;
    const type = map.sk_activity_type;
    const isDragon = type >= MapType.evilDragonFirst && type < MapType.evilDragonFirst + 10;
    info.base_MapID = map.sk_id;
    info.base_Type = MAP_TYPES[type] ?? (isDragon ? EVIL_DRAGON : OTHER_MAP);
    if (isDragon || ALWAYS_WON.includes(type)) info.base_Wnd = ResWnd.won;
    else info.base_Wnd = info.base_bWin ? ResWnd.wonMap : ResWnd.lostMap;
  }

  /** The event brings the server's error code. */
  ShowModuleError(event: GameEvent): void {
    if (event.data) errorTip_strFormat(SERVER_ERROR, ErrorCode2Str(Number(event.data)));
  }
}
