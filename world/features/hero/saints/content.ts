import { Func } from '#wire/Func';
import { gold, night, qualities } from '#world/content/art/palette';
import { backdrop, emblem, type FeatureContent, idsOf, type MoodName, medal, Page, Sketch, shine, table } from '#world/content/kit';
import { basicEffects, upTo } from '../common/gifts';

const ids = idsOf('hero', 10);
export const RADIANCE = ids.item(0);
/** The item that activates a saint at once, and the pieces that can do this together and also raise its stars. */
export const relicOf = (saint: number): number => ids.item(10 + saint);
export const pieceOf = (saint: number): number => ids.item(30 + saint);

const TOP_STAR = 3;
const CRITICAL_RATE = 6;
const WATER = 1;
const THEMES = ['Dawn Choir', 'Night Watch'];

/** The saints, from number 1. Each theme has three. */
const SAINTS: readonly { name: string; mood: MoodName; sign: string; quality: number; camp?: number; star?: number }[] = [
  { name: 'Aurelia', mood: 'gold', sign: 'angel_wings', quality: 4 },
  { name: 'Seraphine', mood: 'rose', sign: 'lyre', quality: 5 },
  { name: 'Marinel', mood: 'sea', sign: 'mermaid', quality: 5, camp: WATER },
  { name: 'Noctis', mood: 'night', sign: 'moon', quality: 4 },
  { name: 'Corvane', mood: 'void', sign: 'raven', quality: 5 },
  { name: 'Lucerna', mood: 'ember', sign: 'lantern_flame', quality: 6, star: 9 },
];
const saints = SAINTS.map((saint, i) => ({ ...saint, id: i + 1, icon: `emblem_${saint.mood}_${saint.sign}_png` }));

/** The saint's sign in the sky: behind the hero who wears him, and under the pieces of the picture puzzle. */
const pictureOf = (saint: number) => `saint_${saint}_jpg`;
const skyOf = (mood: MoodName, sign: string) => backdrop(mood).place(emblem(mood, sign.replaceAll('_', '-')), 104, 440, 2);

const wearEffects = (attack: number, rate: number) => ({
  ...basicEffects(attack, 'sk_wear_attr'),
  sk_wear_attr_type3: CRITICAL_RATE,
  sk_wear_attr_val3: rate,
});

const saintRows = saints.map(({ id, name, icon: sk_icon, quality, camp = 0, star = 7 }) => ({
  sk_id: id,
  sk_theme_type: Math.ceil(id / 3),
  sk_name: name,
  sk_icon,
  sk_quality: quality,
  sk_bg: pictureOf(id),
  sk_effect: '',
  sk_active_item_type: relicOf(id),
  sk_active_item_num: 1,
  sk_active_replace_item: pieceOf(id),
  sk_active_replace_num: 30,
  sk_wear_camp: camp,
  sk_wear_card_star: star,
  ...basicEffects(20 * (quality - 3), 'sk_active_attr'),
  ...wearEffects(100 * (quality - 2), 200),
}));

const starRows = saints.flatMap(({ id }) =>
  upTo(TOP_STAR).map((sk_star) => ({
    sk_skin_type: id,
    sk_star,
    sk_need_item_type: pieceOf(id),
    sk_need_item_num: 10 * sk_star,
    ...basicEffects(20 * sk_star),
    ...wearEffects(100 * sk_star, 100 * sk_star),
  })),
);

const themeRows = THEMES.flatMap((sk_name, i) =>
  upTo(TOP_STAR, 0).map((rank) => ({
    sk_id: 10 * (i + 1) + rank,
    sk_type: i + 1,
    sk_rank: rank,
    sk_name,
    sk_need_skin_star: rank,
    sk_attr_add: 500 * (rank + 1),
  })),
);

const lightRows = upTo(5).map((rank) => ({
  sk_ID: rank,
  sk_need_skin_num: rank + 1,
  sk_need_skin_star: Math.floor((rank + 1) / 2) - Number(rank === 1),
  sk_cost_item_type: RADIANCE,
  sk_cost_item_num: 20 * rank,
  sk_wear_attr_add: 500 * Math.ceil(rank / 2),
  ...basicEffects(40 * rank),
}));

