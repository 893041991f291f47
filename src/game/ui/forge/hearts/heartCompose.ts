import { translated } from '#core/base/translated';
import { ItemBase } from '#game/data/ItemBase';
import { s_god_weapon_heart_attr } from '#game/data/tables/s_god_weapon_heart_attr';
import { s_god_weapon_heart_compose } from '#game/data/tables/s_god_weapon_heart_compose';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { UserGodWeaponHeartInfo } from './ZxGodWeaponHeartMgr';

/** For each quality of hearts, a star of heroes whose quality has the same name picture. */
const STAR_OF_QUALITY: Readonly<Record<number, number>> = { 5: 7, 6: 9, 7: 11, 8: 13 };
const [THOUSAND, TEN_THOUSAND] = [1000, 10_000];

export const GetColorChange = (quality: number): number => STAR_OF_QUALITY[quality] ?? 0;

/** 25000 reads "2万", or "25K" where thousands are counted. */
export const shortAmount = (amount: number): string =>
  amount > TEN_THOUSAND ? translated('{0}万', Math.floor(amount / TEN_THOUSAND), Math.floor(amount / THOUSAND)) : String(amount);

/** Whether all values of a heart are the highest that the ranges of their attributes allow. Composing cannot improve it. */
export const isFullyGrown = ({ AttrArr, AttrValue }: UserGodWeaponHeartInfo): boolean =>
  AttrArr.every((attribute, i) => AttrValue[i] >= (s_god_weapon_heart_attr.Ins.QueryItem(attribute)?.sk_max ?? 0));

/** What composing two hearts costs. Undefined if hearts of these qualities cannot be composed, or the main one cannot grow. */
export function heartComposeCosts(main: UserGodWeaponHeartInfo, material: UserGodWeaponHeartInfo): ItemBase[] | undefined {
  if (isFullyGrown(main)) return undefined;
  const row = s_god_weapon_heart_compose.Ins.QueryItem(s_item_type.Ins.QueryQua(main.nType), s_item_type.Ins.QueryQua(material.nType));
  return row && [new ItemBase(row.sk_item_type1, row.sk_item_num1), new ItemBase(row.sk_item_type2, row.sk_item_num2)];
}
