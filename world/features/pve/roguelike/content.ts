import type { s_roguelike_map_floor_item } from '#game/data/tables/s_roguelike_map_floor';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { CAMPS, GridKind } from '#game/ui/pve/roguelike/maze';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, fill, type Goods, idsOf, table } from '#world/content/kit';
import { alwaysOpen } from '../parts/kinds';
import { LAYOUT_GROUP, LAYOUTS, touchedFrom } from './layouts';
import { pictures, swirl } from './pictures';

const ids = idsOf('pve', 40);

export const MAZE_LEVEL = 50;
export const FLOORS = [1, 2];
/** The numbers of finished camps for the three boxes of a floor. */
export const BOX_CAMPS = [1, 3, 6];

/** The enemies in the order of their kinds, with their power on the first floor. */
const ENEMIES = [
  { kind: GridKind.enemy, name: 'Maze Prowlers', leader: 100120, power: 4000 },
  { kind: GridKind.elite, name: 'Maze Wardens', leader: 100124, power: 7000 },
  { kind: GridKind.boss, name: 'Lord of the Maze', leader: 100902, power: 10_000 },
];

export const mapsInCamp = (floor: number, camp: number): number => (camp + floor > 4 ? 2 : 1);
export const enemyMapOf = (floor: number, kind: GridKind): number =>
  mapIdOf(MapType.roguelike, ENEMIES.length * (floor - 1) + 1 + kind - GridKind.enemy);
/** The package of an enemy or a chest. The golden chest brings only one item of its package, and shows the first two in its other boxes. */
export const findGiftOf = (floor: number, kind: GridKind): number => ids.gift(100 * floor + kind);
export const boxGiftOf = (floor: number, box: number): number => ids.gift(100 * floor + 50 + box);

const packagesOf = (floor: number): [number, Goods][] => [
  ...ENEMIES.map(({ kind }, n): [number, Goods] => [
    findGiftOf(floor, kind),
    [
      [Item.voidCoins, 10 * (n + 1) * floor],
      [Item.heroExperience, 2000 * (n + 1) * floor],
    ],
  ]),
  [findGiftOf(floor, GridKind.chest), [[Item.gold, 20_000 * floor]]],
  [
    findGiftOf(floor, GridKind.goldenChest),
    [
      [Item.diamonds, 80 * floor],
      [Item.recruitmentScroll, 2 * floor],
      [Item.voidCoins, 100 * floor],
    ],
  ],
  ...BOX_CAMPS.map((camps, box): [number, Goods] => [
    boxGiftOf(floor, box),
    [
      [Item.diamonds, 50 * camps * floor],
      [Item.voidCoins, 100 * camps * floor],
    ],
  ]),
];

const enemyMaps = FLOORS.flatMap((floor) =>
  ENEMIES.map(({ kind, name, leader, power }) => ({
    sk_id: enemyMapOf(floor, kind),
    sk_activity_type: MapType.roguelike,
    sk_chapter: floor,
    sk_name: name,
    sk_nickname: name,
    sk_lookface: leader,
    sk_battle_bg: 'map3_jpg',
    sk_battle_field_num: 1,
    sk_battle_power: power * floor ** 2,
  })),
);

const layoutRows = Object.entries(LAYOUTS).flatMap(([serial, { paths, spots }]) =>
  spots.map(({ cell }) => {
    const touches = touchedFrom(paths, cell).flatMap((to, n) => [
      [`sk_touch_grid${n + 1}`, to],
      [`sk_touch_path${n + 1}`, paths[cell][to].join()],
    ]);
    const keys = { sk_id: 100 * Number(serial) + cell, sk_group: LAYOUT_GROUP, sk_sn: Number(serial), sk_grid: cell };
    return { ...keys, ...Object.fromEntries(touches) };
  }),
);

const boxRows = FLOORS.map((floor) => {
  const boxes = BOX_CAMPS.flatMap((camps, box) => [
    [`sk_num${box + 1}`, camps],
    [`sk_gift${box + 1}`, boxGiftOf(floor, box)],
  ]);
  return { sk_floor: floor, ...Object.fromEntries(boxes) };
});

