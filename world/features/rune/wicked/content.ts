import type { s_wicked_equip_suit_item } from '#game/data/tables/s_wicked_equip_suit';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { hueOf } from '#world/content/art/palette';
import { type FeatureContent, type Goods, hitBurst, icon, idsOf, medal, Page, rest, Sketch, shine, table } from '#world/content/kit';
import { effects, PLAIN_EFFECTS } from '#world/content/tables/effects';
import { groupedTable } from '#world/content/tables/table';
import {
  DARK,
  GOLD,
  kinds,
  LEVELS,
  POSITIONS,
  PROFESSIONS,
  pieceName,
  piecePicture,
  pieceType,
  QUALITIES,
  SKILLS,
  SUITS,
  VOID_ORE,
  VOID_THREAD,
  WORDS,
} from './things';

const ids = idsOf('rune', 10);
const HEALTH = 1;
const ATTACK = 2;
const DEFENCE = 3;
const SPEED = 10;
const PASSIVE = 3;
/** The bag's page for wicked equipment. */
const WICKED = 11 as Page;
const SUIT_NAMES = ['Ruin', 'Dusk'];

const decomposeGift = (rank: number) => ids.gift(1 + rank);
const SUIT_GIFT = ids.gift(10);

/** The first attributes of a red piece of the lower level, by position. */
const INITIAL = [
  [ATTACK, 300, SPEED, 10],
  [HEALTH, 2000, DEFENCE, 80],
  [HEALTH, 2600, DEFENCE, 120],
  [HEALTH, 1500, SPEED, 20],
];

const pieces = kinds.flatMap(({ level, profession, pos }) =>
  QUALITIES.map((quality, rank) => {
    const grown = (value: number) => Math.round((value * level * (2 + rank)) / (2 * LEVELS[0]));
    const [sk_type1, first, sk_type2, second] = INITIAL[pos - 1];
    return {
      sk_id: pieceType(level, profession, pos, quality),
      sk_lev: level,
      sk_profession: profession,
      sk_pos: pos,
      sk_quality: quality,
      sk_word_min: 1 + rank,
      sk_word_max: 3 + rank,
      sk_score_min: grown(2000),
      sk_score_max: grown(2800),
      sk_inscription_num: 1 + rank,
      sk_unbinding_cost: grown(60),
      sk_decompose_package: decomposeGift(rank),
      sk_decompose_suit_package: SUIT_GIFT,
      sk_type1,
      sk_val1: grown(first),
      sk_type2,
      sk_val2: grown(second),
    };
  }),
);

/** Two pieces of a suit raise an attribute. Four raise another one and bring a skill. */
const suitTiers = LEVELS.flatMap((sk_lev) =>
  PROFESSIONS.flatMap((sk_profession) =>
    SUITS.flatMap((sk_suit_type, i) => {
      const suit = { sk_suit_type, sk_suit_name: SUIT_NAMES[i], sk_lev, sk_profession };
      return [
        { ...suit, sk_num: 2, sk_attr_type: [ATTACK, HEALTH][i], sk_attr_val: sk_lev * [2, 20][i], sk_skill: 0 },
        { ...suit, sk_num: 4, sk_attr_type: [SPEED, DEFENCE][i], sk_attr_val: sk_lev / [5, 1][i], sk_skill: SKILLS[i + 1].id },
      ];
    }),
  ),
).map((tier, i) => ({ sk_id: i + 1, ...tier }));

const amountText = (effect: number, amount: number) => (PLAIN_EFFECTS.includes(effect) ? `${amount}` : `${amount / 100}%`);
const skillDesc = ({ name, effect, amount }: (typeof SKILLS)[number]) => `${name}: ${effects[effect][0]} +${amountText(effect, amount)}`;

/** The possible attributes and skills of a piece with this quality, or of a recipe whose best result has it. */
export const wordRows = (sk_equip: number, quality: number) =>
  [
    ...(quality >= GOLD ? SKILLS.map((skill) => ({ sk_type: 2, sk_skill_desc: skillDesc(skill) })) : []),
    { sk_type: 1, sk_skill_desc: 'A lower level to wear it, or none' },
    ...WORDS.map(([effect, least, most]) => ({
      sk_type: 1,
      sk_skill_desc: `${effects[effect][0]} +${amountText(effect, least)} to +${amountText(effect, most)}`,
    })),
  ].map((word) => ({ sk_equip, ...word }));

const skillRows = SKILLS.map((skill) => ({
  sk_id: skill.id,
  sk_type: PASSIVE,
  sk_name: skill.name,
  sk_png: 'wicked',
  sk_desc: skillDesc(skill),
}));

/** The background for the head of a tip. */
function band(quality: number): Sketch {
  const [, base, dark] = hueOf(quality);
  const s = new Sketch(580, 150);
  return s.box(0, 0, 580, 150, 14, { fill: s.across(`${base}b0`, `${dark}80`, `${dark}18`) });
}

const FRAME_COLOURS = {
  lan: '#4aa8ff',
  zi: '#b06cff',
  cheng: '#ffa53a',
  hong: '#ff5a4a',
  jin: '#ffd23c',
  anjin: '#ffe9c8',
  lvcai: '#5fe0c0',
};
const WEAPON_SIGNS = ['bloody-sword', 'skull-staff', 'crescent-staff', 'flanged-mace'];
const ARMOUR_SIGNS = ['horned-helm', 'spiked-armor', 'metal-boot'];

