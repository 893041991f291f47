import type { s_void_explore_item } from '#game/data/tables/s_void_explore';
import type { s_void_explore_lev_item } from '#game/data/tables/s_void_explore_lev';
import { HOUR_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import { emblem, type FeatureContent, fill, type Goods, ground, idsOf, plainScenery, table } from '#world/content/kit';
import { voidFloor } from '../voidTower/content';
import { TIER_MOODS } from '../voyage/content';

const ids = idsOf('pve', 16);
const LEVEL_GIFTS = 100;
const TIERS = 6;

const events: readonly (readonly [name: string, sign: string, quality: number, camp: number, star: number, reward: Goods[number]])[] = [
  ['Drifting Ruin', 'ancient-ruins', 1, 0, 3, [Item.voidCoins, 20]],
  ['Pale Nebula', 'galaxy', 2, 0, 3, [Item.breakthroughStone, 60]],
  ['Broken Moon', 'evil-moon', 3, 1, 4, [Item.voidCoins, 50]],
  ['Silent Comet', 'comet-spark', 4, 2, 4, [Item.diamonds, 60]],
  ['Mirror Rift', 'mirror-mirror', 5, 3, 5, [Item.voidCoins, 100]],
  ['Star Grave', 'tombstone', 6, 4, 5, [Item.recruitmentScroll, 1]],
  ['Hollow Sun', 'barbed-sun', 8, 0, 7, [Item.voidCoins, 250]],
  ['The Last Light', 'lantern-flame', 10, 5, 7, [Item.recruitmentScroll, 4]],
];

const levels = [
  { sk_pass: 2, sk_quality: 4 },
  { sk_pass: 5, sk_quality: 6 },
  { sk_pass: 8, sk_quality: 10 },
];

const slot = (n: number) => `
  <s:Group width="330" height="260" touchEnabled="false">
    <s:Group id="imgRank${n}" ${fill} touchEnabled="true" touchChildren="false">
      <s:Image id="qua_bg${n}" left="5" right="5" top="5" bottom="5"/><s:Image source="ui_frame_png" ${fill}/>
      <s:Image id="picture${n}" right="14" bottom="10" width="160" height="160"/>
      <t:Text id="name${n}" tone="light" size="28" horizontalCenter="0" top="20"/>
      <t:Stars id="star" from="${3 * n - 2}" to="${3 * n}" size="32" left="18" top="64"/>
      <s:Image id="map${n}" source="sign_sparkles_png" right="18" top="64" width="48" height="48"/>
    </s:Group>
    <t:Slot id="item${n}" size="96" left="20" bottom="20"/>
  </s:Group>`;

export const content: FeatureContent = {
  settings: {
    VOID_EXPLORE_OPEN_HOLY_MAP: voidFloor(levels[0].sk_pass),
    VOID_FREE_TO_REFRESH: 2,
    VOID_REFRESH_SPEED_EMONEY: 20,
    VOID_SPEED_COST_EMONEY: 5,
  },
  packages: {
    ...Object.fromEntries(events.map(([, , , , , reward], n) => [ids.gift(n + 1), [reward]])),
    ...Object.fromEntries(levels.map((_, n) => [ids.gift(LEVEL_GIFTS + n), [[Item.voidCoins, 100 * (n + 1)]]])),
  },
  tables: [
    table<s_void_explore_item & { sk_id: number }>(
      's_void_explore',
      ['sk_id'],
      events.map(([sk_name, , sk_quality, sk_card_camp, sk_card_star], n) => ({
        sk_id: n + 1,
        sk_name,
        sk_quality,
        sk_card_camp,
        sk_card_star,
        sk_card_num: 1,
        sk_run_time: (HOUR_S / 4) * (sk_quality + 1),
        sk_info_num: 50 + 10 * sk_quality,
        sk_package_id: ids.gift(n + 1),
      })),
    ),
    table<s_void_explore_lev_item>(
      's_void_explore_lev',
      ['sk_id'],
      levels.map((level, n) => ({ ...level, sk_id: n + 1, sk_gift: ids.gift(LEVEL_GIFTS + n) })),
    ),
  ],
  pictures: () =>
    Object.fromEntries([
      ...TIER_MOODS.slice(0, TIERS).flatMap((mood, n) => [
        [`ywbg945_${n + 1}_png`, plainScenery(mood, 320, 250)],
        [`ywbg942_${n + 1}_png`, ground(mood)],
      ]),
      ...events.map(([, sign], n) => [`void_event_${n + 1}_png`, emblem('void', sign)]),
    ]),
  skins: {
    Void_ExpeditionSkin: `
      <s:Skin width="676" height="804">
        <s:Group><s:layout><s:TileLayout requestedColumnCount="2" horizontalGap="16" verticalGap="12"/></s:layout>${[1, 2, 3, 4, 5, 6].map(slot).join('')}</s:Group>
      </s:Skin>`,
  },
};
