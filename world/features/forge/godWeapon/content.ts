import type { s_god_weapon_item } from '#game/data/tables/s_god_weapon';
import { Func } from '#wire/Func';
import { hueOf, night } from '#world/content/art/palette';
import { emblem, type FeatureContent, fill, hitBurst, idsOf, lettering, medal, Page, rest, Sketch, table } from '#world/content/kit';
import { effects } from '#world/content/tables/effects';
import { weaponFigure } from './figure';

const ids = idsOf('forge', 3);
/** This item can activate any weapon instead of its own shards. */
export const RELIC_SHARD = ids.item(1);
export const STAR_METAL = ids.item(2);

export const FIRST_WEAPON_STAR = 7;
export const HEART_STAR = 13;
const LAST_WEAPON_STAR = 13;

/** Each group has two of them. */
const relics = [
  ['Tidecaller', 'trident', 101101, 'sea'],
  ['Foxfire', 'katana', 102100, 'ember'],
  ["Winter's Crown", 'crystal-wand', 101100, 'frost'],
  ['Dragonfang', 'battle-axe', 102102, 'ember'],
  ['Galesong', 'lyre', 103101, 'forest'],
  ['Springbough', 'crescent-staff', 103102, 'forest'],
  ['Dawnwall', 'fire-shield', 105100, 'gold'],
  ['Starfall', 'winged-scepter', 100402, 'gold'],
  ['Nightreaper', 'scythe', 106100, 'void'],
  ['Last Rites', 'skull-staff', 100500, 'void'],
] as const;
const GLOWS = { sea: '#3ab8ff', ember: '#ff7a3a', frost: '#a8e4ff', forest: '#6ae07a', gold: '#ffd24a', void: '#b06cff' };

export const godWeapons = relics.map(([name, emblemName, hero, mood], i) => ({
  type: ids.item(10 + i),
  shard: ids.item(30 + i),
  group: 1 + Math.floor(i / 2),
  look: `god_weapon_${i + 1}`,
  name,
  emblemName,
  hero,
  mood,
}));

/** Each skill raises an attribute of the wearer, by hundredths of a percent. The last two are only for the weapon's own hero. */
export const weaponSkills = (
  [
    ['True Strike', 'targeted', 4, 500, 7],
    ['Divine Guard', 'shield-reflect', 14, 300, 8],
    ['Keen Edge', 'bloody-sword', 6, 500, 10],
    ['Wrath of Heaven', 'lightning-helix', 13, 600, 12],
    ['Bond of Souls', 'linked-rings', 16, 1000, 9],
    ['Chosen One', 'crowned-heart', 21, 2000, 13],
  ] as const
).map(([name, picture, effect, amount, star], i) => ({ id: (347001 + i) * 1000 + 1, name, picture, effect, amount, star }));

export const PASSIVE_SKILL = 3;
export const describeRate = (effect: number, amount: number): string => `${effects[effect][0]} +${amount / 100}%`;

function starRow(sk_type: number, sk_star: number) {
  const [sk_skill1, sk_skill2, sk_skill3, sk_skill4, sk_belong_skill1, sk_belong_skill2] = weaponSkills.map(({ id, star }) =>
    sk_star >= star ? id : 0,
  );
  const step = sk_star - FIRST_WEAPON_STAR;
  return {
    ...{ sk_type, sk_star, sk_cost_item_type1: STAR_METAL, sk_cost_item_num1: 10 * step },
    ...{ sk_skill1, sk_skill2, sk_skill3, sk_skill4, sk_belong_skill1, sk_belong_skill2 },
    ...{ sk_attr_type1: 2, sk_attr_val1: 200 + 100 * step, sk_attr_type2: 1, sk_attr_val2: 1500 + 750 * step },
    // These do not grow, because the weapon's window always shows the amounts of the last star.
    ...{
      sk_belong_attr_type1: 2,
      sk_belong_attr_val1: step > 0 ? 600 : 0,
      sk_belong_attr_type2: 10,
      sk_belong_attr_val2: step > 3 ? 30 : 0,
    },
  };
}

const stars = Array.from({ length: LAST_WEAPON_STAR - FIRST_WEAPON_STAR + 1 }, (_, i) => FIRST_WEAPON_STAR + i);
const RANKS = [1, 2, 3, 4];
const sold = { page: Page.things, from: [Func.ingotShops], to: Func.heroList };

function card(quality: number): Sketch {
  const [light, base, dark] = hueOf(quality);
  const s = new Sketch(300, 480);
  return s.box(4, 4, 292, 472, 24, { fill: s.down(base, dark, night.deep), stroke: light, line: 6 });
}

const plate = (stroke: string) => new Sketch(300, 48).box(2, 2, 296, 44, 12, { fill: night.deep, stroke, line: 3 });

