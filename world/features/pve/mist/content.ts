import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, Page, table } from '#world/content/kit';
import { soldFor } from '#world/features/hero/recruit/content';
import { alwaysOpen } from '../parts/kinds';

export const MIST_LEVEL = 40;
/** The number of maps in the home window. */
const PLACES = 20;

const LOOT = [
  [Item.mistDew, 'Mist Dew', 'water-drop', 4, 2000],
  [Item.glowingMoss, 'Glowing Moss', 'mushroom-gills', 4, 3000],
  [Item.fogPearl, 'Fog Pearl', 'oyster-pearl', 5, 8000],
  [Item.wispLantern, 'Wisp Lantern', 'lantern-flame', 6, 20_000],
  [Item.phantomCrown, 'Phantom Crown', 'crenel-crown', 7, 60_000],
] as const;

export const mistMap = (n: number): number => mapIdOf(MapType.mistIllusion, n);

const MAPS = [
  {
    name: 'Whispering Marsh',
    mood: 'forest',
    sign: 'swamp',
    text: 'Voices in the reeds lead travellers astray.',
    power: 3000,
    price: 30,
    drops: [Item.mistDew, Item.glowingMoss, Item.fogPearl],
  },
  {
    name: 'Mirror Lake',
    mood: 'frost',
    sign: 'mirror_mirror',
    text: 'Something else looks back at you.',
    power: 9000,
    price: 60,
    drops: [Item.glowingMoss, Item.fogPearl, Item.wispLantern],
  },
  {
    name: 'Phantom Court',
    mood: 'void',
    sign: 'ghost',
    text: 'A dead king still holds his feasts here.',
    power: 30_000,
    price: 0,
    drops: [Item.fogPearl, Item.wispLantern, Item.phantomCrown],
  },
].map((map, n) => ({ ...map, id: mistMap(n + 1), ...ZX_GLOBAL.MistIllusionData[mistMap(n + 1)] }));

const found = { page: Page.things, from: [Func.mistIllusion], to: Func.mistIllusion };

const tickets = MAPS.map(({ costitem, name, canbuy, price }, n) => [
  costitem,
  { ...found, name: `${name} Pass`, quality: 4 + n, icon: 'ticket', desc: `One entry to the ${name}.`, ...(canbuy && soldFor(price)) },
]);

const loot = LOOT.map(([itemType, name, icon, quality, gold]) => [
  itemType,
  { ...found, name, quality, icon, desc: 'Found in the mist. Collectors pay well for it.', sells: [[Item.gold, gold]] },
]);

/** Each map can bring the ticket for the next one. */
const dropsOf = (n: number) => [...MAPS[n].drops, ...MAPS.slice(n + 1, n + 2).map(({ costitem }) => costitem)];

const card = ({ mood, sign, text }: (typeof MAPS)[number]) => `
  <s:Skin width="660" height="240">
    <t:Banner mood="${mood}" sign="${sign}" titleId="mapName" text="${text}" width="660"/>
    <t:Dot id="flag" right="-2" top="-2"/>
  </s:Skin>`;

export const content: FeatureContent = {
  functions: {
    [Func.mistIllusion]: { name: 'Mist Illusion', desc: 'Phantoms guard rare loot.', icon: 'fog', level: MIST_LEVEL },
  },
  items: Object.fromEntries([...tickets, ...loot]),
  packages: Object.fromEntries(MAPS.map(({ showgift }, n) => [showgift, dropsOf(n).map((itemType) => [itemType, 1] as const)])),
  tables: [
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      MAPS.map(({ id, name, power }, n) => ({
        sk_id: id,
        sk_activity_type: MapType.mistIllusion,
        sk_chapter: 1,
        sk_name: name,
        sk_nickname: name,
        sk_need_lev: MIST_LEVEL,
        sk_lookface: 100119 + 2 * n,
        sk_battle_bg: `map${n + 1}_jpg`,
        sk_battle_field_num: 1,
        sk_battle_power: power,
      })),
    ),
    ...alwaysOpen({ mapType: MapType.mistIllusion, name: 'Mist Illusion', func: Func.mistIllusion, dailyTries: 2 }),
  ],
  skins: Object.fromEntries(MAPS.map((map, n) => [`MistIllusion_Card${n}Skin`, card(map)])),
  templates: {
    /** The buttons of all maps. Their looks repeat. */
    MistMaps: () =>
      Array.from(
        { length: PLACES },
        (_, n) => `<s:MistMapCard id="btnMap${n}" skinName="MistIllusion_Card${n % MAPS.length}Skin" touchChildren="false"/>`,
      ).join(''),
  },
};
