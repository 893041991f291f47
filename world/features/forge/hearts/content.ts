import type { s_god_weapon_heart_attr_item } from '#game/data/tables/s_god_weapon_heart_attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { gold, night } from '#world/content/art/palette';
import { dyed, signPicture } from '#world/content/art/signs';
import { type FeatureContent, hitBurst, idsOf, lettering, Page, Sketch, shine, table } from '#world/content/kit';

export const HEART_DUST = idsOf('forge', 5).item(1);
/** The heart of the lowest quality. The ids of the better ones follow. */
export const FIRST_HEART = 801;
export const HEART_QUALITIES = [5, 6, 7, 8];
const NAMES = ['Waking Heart', 'Burning Heart', 'Radiant Heart', 'Eternal Heart'];

const ranges = [
  [1, 500, 4500],
  [2, 60, 540],
  [3, 40, 360],
  [10, 5, 45],
  [6, 100, 900],
  [13, 100, 900],
];

const prices = HEART_QUALITIES.flatMap((sk_quality1) =>
  HEART_QUALITIES.map((sk_quality2) => {
    const grade = Math.max(sk_quality1, sk_quality2) - HEART_QUALITIES[0] + 1;
    return {
      sk_id: 10 * sk_quality1 + sk_quality2,
      sk_quality1,
      sk_quality2,
      sk_item_type1: HEART_DUST,
      sk_item_num1: 20 * grade,
      sk_item_type2: Item.gold,
      sk_item_num2: 5000 * grade,
    };
  }),
);

const ring = (stroke: string) => new Sketch(110, 110).circle(55, 55, 49, { fill: night.deep, stroke, line: 7 });

export const content: FeatureContent = {
  items: {
    [HEART_DUST]: {
      name: 'Heart Dust',
      quality: 5,
      page: Page.things,
      icon: 'powder',
      desc: 'Joins two hearts of god weapons.',
      to: Func.heroList,
      from: [Func.ingotShops],
    },
    ...Object.fromEntries(
      HEART_QUALITIES.map((quality, i) => [
        FIRST_HEART + i,
        {
          name: NAMES[i],
          quality,
          page: Page.hearts,
          icon: `weapon_heart_${quality}_png`,
          desc: 'Inserted into a god weapon, it raises four attributes.',
        },
      ]),
    ),
  },
  tables: [
    table<s_god_weapon_heart_attr_item>(
      's_god_weapon_heart_attr',
      ['sk_type'],
      ranges.map(([sk_type, sk_min, sk_max]) => ({ sk_type, sk_min, sk_max })),
    ),
    table('s_god_weapon_heart_compose', ['sk_id'], prices),
  ],
  pictures: () => ({
    ...Object.fromEntries(
      HEART_QUALITIES.map((quality) => [`weapon_heart_${quality}_png`, signPicture('mineral-heart', 128, dyed(quality - 1))]),
    ),
    ywbg776_0_png: ring(gold.dark),
    ywbg776_1_png: ring(gold.light),
    ywbg778_png: new Sketch(28, 20).path('M2,18 L14,2 L26,18Z', { fill: gold.light, stroke: gold.line, line: 2 }),
    ywwd289_png: lettering('In use', 'forest', 22),
    ywwd509_1_png: lettering('Result', 'night', 24),
    ywwd509_2_png: lettering('Preview', 'gold', 24),
  }),
  effects: () => ({ sqzx: { d_show: shine('#ff7a9c') }, sqzxrl: { d_show: hitBurst('#ff7a9c') } }),
  templates: {
    /** An attribute of a heart, with its bar and range. `nameId` and `valueId` are side by side. */
    HeartLine: ({ group, n = '1', nameId, valueId, rangeId = `value${n}` }) => `
      <s:Group${group ? ` id="${group}"` : ''} width="500" height="44">
        <s:Image id="attr_icon${n}" width="30" height="30" verticalCenter="0"/>
        <t:Row gap="4" left="38" verticalCenter="0"><t:Text id="${nameId}" tone="light" size="22"/>${valueId ? `<t:Text id="${valueId}" tone="gold" size="22"/>` : ''}</t:Row>
        <s:ProgressBar id="curbar${n}" skinName="barSkin" right="0" verticalCenter="0" width="210" height="30"/>
        <t:Text id="${rangeId}" tone="bar" size="20" horizontalCenter="145" verticalCenter="0"/>
      </s:Group>`,
    /** A large, shining heart, with its name below. */
    HeartStage: (_values, inside) => `
      <s:Group width="540" height="220">
        <s:Image source="ui_glow_png" horizontalCenter="0" top="-30" width="240" height="240"/>
        <s:Image id="gem" horizontalCenter="0" top="20" width="140" height="140"/><t:Text id="god_name" tone="light" size="30" horizontalCenter="0" bottom="4"/>${inside}
      </s:Group>`,
  },
};