export const content: FeatureContent = {
  settings: { GOD_WEAPON_OPEN_CARD_STAR: 7, GOD_WEAPON_HEART_UNLOCK_STAR: HEART_STAR },
  functions: { [Func.godWeapons]: { name: 'God Weapons', desc: 'Relics of the gods for your heroes.', icon: 'winged-sword', level: 40 } },
  items: {
    [RELIC_SHARD]: { ...sold, name: 'Relic Shard', quality: 6, icon: 'crystal-shine', desc: 'Enough of them activate any god weapon.' },
    [STAR_METAL]: { ...sold, name: 'Star Metal', quality: 5, icon: 'falling-star', desc: 'Raises the star of a god weapon.' },
    ...Object.fromEntries(
      godWeapons.flatMap(({ type, shard, name, emblemName }) => [
        [type, { name, quality: 5, page: Page.none, icon: emblemName, desc: 'A weapon that a god has carried.' }],
        [
          shard,
          {
            name: `Shard of ${name}`,
            quality: 5,
            page: Page.things,
            icon: emblemName,
            desc: `Twenty of them activate ${name}.`,
            from: [Func.ingotShops],
            to: Func.heroList,
          },
        ],
      ]),
    ),
  },
  tables: [
    table<s_god_weapon_item>(
      's_god_weapon',
      ['sk_id'],
      godWeapons.map(({ type, shard, group, look, name, hero }) => ({
        sk_id: type,
        sk_name: name,
        sk_img: `${look}_card_png`,
        sk_group: group,
        sk_active_need_group: group - 1,
        sk_belong_card_type: hero,
        sk_init_star: FIRST_WEAPON_STAR,
        sk_active_item_type: shard,
        sk_active_item_num: 20,
        sk_active_replace_item: RELIC_SHARD,
        sk_active_replace_num: 30 * group,
      })),
    ),
    table(
      's_god_weapon_star',
      ['sk_type', 'sk_star'],
      godWeapons.flatMap(({ type }) => stars.map((star) => starRow(type, star))),
    ),
    table(
      's_skill',
      ['sk_id'],
      weaponSkills.map(({ id, name, effect, amount }) => {
        const [, , , sk_common_desc] = effects[effect];
        const sk_desc = `${describeRate(effect, amount)}.`;
        return { sk_id: id, sk_type: PASSIVE_SKILL, sk_name: name, sk_png: String(id), sk_desc, sk_common_desc };
      }),
    ),
  ],
  documents: { roleInfo_json: { roles: Object.fromEntries(godWeapons.map(({ type, look }) => [type, { look }])) } },
  pictures: () => ({
    ...Object.fromEntries(godWeapons.map(({ look, mood, emblemName }) => [`${look}_card_png`, emblem(mood, emblemName)])),
    ...Object.fromEntries(weaponSkills.map(({ id, picture }) => [`skillimg_${id}_png`, medal('gold', picture)])),
    ...Object.fromEntries([5, 6, 7, 8, 9].map((quality) => [`ywtybg041_${quality}_png`, card(quality)])),
    ywbg737_1_png: plate(night.light),
    ywbg737_2_png: plate('#eeb243'),
    ywwd475_1_png: lettering('Show skills', 'gold', 24),
    ywwd475_2_png: lettering('Show own hero', 'gold', 24),
  }),
  effects: () => ({
    ...Object.fromEntries(
      godWeapons.map(({ look, emblemName, mood }) => [
        look,
        Object.fromEntries(RANKS.map((rank) => [`ani${rank}`, weaponFigure(emblemName, GLOWS[mood], rank)])),
      ]),
    ),
    sqsx: { d_show: hitBurst('#ffd24a') },
  }),
  templates: {
    /** The parts of `WeaponGroups`, with its list below. `dots` adds red dots to the tabs. */
    WeaponGroups: ({ dots }) => {
      const tabs = ['I', 'II', 'III', 'IV', 'V'].map(
        (label, i) => `
        ${i ? `<s:ProgressBar id="prg${i + 1}" skinName="barSkin" width="30" height="16"/>` : ''}
        <s:Group id="gBtn${i + 1}" width="92" height="64">
          <s:ToggleButton id="btnGroup${i + 1}" skinName="tabSkin" label="${label}" ${fill}/>
          <s:Image id="lock${i + 1}" source="ui_lock_png" left="-2" top="-6" width="26" height="30" touchEnabled="false"/>
          ${dots ? `<t:Dot id="flagTab${i + 1}" right="-2" top="-6"/>` : ''}
        </s:Group>`,
      );
      return `
        <t:Row gap="2" horizontalCenter="0" top="22">${tabs.join('')}</t:Row>
        <t:Heading id="title" tone="gold" top="112"/>
        <t:Strip id="DataList" gap="12" width="612" height="480" horizontalCenter="0" top="166"/>`;
    },

    /** A skill of a god weapon with its lock. The names of its parts end with `n`. */
    WeaponSkill: ({ n }) => `
      <s:Group id="gSkill${n}" width="110" height="130" touchChildren="false">
        <s:Image id="skill${n}" horizontalCenter="0" width="96" height="96"/>
        <s:Group id="lockSkill${n}" horizontalCenter="0" width="96" height="96">
          <s:Rect fillColor="0" fillAlpha="0.55" ellipseWidth="96" ${fill}/><s:Image source="ui_lock_png" horizontalCenter="0" verticalCenter="0" width="32" height="38"/>
        </s:Group>
        <s:Image id="unlockQua${n}" horizontalCenter="0" bottom="-4" scaleX="0.6" scaleY="0.6"/><t:Anchor id="rect${n}" horizontalCenter="0" top="48"/>
      </s:Group>`,

    /**
     * Six places around a centre: from the upper left one down, and on the right up again. What is inside is placed on each of them; `{n}`
     * stands for its number.
     */
    GemRing: (values, inside) => {
      const places = [
        [-170, -130],
        [-220, 0],
        [-170, 130],
        [170, 130],
        [220, 0],
        [170, -130],
      ];
      const place = ([x, y]: number[], i: number) =>
        `<s:Group id="${values.id}${i + 1}" width="100" height="100" horizontalCenter="${x}" verticalCenter="${y}" touchChildren="false">${inside.replaceAll('{n}', String(i + 1))}</s:Group>`;
      return `<s:Group width="560" height="380" touchEnabled="false"${rest(values, 'id')}>${places.map(place).join('')}</s:Group>`;
    },
  },
};