export const content: FeatureContent = {
  tables: [
    table('s_wicked_equip', ['sk_id'], pieces),
    table<s_wicked_equip_suit_item>('s_wicked_equip_suit', ['sk_id'], suitTiers),
    groupedTable(
      's_wicked_equip_word',
      ['sk_equip'],
      pieces.flatMap(({ sk_id, sk_quality }) => wordRows(sk_id, sk_quality)),
    ),
    table('s_skill', ['sk_id'], skillRows),
  ],
  settings: { WICKED_EQUIP_PACKAGE_NUM: 200 },
  items: {
    ...Object.fromEntries(
      pieces.map(({ sk_id, sk_lev, sk_profession, sk_pos, sk_quality }) => [
        sk_id,
        {
          name: pieceName(sk_lev, sk_profession, sk_pos),
          quality: sk_quality,
          page: WICKED,
          icon: `${piecePicture(sk_profession, sk_pos)}_png`,
          desc: 'Only a god king can wear it.',
          from: [Func.wickedEquipMaking],
        },
      ]),
    ),
    [VOID_ORE]: {
      name: 'Void Ore',
      quality: 4,
      page: Page.things,
      icon: 'ore',
      desc: 'Wicked equipment is made of it.',
      to: Func.wickedEquipMaking,
      from: [Func.voidShop],
    },
    [VOID_THREAD]: {
      name: 'Void Thread',
      quality: 5,
      page: Page.things,
      icon: 'yarn',
      desc: 'Holds wicked equipment together.',
      to: Func.wickedEquipMaking,
      from: [Func.voidShop],
    },
  },
  packages: {
    ...Object.fromEntries(
      QUALITIES.map((_, rank) => [
        decomposeGift(rank),
        [
          [Item.voidShard, 30 * (rank + 1)],
          [VOID_ORE, 5 * (rank + 1)],
        ] as Goods,
      ]),
    ),
    // With more shards, whoever buys suit pieces and takes them apart would gain void coins.
    [SUIT_GIFT]: [
      [Item.voidShard, 90],
      [VOID_ORE, 15],
      [VOID_THREAD, 10],
    ],
  },
  pictures: () => ({
    ...Object.fromEntries(WEAPON_SIGNS.map((sign, i) => [`${piecePicture(i + 1, POSITIONS[0])}_png`, icon(sign, 'void')])),
    ...Object.fromEntries(ARMOUR_SIGNS.map((sign, i) => [`${piecePicture(0, POSITIONS[i + 1])}_png`, icon(sign, 'void')])),
    ...Object.fromEntries([3, 4, 5, 6, 7].map((quality) => [`ywbg939_${quality}_png`, band(quality)])),
    ywbg939_9a_png: band(DARK),
    ywbg939_9b_png: band(DARK + 1),
    ywbg948_1_png: icon('rune-stone', 'frost', 48),
    ywbg948_2_png: icon('daemon-skull', 'rose', 48),
    skillimg_wicked_png: medal('void', 'daemon-skull'),
  }),
  effects: () => ({
    ...Object.fromEntries(Object.entries(FRAME_COLOURS).map(([name, colour]) => [`fg_${name}`, { show: shine(colour) }])),
    pfzj: { show: hitBurst('#ffd23c') },
  }),
  templates: {
    /** A line of a tip: a small picture and a text. */
    WordLine: ({ id, iconId, textId, tone = 'light' }) => `
      <t:Row id="${id}" gap="10" width="540"><s:Image id="${iconId}" width="28" height="28"/><t:Text id="${textId}" tone="${tone}" size="22"/></t:Row>`,
    /** The parts for `showSuit`. */
    SuitTiers: ({ tone = 'light', title = 'gold' }) => `
      <t:Heading id="suit_name" tone="${title}"/>
      <t:Times to="2">
        <t:Row id="g_suit_attr{n}" gap="12" width="520" align="top">
          <t:Text id="suit_num{n}" tone="${tone}" size="22" width="110"/><t:Text id="suit_attr{n}" tone="${tone}" size="22" width="390"/>
        </t:Row>
      </t:Times>`,
    /** The two buttons for claiming a time-limited piece. */
    ClaimButtons: (values) => `
      <t:Row gap="30" align="bottom"${rest(values)}>
        <t:Button id="btnGratis" label="Keep bound" width="230" height="78"/>
        <t:Row down="1" gap="4"><s:Group id="cost_g"><t:Cost id="costnum" icon="thing_two_coins_png"/></s:Group><t:Button id="btnGet" dye="gold" label="Unbind" width="230" height="78"/></t:Row>
      </t:Row>`,
    /** The filters by profession and by position, numbered from 1. */
    ProfessionTabs: (values) => `<t:Tabs from="1" names="Warrior,Mage,Healer,Guardian"${rest({ wide: '126', ...values })}/>`,
    PiecePositionTabs: (values) => `<t:Tabs from="1" names="Weapon,Helmet,Armour,Boots"${rest({ wide: '126', ...values })}/>`,
  },
};