export const content: FeatureContent = {
  functions: {
    [Func.roguelike]: {
      name: 'Void Maze',
      desc: 'Camps to explore, for god kings only.',
      icon: 'dungeon-gate',
      level: MAZE_LEVEL,
      hidden: true,
    },
  },
  settings: { ROGUELIKE_DAILY_CHALLENGE_NUM: 3, ROGUELIKE_REVIVE_MAX_NUM: 2 },
  prices: { [BuyType.roguelikeRevival]: [50, 100] },
  packages: Object.fromEntries(FLOORS.flatMap(packagesOf)),
  tables: [
    table<s_sgmap_item>('s_sgmap', ['sk_id'], enemyMaps),
    table<s_roguelike_map_floor_item & { sk_camp: number }>(
      's_roguelike_map_floor',
      ['sk_floor', 'sk_camp'],
      FLOORS.flatMap((sk_floor) => CAMPS.map((sk_camp) => ({ sk_floor, sk_camp, sk_map_num: mapsInCamp(sk_floor, sk_camp) }))),
    ),
    table('s_roguelike_map_layout', ['sk_group', 'sk_sn', 'sk_grid'], layoutRows),
    table('s_roguelike_floor_box', ['sk_floor'], boxRows),
    table(
      's_roguelike_event_package',
      ['sk_floor'],
      FLOORS.map((sk_floor) => ({ sk_floor, sk_package: findGiftOf(sk_floor, GridKind.goldenChest) })),
    ),
    ...alwaysOpen({ mapType: MapType.roguelike, name: 'Void Maze', func: Func.roguelike, dailyTries: 0 }),
  ],
  pictures,
  effects: () => ({ csm: { show: swirl('#ffcf5a') }, xcsm: { show: swirl('#7ad8ff') } }),
  templates: {
    /**
     * The paths and the platform of a cell, 228 by 228 pixels: the `cellParts` except its number. What is inside is placed on the platform.
     */
    MazeCell: ({ scale = '1' }, inside) => `
      <s:Group id="gBox" width="228" height="228" scaleX="${scale}" scaleY="${scale}" touchEnabled="true" touchChildren="false">
        <s:Image id="path_dir0" x="86" y="0"/><s:Image id="path_dir1" x="114" y="86"/>
        <s:Image id="path_dir2" x="86" y="114"/><s:Image id="path_dir3" x="0" y="86"/>
        <s:Image id="img_direction" x="70" y="70"/><s:Image id="img_box" x="30" y="32"/>
        <s:Image id="box_dir0" x="82" y="26"/><s:Image id="box_dir1" x="186" y="82"/>
        <s:Image id="box_dir2" x="82" y="192"/><s:Image id="box_dir3" x="24" y="82"/>${inside}
      </s:Group>`,
    /** The box number `n` of a floor, above the number of camps that it needs. */
    MazeBox: ({ n, x }) => `
      <s:Button id="btnBox${n}" skinName="entrySkin" x="${x}" y="30" width="80" height="76"/>
      <s:Group id="boxEft${n}" x="${x}" y="30" width="80" height="76" touchEnabled="true" touchChildren="false"/>
      <t:Text id="boxNum${n}" tone="light" size="24" x="${x}" y="114" width="80" textAlign="center"/>`,
    /** The result of a run, with the number `n`. */
    MazeResult: ({ id, n, won = '', words }) => `
      <s:Group id="${id}" ${fill} touchEnabled="false">
        <t:Outcome won="${won}" horizontalCenter="0" top="0"><s:Image source="${words}" horizontalCenter="0" verticalCenter="0"/></t:Outcome>
        <t:Panel dark="1" left="10" right="10" top="260" height="310">
          <t:Heading tone="gold" text="Your finds" top="14"/><t:Grid id="DataList${n}" columns="5" left="30" right="24" top="62" bottom="16"/>
        </t:Panel>
        <t:Button id="btnContinue${n}" dye="gold" label="Continue" width="250" horizontalCenter="0" bottom="0"/>
      </s:Group>`,
    /** A number in the map tool, with its name above. */
    ToolInput: ({ id, name, text }) => `
      <t:Row down="1" gap="4"><t:Text tone="mist" size="21" text="${name}"/><t:Input id="${id}" text="${text}" width="120"/></t:Row>`,
  },
};
