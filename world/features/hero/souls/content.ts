import type { s_soul_item } from '#game/data/tables/s_soul';
import { CardAttr } from '#game/model/CardInfo';
import { Func } from '#wire/Func';
import { type FeatureContent, hitBurst, icon, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { CAMPS } from '../common/camps';
import { type Gifts, giftId, giftPictures, giftTable, upTo } from '../common/gifts';

export const TOP_STAR = 5;
export const BY_RUNES = 1;
export const BY_SOULS = 2;

/** Two souls for each camp: the hero whose copies raise it, and its sign. */
const SOULS = [
  [
    [101001, 'anchor'],
    [101004, 'sea_serpent'],
  ],
  [
    [102201, 'flaming_arrow'],
    [102200, 'fire_axe'],
  ],
  [
    [101002, 'oak_leaf'],
    [103200, 'tornado'],
  ],
  [
    [104200, 'lightning_arc'],
    [104201, 'thor_hammer'],
  ],
  [
    [100110, 'sun'],
    [105100, 'winged_shield'],
  ],
  [
    [106200, 'cloak_dagger'],
    [106100, 'evil_moon'],
  ],
] as const;

/** The second soul of a camp is locked until the player has enough other souls, or for the last two camps enough ancient runes. */
const souls = CAMPS.flatMap(({ camp, mood }) =>
  SOULS[camp - 1].map(([cardType, sign], i) => ({
    type: 10 * camp + i + 1,
    camp,
    mood,
    cardType,
    sign,
    unlock: i && (camp < 5 ? BY_SOULS : BY_RUNES),
  })),
);

const skillType = (type: number) => 710_000 + type;
export const skills: Gifts = Object.fromEntries(
  souls.map(({ type, cardType, mood, sign }) => [
    skillType(type),
    { name: `${heroes[cardType].name}'s Legacy`, sign: sign.replaceAll('_', '-'), mood, raises: type % 2 ? 'nHp' : 'nAtk', step: 2 },
  ]),
);

const rows = souls
  .flatMap(({ type, camp, mood, cardType, sign, unlock }) =>
    upTo(TOP_STAR).map((sk_star) => {
      const { name, star } = heroes[cardType];
      const attack = 2 * star * sk_star;
      const isLocked = !!unlock && sk_star === 1;
      return {
        sk_type: type,
        sk_star,
        sk_camp: camp,
        sk_name: `Soul of ${name}`,
        sk_icon: `emblem_${mood}_${sign}_png`,
        sk_attr_type: CardAttr.nHp,
        sk_attr_val: 10 * attack,
        sk_attr_type2: CardAttr.nAtk,
        sk_attr_val2: attack,
        sk_attr_type3: CardAttr.nDef,
        sk_attr_val3: attack / 2,
        sk_equip_skill: giftId(skillType(type), Math.ceil(sk_star / 2)),
        sk_need_card_type: cardType,
        sk_need_card_num: Math.ceil((sk_star + 1) / 2),
        sk_need_card_star: star,
        sk_unlock_type: isLocked ? unlock : 0,
        sk_unlock_val: isLocked ? 2 : 0,
      };
    }),
  )
  .map((row, i) => ({ sk_id: i + 1, ...row }));

export const content: FeatureContent = {
  tables: [
    table<s_soul_item>('s_soul', ['sk_id'], rows),
    // The highest number of souls, by the number of ancient runes. With four runes there is no limit.
    table(
      's_soul_active',
      ['sk_id'],
      upTo(3).map((sk_id) => ({ sk_id, sk_max_num: 1 + 3 * sk_id })),
    ),
    giftTable(skills, 3),
  ],
  settings: { RUNE_ACTIVE_NEED_NUM: 1 },
  functions: {
    [Func.heroSouls]: { name: 'Souls', desc: 'What is left of heroes strengthens the living.', icon: 'soul-vessel', level: 45 },
  },
  templates: {
    /** The buttons of the six camps, numbered from 0. */
    SoulCamps: () =>
      CAMPS.map(
        ({ camp }, n) => `
          <s:Group width="66" height="66">
            <s:ToggleButton id="btnCamp${n}" skinName="campButtonSkin" icon="ywbg388_${camp}_png"/><t:Dot id="img_flag${n}" right="-8" top="-6"/>
          </s:Group>`,
      ).join(''),

    SoulSkill: ({ n }) => `
      <s:Group id="g_skill${n}" width="96" height="96" touchChildren="false">
        <s:Image source="ui_round_png" width="96" height="96"/><s:Image id="img_skill${n}" left="14" top="14" width="68" height="68"/>
        <t:Text id="lbl_skill${n}" tone="light" size="22" left="12" top="62"/>
      </s:Group>`,
  },
  pictures: () => ({
    ...giftPictures(skills),
    // The number in each name is that of the attribute, plus two.
    ywbg033_6_png: icon('heart-plus', 'rose', 64),
    ywbg033_7_png: icon('broadsword', 'ember', 64),
    ywbg033_8_png: icon('checked-shield', 'frost', 64),
  }),
  effects: () => ({ hl_jx: { show: hitBurst('#c08aff') } }),
  references: { 's_soul.sk_equip_skill': 'skill' },
};