const thing = { page: Page.things, from: [Func.talentShop], to: Func.saints };
const saintItems = saints.flatMap(({ id, name, mood, sign, quality }) => [
  [relicOf(id), { name: `Relic of ${name}`, quality, icon: `medal_${mood}_${sign}_png`, desc: `Activates ${name}.`, ...thing }],
  [
    pieceOf(id),
    {
      name: `Shard of ${name}`,
      quality,
      icon: `icon_${mood}_${sign}_png`,
      desc: `Thirty activate ${name}; more raise the saint's stars.`,
      sells: [[RADIANCE, 1]],
      ...thing,
    },
  ],
]);

function cardGround([light, base, dark]: readonly string[]): Sketch {
  const s = new Sketch(150, 186);
  return s.box(3, 3, 144, 180, 16, { fill: s.down(dark, base, light), stroke: night.deep, line: 4 });
}

export const content: FeatureContent = {
  tables: [
    table('s_saint_skin', ['sk_id'], saintRows),
    table('s_saint_skin_star', ['sk_skin_type', 'sk_star'], starRows),
    table('s_saint_skin_theme', ['sk_id'], themeRows),
    table('s_saint_rank', ['sk_ID'], lightRows),
  ],
  settings: { SAINT_OPEN_MAX_CARD_STAR: 7, WEAR_SAINT_NEED_STAR: 7, SAINT_LIGHT_OPEN_NEED_ACTIVE_SKIN_NUM: 5 },
  items: {
    [RADIANCE]: { name: 'Radiance', quality: 5, icon: 'sunbeams', desc: 'Raises the rank of the saint light.', ...thing },
    ...Object.fromEntries(saintItems),
  },
  functions: { [Func.saints]: { name: 'Saints', desc: 'Patrons who bless all your heroes.', icon: 'angel-wings', level: 14 } },
  templates: {
    /** One of the five heroes who call the saints, or an empty place. */
    SaintCaller: ({ n, left, top }) => `
      <s:Group left="${left}" top="${top}" width="150" height="210">
        <s:Group id="nobody${n}" width="150" height="210">
          <s:Image source="ui_pedestal_png" top="140" width="150" height="52"/>
          <s:Image source="sign_hooded_figure_png" left="20" top="50" width="110" height="110" alpha="0.45"/>
        </s:Group>
        <s:HeroFigure id="model${n}"/>
      </s:Group>`,

    /** An attribute of a saint, on paper. What is inside follows it. */
    SaintLine: ({ group, id, iconId }, inside) => `
      <t:Row id="${group}" gap="8" height="36"><s:Image id="${iconId}" width="28" height="28"/><t:Text id="${id}" size="22"/>${inside}</t:Row>`,

    /** An item with the amounts "held/needed" and a button below. */
    SaintStep: ({ item, count, button, label, dye = 'gold' }) => `
      <t:Row down="1" gap="9">
        <t:Slot id="${item}" size="76"/><t:Text id="${count}" size="21"/><t:Button id="${button}" dye="${dye}" small="1" label="${label}" width="142" height="58"/>
      </t:Row>`,
  },
  pictures: () => ({
    ...Object.fromEntries(saints.map(({ id, mood, sign }) => [pictureOf(id), skyOf(mood, sign)])),
    ...Object.fromEntries([4, 5, 6].map((quality) => [`ywbg660_${quality}_png`, cardGround(qualities[quality])])),
    saint_chosen_png: new Sketch(158, 194).box(4, 4, 150, 186, 18, { stroke: gold.base, line: 7 }),
    ywbg667_1_png: medal('night', 'laurel-crown'),
    ywbg667_2_png: medal('gold', 'laurel-crown'),
    ywwd441_1_png: medal('frost', 'three-friends', 64),
    ywwd441_2_png: medal('ember', 'swordman', 64),
  }),
  effects: () => ({ sybt: { d_show: shine('#ffe08a') } }),
};
