/** The title of a battle while it is shown. */

import { strFormat, strGet } from '#core/base/strings';
import { translated } from '#core/base/translated';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { ReportType } from '#game/battle/report/ReportType';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { getWnd } from '#game/ui/getWnd';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { MapType } from '#wire/MapType';

const EASY_EXPEDITION = 420000225;
const HARD_EXPEDITION = 420000236;
const CHAPTER = 21001529;
const MODE_CHAPTER = 21001549;
const TRIAL_TOWER = 21001547;
const FIRST_FIGHT = 320000236;

/** Titles of battles whose map gives none: first by their kind, then by their type. */
const KIND_TITLES: Readonly<Partial<Record<BtlKind, number>>> = {
  [BtlKind.talentRob]: 22000381,
  [BtlKind.robRevenge]: 22000433,
  [BtlKind.mine]: 34500278,
  [BtlKind.localReport]: 420000577,
};
const TYPE_TITLES: Readonly<Partial<Record<number, number>>> = {
  [ReportType.talentRob]: 22000462,
  [ReportType.talentRevenge]: 22000463,
  [ReportType.mine]: 22000464,
  [ReportType.serverBattle]: 320000634,
};

export function battleTitle(battle: BtlTypeBase, map: s_sgmap_item | undefined): string {
  return (map && mapTitle(battle, map)) || kindTitle(battle.Type) || typeTitle(battle);
}

function mapTitle({ Data }: BtlTypeBase, map: s_sgmap_item): string | undefined {
  const { sk_activity_type: type, sk_chapter: chapter, sk_nickname: nickname, sk_name: name } = map;
  const mode = s_activity_map.Ins.QueryName(type);
  if (type === MapType.mainLine) return strFormat(CHAPTER, chapter, nickname);
  if (type >= MapType.holyLand1 && type <= MapType.holyLand5) return strFormat(MODE_CHAPTER, mode, chapter, nickname);
  if (type === MapType.familyKingLadder) return `${mode}-${nickname}`;
  if (type === MapType.trialTower) return titled(strGet(TRIAL_TOWER), ': ', name);
  if (type === MapType.mistIllusion) return nickname;
  if (type === MapType.ancientTemple || type === MapType.voidTower) {
    const hasFields = type === MapType.ancientTemple || map.sk_battle_field_num > 1;
    return `${mode}${translated(':')}${nickname}${hasFields ? `-${Data.GetData(Slot.field) || 1}` : ''}`;
  }
  return mode && titled(mode, translated(':'), name);
}

/** The floors of some towers already have the mode in their names. */
const titled = (mode: string, colon: string, name: string) => (name.startsWith(mode) ? name : mode + colon + name);

function kindTitle(kind: BtlKind): string {
  if (kind === BtlKind.roguelike) return s_activity_map.Ins.QueryName(MapType.roguelike);
  const text = KIND_TITLES[kind];
  return text ? strGet(text) : '';
}

function typeTitle({ Data }: BtlTypeBase): string {
  const type = Data.GetData(Slot.type) ?? 0;
  const text = TYPE_TITLES[type];
  if (text) return strGet(text);
  if (type === ReportType.contest3v3) return strGet(FIRST_FIGHT + Data.Info.GetCurUnitIdx());
  if (type === ReportType.expedition) return expeditionTitle();
  if (type === ReportType.csArena) return s_activity_map.Ins.QueryName(MapType.csArena);
  return type ? s_sgmap_type.Ins.QueryTopten(type) : '';
}

/** In a replay the values come from its record, otherwise from the current expedition. */
function expeditionTitle(): string {
  const expedition = ZXMSExpeditionMgr.Ins;
  const { rank, map } = getWnd('WndMSExpeditionRecord').Shown ?? { rank: expedition.GetBtlRank(), map: expedition.GetBtlMapId() };
  return strFormat(rank === 1 ? EASY_EXPEDITION : HARD_EXPEDITION, map);
}
