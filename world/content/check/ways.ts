import { heroOfChip, IsCzGift, IsSignInGift } from '#game/data/itemKinds';
import type { s_item_getway_item } from '#game/data/tables/s_item_getway';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DrawKind } from '#game/ui/hero/recruit/drawPrice';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Page } from '../FeatureContent';
import { type Documents, rowsOf } from '../tables/table';
import { supplyOf } from './supply';

/** The columns that hold what something costs, such as `sk_cost_item1`, `sk_need_card_type1` and `sk_wash_cost_type`. */
const PRICE = /^sk_.*(?:cost|active|need).*(?:item|type)\d*$/;
/** The tables in which `sk_item_type` is a price. Elsewhere it is what the player gets. */
const PRICE_LISTS = [
  's_eudemon_power_skill_evolution',
  's_eudemon_skill_transfer',
  's_eudemon_skill_up',
  's_god_weapon_heart_compose',
  's_item_compose',
  's_item_swap',
  's_rune_quality_cost',
];
const PRICE_SETTING = /_(?:ITEM|ITEM_?TYPE|(?:COST|CONSUME)_TYPE)$/;

/** The items to which a way leads: whoever lacks one is shown where he gets it. */
function itemsWithWays(documents: Documents): ReadonlySet<number> {
  const leads = (row: Record<string, unknown>) => [row.sk_getway, row.sk_actgetway].flat().length > 0;
  return new Set(
    rowsOf(documents, 's_item_getway')
      .filter(leads)
      .map(({ sk_itemtype }) => Number(sk_itemtype)),
  );
}

/** What the recruitment hall brings: the heroes whom it draws, and what every draw leaves. */
function drawnInHall(documents: Documents): ReadonlySet<number> {
  const kinds: readonly unknown[] = Object.values(DrawKind);
  const chances = rowsOf(documents, 's_lottery_probability').filter(({ sk_lottery }) => kinds.includes(sk_lottery));
  return new Set([...chances.map(({ itemType }) => Number(itemType)), Item.luckPoints]);
}

/** The item types in the price columns and settings of a part of the documents, with the name of each column. */
function* pricesIn(part: Documents): Iterable<[owner: string, itemType: number]> {
  for (const table of Object.keys(part).map((key) => key.replace(/_json$/, '')))
    for (const [column, cell] of rowsOf(part, table).flatMap((row) => Object.entries(row)))
      if (PRICE.test(column) || (PRICE_LISTS.includes(table) && /^sk_item_type\d*$/.test(column)))
        for (const itemType of [cell].flat()) yield [`${table}.${column}`, Number(itemType)];
  for (const { sk_id, sk_val } of rowsOf(part, 's_config'))
    if (PRICE_SETTING.test(String(sk_id))) yield [`setting ${sk_id}`, Number(sk_val)];
}

/**
 * Returns a function that reports in a part of the documents
 * - what something costs although the player cannot get it, or is not led to it;
 * - whom the player is sent to recruit although no draw brings him;
 * - what the player could not use: the bag offers "Use" for each thing.
 */
export function wayChecker(whole: Documents): (part: Documents) => Iterable<string> {
  const names = new Map(rowsOf(whole, 's_item_type').map(({ sk_id, sk_name }) => [Number(sk_id), sk_name]));
  const reached = itemsWithWays(whole);
  const drawn = drawnInHall(whole);
  const canBeHad = supplyOf(whole);
  // "Use" stands in the bag, so a way back there leads nowhere.
  const leadingOn = rowsOf(whole, 's_item_getway').filter(({ sk_go_getway }) => sk_go_getway && sk_go_getway !== Func.bag);
  const used = new Set(leadingOn.map(({ sk_itemtype }) => Number(sk_itemtype)));
  const opensInBag = (itemType: number) => IsSignInGift(itemType) || IsCzGift(itemType);
  const nameOf = (itemType: number) => `item ${itemType}, ${names.get(itemType)}`;
  return function* (part) {
    for (const [owner, itemType] of pricesIn(part)) {
      if (!names.has(itemType)) continue;
      if (!reached.has(itemType)) yield `${owner}: no way leads to ${nameOf(itemType)}`;
      if (!canBeHad(itemType)) yield `${owner}: nothing brings ${nameOf(itemType)}`;
    }
    for (const { sk_itemtype, sk_getway } of rowsOf(part, 's_item_getway') as Pick<s_item_getway_item, 'sk_itemtype' | 'sk_getway'>[])
      if (sk_getway.includes(Func.recruitment) && !drawn.has(heroOfChip(sk_itemtype)))
        yield `recruitment does not bring ${nameOf(sk_itemtype)}`;
    const things = rowsOf(part, 's_item_type').filter(({ sk_package_type }) => sk_package_type === Page.things);
    for (const itemType of things.map(({ sk_id }) => Number(sk_id)))
      if (!used.has(itemType) && !opensInBag(itemType)) yield `"Use" leads nowhere for ${nameOf(itemType)}`;
    if ('s_equip_json' in part)
      for (const itemType of emptySlots()) if (!reached.has(itemType)) yield `an empty slot of a hero: no way leads to ${nameOf(itemType)}`;
  };
}

/** What a hero's empty slots lead to while the player has nothing that fits. */
function emptySlots(): number[] {
  const places = [1, 2, 3, 4];
  const pieces = places.flatMap((profession) => places.map((place) => ZX_GLOBAL.GetHeroMainDefaultEquip(profession, place)));
  return [...pieces, ZX_GLOBAL.HeroMainDefaultRune];
}
