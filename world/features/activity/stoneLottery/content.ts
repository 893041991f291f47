import type { s_lottery_stone_gift_item } from '#game/data/tables/s_lottery_stone_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ALTAR_SHOP } from '#game/ui/activity/stoneLottery/altarShop';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { type FeatureContent, fill, type Goods, hitBurst, idsOf, type MoodName, medal, Page, Sketch, table } from '#world/content/kit';
import { slowBurst } from '../draws/effects';
import { drawButtonSkin } from '../draws/templates';
import { wheelPicture } from '../draws/wheelArt';
import { LEVEL } from './activities';

const ids = idsOf('activity', 72);

/** The stones, from kind 1 on. `row` is the name of its stars on the altar, and `best` the reward for the fifth star. */
const STONES: readonly { name: string; row: string; mood: MoodName; sign: string; best: number }[] = [
  { name: 'Sun', row: 'yellow', mood: 'gold', sign: 'sun', best: Item.heroChest },
  { name: 'Moon', row: 'purple', mood: 'void', sign: 'moon', best: Item.grandTalentBox },
  { name: 'Star', row: 'blue', mood: 'sea', sign: 'polar-star', best: Item.stormEgg },
  { name: 'Grove', row: 'green', mood: 'forest', sign: 'oak-leaf', best: Item.groveEgg },
  { name: 'Night', row: 'white', mood: 'frost', sign: 'owl', best: Item.frostEgg },
  { name: 'Spirit', row: 'red', mood: 'ember', sign: 'flame', best: Item.emberEgg },
];
const STARS = [1, 2, 3, 4, 5];

const rewards = STONES.flatMap(({ best }, i) =>
  STARS.map((stars) => {
    const isTop = stars === ZX_GLOBAL.STONE_LOTTERY_MAX_STAR;
    const row = {
      sk_type: i + 1,
      sk_star: stars,
      sk_gift: ids.gift(10 * (i + 1) + stars),
      // Nothing that holds diamonds: wheel tokens cost them, and can be bought without end.
      sk_replace_item: isTop ? Item.royalSummons : 0,
      sk_replace_num: Number(isTop),
    };
    const goods: Goods = [
      isTop ? [best, 1] : [i % 2 ? Item.talentDust : Item.breakthroughStone, 20 * stars ** 2],
      [Item.gold, 5000 * stars ** 2],
    ];
    return { row, goods };
  }),
);

function star(isLit: boolean, times = 1): Sketch {
  const picture = new Sketch(64, 64);
  const fill = isLit ? picture.down('#fff2a8', '#f5a623') : '#39406b';
  picture.path('M32 4L40 23L61 25L45 39L50 60L32 49L14 60L19 39L3 25L24 23Z', { fill, stroke: isLit ? '#7a3a08' : '#7c86bd', line: 3 });
  return times > 1 ? picture.text(32, 44, 28, String(times), { fill: '#7a3a08' }) : picture;
}

const stars = (id: string, size: number) => `<t:Stars id="${id}_" from="1" to="7" size="${size}"/>`;
const around = (id: string, from: number, middle: number, reach: number, size: number) =>
  STONES.map((_, i) => {
    const angle = ((i + from) * Math.PI) / 3;
    const [x, y] = [middle + reach * Math.sin(angle), middle - reach * Math.cos(angle)].map((at) => Math.round(at - size / 2));
    return `<s:Image id="${id}${i + 1}" source="stone_mark_png" x="${x}" y="${y}" width="${size}" height="${size}"/>`;
  }).join('');

export const content: FeatureContent = {
  functions: {
    [100_000_000 + Act.stoneLottery]: { name: 'Stone Wheel', desc: 'Raise a stone, and cash it in.', icon: 'gem-pendant', level: LEVEL },
  },
  items: {
    [ALTAR_SHOP.itemType]: {
      name: 'Altar Points',
      quality: 4,
      page: Page.things,
      icon: 'star-altar',
      desc: "The altar's shop takes them.",
      from: [100_000_000 + Act.stoneLottery],
      to: 100_000_000 + Act.stoneLottery,
    },
  },
  itemWays: { [Item.wheelToken]: { from: [100_000_000 + Act.stoneLottery], to: 100_000_000 + Act.stoneLottery } },
  tables: [
    table<s_lottery_stone_gift_item>(
      's_lottery_stone_gift',
      ['sk_type', 'sk_star'],
      rewards.map(({ row }) => row),
    ),
  ],
  packages: Object.fromEntries(rewards.map(({ row, goods }) => [row.sk_gift, goods])),
  pictures: () => ({
    ywbg696_0_png: new Sketch(96, 96)
      .circle(48, 48, 43, { fill: '#232a55', stroke: '#7c86bd', line: 4 })
      .text(48, 64, 46, '?', { fill: '#7c86bd' }),
    ...Object.fromEntries(STONES.map(({ mood, sign }, i) => [`ywbg696_${i + 1}_png`, medal(mood, sign)])),
    ...Object.fromEntries([0, 1, 2, 3].map((n) => [`ywbg692_${n}_png`, star(n > 0, n)])),
    stone_mark_png: new Sketch(120, 120).circle(60, 60, 54, { stroke: '#fff6c0', line: 8 }),
    stone_wheel_png: wheelPicture(
      540,
      ['#2c3a80', '#1b2458'],
      STONES.map(({ mood, sign }) => medal(mood, sign)),
      198,
    ),
    star_wheel_png: wheelPicture(
      280,
      ['#6a3fb0', '#472a80'],
      [3, 1, 2, 3, 1, 2].map((n) => star(true, n)),
      82,
    ),
  }),
  effects: () => ({
    xj_1: { d_show: slowBurst('#ffe07a') },
    xj_2: { ani1: slowBurst('#ff6a5a'), ani2: slowBurst('#9ab4ff') },
    xjts: { d_show: hitBurst('#ffe07a') },
    xjjd: { d_show: hitBurst('#ff6a5a') },
  }),
  templates: {
    StoneMarks: () => around('choose_stone', 0, 270, 198, 116),
    StarMarks: () => around('choose_star', 1, 140, 82, 80),
    StoneRewards: () =>
      STARS.map(
        (n) => `
        <s:Group width="616" height="116">
          <t:Cell/><s:Image id="choose${n}" source="ui_cell_on_png" width="616" height="116"/>
          <t:Stars id="pip${n}_" from="1" to="${n}" size="38" left="22" top="20"/>
          <t:Text id="score${n}" tone="accent" size="22" left="24" top="68"/>
          <t:Slots id="reward_${n}_" from="1" to="3" size="92" right="16" verticalCenter="0"/>
        </s:Group>`,
      ).join(''),
    AltarRows: () =>
      STONES.map(
        ({ name, row }, i) => `
        <s:Group width="330" height="128" x="${24 + 342 * (i % 2)}" y="${420 + 140 * Math.floor(i / 2)}">
          <t:Dark ${fill}/><s:Image id="stone_${i + 1}" left="16" verticalCenter="0" width="92" height="92"/>
          <t:Text tone="gold" size="24" text="${name} Stone" left="120" top="24"/><s:Group left="118" top="64">${stars(row, 36)}</s:Group>
        </s:Group>`,
      ).join(''),
  },
  skins: { btn_spinSkin: drawButtonSkin('gold', '0x7A3A08', 'Spin') },
};
