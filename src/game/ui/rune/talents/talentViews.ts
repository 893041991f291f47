/** Helpers for all windows of talents. */

import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rowsOf } from '#core/ui/lists';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import type { s_card_talent_lev_item } from '#game/data/tables/s_card_talent_lev';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import type { RequestGuard } from '#game/msg/RequestGuard';
import { type ItemParam, tmpItemParam } from '#game/ui/common/ItemParam';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import type { DataGroup } from '#platform/ui/list/DataGroup';

const NO_GUILD = 22000352;
const WHOLE_RATE = 10_000;

/** Health, attack and defence: their effect types, and the endings of their columns and skin parts. */
export const BASIC_VALUES = [
  { effect: 1, key: 'hp' },
  { effect: 2, key: 'atk' },
  { effect: 3, key: 'def' },
] as const;

export type ValueKey = (typeof BASIC_VALUES)[number]['key'];

/** A skin part for each basic value: `valueParts('base_icon_', Image)` declares `base_icon_hp`, `base_icon_atk` and `base_icon_def`. */
export function valueParts<Prefix extends string, Cls, Suffix extends string = ''>(prefix: Prefix, cls: Cls, suffix = '' as Suffix) {
  return Object.fromEntries(BASIC_VALUES.map(({ key }) => [prefix + key + suffix, cls])) as Record<`${Prefix}${ValueKey}${Suffix}`, Cls>;
}

/** How much a rate adds to a value. Rates are in ten-thousandths. */
export const bonusOf = (value: number, rate: number): number => Math.floor((value * rate) / WHOLE_RATE);

/** A value from a row of `s_card_talent_lev`, with the bonus from the same row. */
export function valueWithBonus(row: s_card_talent_lev_item, key: ValueKey): number {
  return row[`sk_${key}`] + bonusOf(row[`sk_${key}`], row.sk_base_attr_add_rate);
}

export const talentName = (type: number, quality: number): string => s_card_talent_quality.Ins.QueryItem(type, quality)?.sk_name ?? '';

export function talentSkill(type: number, quality: number): s_skill_item | undefined {
  return s_skill.Ins.Query(s_card_talent_quality.Ins.QueryItem(type, quality)?.sk_skill_id ?? 0);
}

export const hasMasterSkill = (type: number): boolean => !!s_card_talent.Ins.Query(type)?.sk_master_skill;

/** The player's talents that heroes can wear. Some types are only material for others. */
export function ownTalents(): UserTalentInfo[] {
  const all = [...ZxTalentMgr.Ins.GetAllUTInfo().values()];
  return all.filter(({ nType }) => !s_card_talent.GetIsMaterial(nType) && s_card_talent.Ins.Query(nType));
}

export const positionOf = ({ nType }: UserTalentInfo): number => s_card_talent.Ins.QueryPos(nType);

export interface ShownTalent {
  readonly nType: number;
  readonly u8Quality: number;
  readonly u16Lev?: number;
  readonly u8Star?: number;
}

/** For a slot that shows the talent but opens no tip. */
export function talentParam({ nType, u8Quality, u16Lev = 0, u8Star = 0 }: ShownTalent): ItemParam {
  return tmpItemParam.get().SetItemType(nType).SetTalentQua(u8Quality).SetLev(u16Lev).SetStarLev(u8Star).SetTipNone();
}

/** For a talent or chip that is shown with its item type only. */
export const plainParam = (itemType: number): ItemParam => tmpItemParam.get().SetItemType(itemType).SetTipNone();

export function redrawRows(list: DataGroup): void {
  for (const row of rowsOf(list, BaseItemRenderer)) row.OnDataChg();
}

export const openTalentShop = (): void => getWnd('WndShopNew').Open(ShopType.talents);

/** Whether the player has a guild. If not, he is told so. */
export function checkGuild(): boolean {
  const isMember = !!ZXGuildMgr.Ins.GetMyGuildInfo();
  if (!isMember) errorTip_strGet(NO_GUILD);
  return isMember;
}

export const takeOff = ({ idOwner, idTalent, nEquipPos }: UserTalentInfo, guard?: RequestGuard): boolean =>
  ZxTalentMgr.Ins.MsgTalentSet(idOwner, idTalent, nEquipPos, false, guard);
