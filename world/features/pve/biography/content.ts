import type { s_hero_chaptermap_item } from '#game/data/tables/s_hero_chaptermap';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { FIRST_BIOGRAPHY_MAP, MAPS_A_CHAPTER } from '#game/ui/pve/biography/biography';
import { BIOGRAPHY_STARS } from '#game/ui/pve/clearance/steps';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, idsOf, type MoodName, plainScenery, rest, table } from '#world/content/kit';
import { adventureCard } from '../adventure/card';
import { alwaysOpen } from '../parts/kinds';

const ids = idsOf('pve', 11);
const CARD_REWARDS = ids.gift(999);
const BOX_GIFTS = 100;
const BOX_STARS = [4, 8, 12];
const TALES_A_CHAPTER = 2;
const CAMP_MOODS: readonly MoodName[] = ['sea', 'ember', 'forest', 'void', 'gold', 'night', 'dusk'];

/** The last map of each tale is the fight against the hero himself. */
const tales = [
  {
    hero: 101100,
    companions: [101001, 101004, 101005],
    name: 'The Queen under Ice',
    maps: ['Frozen Quay', 'Silent Court', 'Hall of Mirrors', 'Isolde'],
  },
  {
    hero: 102100,
    companions: [102201, 102202, 102200],
    name: 'Nine Lives',
    maps: ['Ash Road', 'Lantern Shrine', 'The Eighth Life', 'Kaede'],
  },
  {
    hero: 103102,
    companions: [101002, 103200, 103201],
    name: 'Where Spring Walks',
    maps: ['Thorn Gate', 'Sleeping Grove', 'Heartwood', 'Elowen'],
  },
  {
    hero: 106100,
    companions: [106200, 100125, 100500],
    name: 'The Longest Night',
    maps: ['Last Candle', 'Moonless Moor', 'Starless Stair', 'Nyx'],
  },
];

const maps = tales.flatMap(({ hero, companions, name, maps: places }, tale) =>
  places.map((place, n) => {
    const index = MAPS_A_CHAPTER * tale + n;
    return {
      sk_id: FIRST_BIOGRAPHY_MAP + index,
      sk_activity_type: MapType.heroicBiography,
      sk_chapter: Math.floor(tale / TALES_A_CHAPTER),
      sk_name: name,
      sk_nickname: place,
      sk_need_lev: 1,
      sk_need_pass_map: mapIdOf(MapType.mainLine, 5 * (tale + 1)),
      sk_lookface: n === MAPS_A_CHAPTER - 1 ? hero : companions[n],
      sk_battle_bg: `map${1 + (tale % 3)}_jpg`,
      sk_battle_field_num: 1,
      sk_battle_power: Math.round(2000 * 1.25 ** index),
      sk_boss_gift: ids.gift(index + 1),
    };
  }),
);

const boxes = tales.flatMap((_, tale) => BOX_STARS.map((stars, n) => ({ tale, stars, n, id: BOX_GIFTS + 10 * tale + n })));

export const content: FeatureContent = {
  functions: { [Func.heroicBiography]: { name: 'Biographies', desc: 'The old tales, once more.', icon: 'book-cover', level: 16 } },
  goals: Object.fromEntries(
    boxes.map(({ tale, stars, id }) => [
      ids.row(id),
      {
        group: AchieveGroup.biography,
        counter: BIOGRAPHY_STARS + tale,
        goal: stars,
        text: `Earn {0} stars in "${tales[tale].name}"`,
        gift: ids.gift(id),
      },
    ]),
  ),
  packages: {
    ...Object.fromEntries(
      maps.map(({ sk_boss_gift }, n) => [
        sk_boss_gift,
        [
          [Item.diamonds, 30],
          [Item.breakthroughStone, 20 + 5 * n],
          [Item.heroExperience, 1000 * (n + 1)],
        ],
      ]),
    ),
    ...Object.fromEntries(
      boxes.map(({ id, n }) => [
        ids.gift(id),
        [
          [Item.recruitmentScroll, n + 1],
          [Item.diamonds, 50],
        ],
      ]),
    ),
    [CARD_REWARDS]: [Item.diamonds, Item.recruitmentScroll, Item.breakthroughStone, Item.heroExperience].map((itemType) => [itemType, 1]),
  },
  tables: [
    table<s_sgmap_item>('s_sgmap', ['sk_id'], maps),
    table<s_hero_chaptermap_item & { sk_id: number }>(
      's_hero_chaptermap',
      ['sk_id'],
      tales.map(({ hero }, n) => ({ sk_id: n + 1, sk_img: `cardimg_${hero}_png` })),
    ),
    ...alwaysOpen({ mapType: MapType.heroicBiography, name: 'Biographies', func: Func.heroicBiography, dailyTries: 0 }),
    adventureCard({
      place: 26,
      tab: E_BATTLE_TYPE.TrialBattle,
      func: Func.heroicBiography,
      mood: 'rose',
      sign: 'book_cover',
      text: 'Relive the tales of the great heroes, and earn their stars.',
      rewards: CARD_REWARDS,
    }),
  ],
  pictures: () => Object.fromEntries(CAMP_MOODS.map((mood, n) => [`ywbg363_${n + 1}_png`, plainScenery(mood, 670, 280)])),
  templates: {
    /** Three boxes on a bar, at a third of it, at two thirds and at its end. */
    StarBoxes: (place) => `
      <s:Group width="400" height="104" touchEnabled="false"${rest(place)}>
        <t:Bar id="bar" left="0" right="40" top="34" height="26"/>
        ${BOX_STARS.map(
          (stars, n) => `
          <s:Button id="btnBox${n}" skinName="entrySkin" x="${80 + 120 * n}" y="0" width="80" height="76"/>
          <s:Group id="boxEft${n}" x="${80 + 120 * n}" y="0" width="80" height="76" touchEnabled="true" touchChildren="false"/>
          <t:Row gap="2" x="${96 + 120 * n}" bottom="0" touchEnabled="false" touchChildren="false">
            <s:Image source="ui_star_png" width="24" height="24"/><t:Text tone="light" size="21" text="${stars}"/>
          </t:Row>`,
        ).join('')}
      </s:Group>`,
    /** The place for the boss number `n` of a chapter. */
    BiographyBoss: ({ n, ...place }) => `
      <s:Group width="270" height="350"${rest(place)}>
        <s:Image source="ui_pedestal_png" horizontalCenter="0" top="190" width="240" height="80"/>
        <s:Group id="g_boss${n}" left="30" right="30" top="10" height="220" touchEnabled="true" touchChildren="false"/>
        <s:UIMapRole id="role_boss${n}" x="135" y="226" width="0" height="0" scaleX="1.9" scaleY="1.9" touchEnabled="false" touchChildren="false"/>
        <s:Image id="item_boss${n}" source="emblem_gold_laurels_trophy_png" horizontalCenter="0" top="40" width="200" height="200"/>
        <t:Pill id="nick_name${n}" tone="gold" horizontalCenter="0" top="242"/>
        <t:Stars id="star${n}" from="1" to="3" size="42" horizontalCenter="0" top="284"/>
      </s:Group>`,
  },
};
