import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Page } from '../FeatureContent';
import { type Documents, rowsOf } from '../tables/table';

/** The columns that hold what something costs, such as `sk_cost_item1`, `sk_active_replace_item` and `sk_wash_cost_type`. */
const PRICE = /^sk_(?!.*card).*(?:cost|active|need).*(?:item|type)\d*$/;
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

/**
 * Returns a function that reports what something in a part of the documents costs and nothing leads to, and what the player could not use:
 * the bag offers "Use" for each thing.
 */
export function wayChecker(whole: Documents): (part: Documents) => Iterable<string> {
  const names = new Map(rowsOf(whole, 's_item_type').map(({ sk_id, sk_name }) => [sk_id, sk_name]));
  const reached = itemsWithWays(whole);
  const used = new Set(rowsOf(whole, 's_item_getway').map(({ sk_itemtype, sk_go_getway }) => sk_go_getway && sk_itemtype));
  const lost = (owner: string, cells: unknown) =>
    [cells]
      .flat()
      .filter((id) => names.has(id) && !reached.has(Number(id)))
      .map((id) => `${owner}: no way leads to item ${id}, ${names.get(id)}`);
  return function* (part) {
    for (const table of Object.keys(part).map((key) => key.replace(/_json$/, '')))
      for (const [column, cell] of rowsOf(part, table).flatMap((row) => Object.entries(row)))
        if (PRICE.test(column) || (PRICE_LISTS.includes(table) && /^sk_item_type\d*$/.test(column)))
          yield* lost(`${table}.${column}`, cell);
    for (const { sk_id, sk_val } of rowsOf(part, 's_config'))
      if (PRICE_SETTING.test(String(sk_id))) yield* lost(`setting ${sk_id}`, sk_val);
    for (const { sk_id, sk_name, sk_package_type } of rowsOf(part, 's_item_type'))
      if (sk_package_type === Page.things && !used.has(sk_id)) yield `"Use" leads nowhere for item ${sk_id}, ${sk_name}`;
    if ('s_equip_json' in part) yield* lost('an empty slot of a hero', emptySlots());
  };
}

/** What a hero's empty slots lead to while the player has nothing that fits. */
function emptySlots(): number[] {
  const places = [1, 2, 3, 4];
  const pieces = places.flatMap((profession) => places.map((place) => ZX_GLOBAL.GetHeroMainDefaultEquip(profession, place)));
  return [...pieces, ZX_GLOBAL.HeroMainDefaultRune];
}
