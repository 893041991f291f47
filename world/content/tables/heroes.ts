import { MAIN_HERO_TYPE } from '#game/data/itemKinds';
import type { s_card_item } from '#game/data/tables/s_card';
import type { s_card_frame_item } from '#game/data/tables/s_card_frame';
import type { s_card_lev_item } from '#game/data/tables/s_card_lev';
import type { s_card_rank_item } from '#game/data/tables/s_card_rank';
import type { s_card_skill_item } from '#game/data/tables/s_card_skill';
import type { s_card_star_item } from '#game/data/tables/s_card_star';
import type { s_godking_skill_item } from '#game/data/tables/s_godking_skill';
import { Item } from '#wire/Item';
import { typeLearnedAt } from '../../battle/skillRules';
import type { FeatureContent } from '../FeatureContent';
import type { CastName } from '../figures/cast';
import { idsOf } from '../ids';
import { type Documents, table } from './table';

export enum Camp {
  water = 1,
  fire = 2,
  wind = 3,
  thunder = 4,
  light = 5,
  dark = 6,
  wild = 7,
  /** God kings, who also belong to the camp that they come from. */
  god = 8,
}

/** The profession decides the place in a formation and the strengths of a fighter. */
export enum Profession {
  warrior = 1,
  mage = 2,
  healer = 3,
  guardian = 4,
}

export interface Hero {
  name: string;
  /** The name of the figure, from the cast or from a feature's own figures. */
  look: string;
  camp: Camp;
  profession: Profession;
  /** The hero's star at the beginning. */
  star: number;
  /** The types of the hero's skills: the ordinary one, followed by those that he learns with his ranks. */
  skills: readonly number[];
  intro: string;
  /** The camp from which a god king comes. */
  subCamp?: Camp;
}

const hero = (
  name: string,
  look: CastName,
  camp: Camp,
  profession: Profession,
  star: number,
  skills: readonly number[],
  intro: string,
): Hero => ({
  name,
  look,
  camp,
  profession,
  star,
  skills,
  intro,
});

const { water, fire, wind, thunder, light, dark, wild, god } = Camp;
const { warrior, mage, healer, guardian } = Profession;

const GOD_KING_STAR = 13;
const godKing = (name: string, look: CastName, subCamp: Camp, profession: Profession, skills: readonly number[], intro: string): Hero => ({
  ...hero(name, look, god, profession, GOD_KING_STAR, skills, intro),
  subCamp,
});

/** All heroes that a player can have in his team, by card type. */
export const heroes: Readonly<Record<number, Hero>> = {
  // Water
  101001: hero('Rook', 'hero_rook', water, guardian, 3, [1001, 1012, 1022, 1031], 'The harbour fell. The man who held its gate did not.'),
  101004: hero('Nerida', 'hero_nerida', water, healer, 5, [1001, 1011, 1013, 1032], 'She dives for pearls, and comes up with cures.'),
  101005: hero('Corvin', 'hero_corvin', water, warrior, 5, [1002, 1010, 1021, 1032], 'Captain of three ships, none of them his own.'),
  101100: hero('Isolde', 'hero_isolde', water, mage, 7, [1003, 1005, 1007, 1034], 'Queen of a kingdom under ice. She would like it back.'),
  101101: hero('Maris', 'hero_maris', water, guardian, 7, [1001, 1004, 1022, 1031], 'The tide asks him before it turns.'),
  101102: hero('Yuki', 'hero_yuki', water, healer, 7, [1003, 1014, 1007, 1034], 'A snow fox who leaves no tracks and no wounds.'),

  // Fire
  102201: hero('Pip', 'hero_pip', fire, warrior, 3, [1001, 1008, 1021, 1032], 'Sets her arrows alight. Sometimes on purpose.'),
  102200: hero(
    'Borin',
    'hero_borin',
    fire,
    guardian,
    5,
    [1001, 1012, 1022, 1031],
    'He forged the realm its finest blades, and never trusted anybody else to swing them.',
  ),
  102202: hero('Sera', 'hero_sera', fire, healer, 5, [1001, 1011, 1019, 1034], 'Keeps the hearth at which every traveller gets warm.'),
  102100: hero('Kaede', 'hero_kaede', fire, warrior, 7, [1002, 1006, 1021, 1032], 'Nine tails, nine lives, one temper.'),
  102101: hero('Ignis', 'hero_ignis', fire, mage, 7, [1001, 1005, 1019, 1034], 'She has burnt down two palaces, and rules from the third.'),
  102102: hero('Drakon', 'hero_drakon', fire, guardian, 7, [1002, 1004, 1022, 1031], 'Raised by dragons, who found him a little rough.'),

  // Wind
  101002: hero('Finn', 'hero_finn', wind, healer, 3, [1001, 1011, 1013, 1032], 'He talks with the trees. They have started to answer.'),
  103200: hero('Wren', 'hero_wren', wind, warrior, 5, [1001, 1010, 1015, 1021], 'By the time you feel the draught, your purse is gone.'),
  103201: hero(
    'Oakhart',
    'hero_oakhart',
    wind,
    guardian,
    5,
    [1001, 1013, 1022, 1031],
    'Has stood in every storm for eighty years, and liked it.',
  ),
  103100: hero(
    'Sylva',
    'hero_sylva',
    wind,
    warrior,
    7,
    [1001, 1008, 1006, 1032],
    'She has never missed. Ask the moon about the dark spot.',
  ),
  103101: hero('Zephyr', 'hero_zephyr', wind, mage, 7, [1001, 1017, 1010, 1033], 'Nobody has seen his feet touch the ground.'),
  103102: hero('Elowen', 'hero_elowen', wind, healer, 7, [1001, 1014, 1011, 1034], 'Spring follows her about like a dog.'),

  // Thunder
  104200: hero('Tam', 'hero_tam', thunder, mage, 3, [1001, 1009, 1015, 1032], 'Struck by lightning twice. The second time he kept some.'),
  101003: hero(
    'Gorm',
    'hero_gorm',
    thunder,
    warrior,
    5,
    [1001, 1004, 1021, 1031],
    'Nobody in the north shouts louder, not even the thunder.',
  ),
  104201: hero(
    'Juno',
    'hero_juno',
    thunder,
    guardian,
    5,
    [1001, 1012, 1022, 1032],
    'She rings the storm bell with the hammer that she fights with.',
  ),
  104100: hero(
    'Merrow',
    'hero_merrow',
    thunder,
    mage,
    7,
    [1003, 1009, 1015, 1033],
    'He reads the storm as others read letters, and writes back.',
  ),
  104101: hero(
    'Raiko',
    'hero_raiko',
    thunder,
    warrior,
    7,
    [1001, 1006, 1009, 1021],
    'First the flash, then the cut, and much later the sound.',
  ),
  104102: hero(
    'Thora',
    'hero_thora',
    thunder,
    guardian,
    7,
    [1001, 1007, 1022, 1034],
    'She carries the fallen home, and makes sure that there are few.',
  ),

  // Light
  101000: hero(
    'Arden',
    'hero_arden',
    light,
    warrior,
    5,
    [1001, 1006, 1021, 1032],
    'He woke with no memory, and with the last star in the hilt of his sword.',
  ),
  100110: hero(
    'Lyra',
    'hero_lyra',
    light,
    healer,
    5,
    [1001, 1011, 1014, 1034],
    'Where she sings, wounds close and old quarrels are forgotten.',
  ),
  105100: hero('Solenne', 'hero_solenne', light, guardian, 7, [1001, 1012, 1022, 1034], 'The dawn has a captain.'),
  100402: hero('Celeste', 'hero_celeste', light, mage, 7, [1001, 1019, 1005, 1034], 'Every falling star is one of her arrows.'),

  // Dark
  106200: hero('Vex', 'hero_vex', dark, warrior, 5, [1002, 1007, 1015, 1033], 'You will not see him. That is the whole point of him.'),
  106100: hero('Nyx', 'hero_nyx', dark, mage, 7, [1002, 1005, 1016, 1033], 'The night is no absence of light. It is she.'),
  100500: hero('Morwen', 'hero_morwen', dark, healer, 7, [1002, 1018, 1011, 1034], 'She gives life back, and does not say whose it was.'),

  // God kings
  108101: godKing('Thalassa', 'hero_thalassa', water, healer, [1003, 1014, 1007, 1034], 'All rivers are on their way to her.'),
  108102: godKing(
    'Pyrrhus',
    'hero_pyrrhus',
    fire,
    warrior,
    [1002, 1004, 1021, 1031],
    'The first fire was stolen from him. He is still looking for the thief.',
  ),
  108103: godKing(
    'Aeolia',
    'hero_aeolia',
    wind,
    mage,
    [1001, 1017, 1008, 1033],
    'She keeps the four winds in a bag, and the knot is loose.',
  ),
  108104: godKing(
    'Taranis',
    'hero_taranis',
    thunder,
    guardian,
    [1001, 1009, 1022, 1032],
    'When he clears his throat, the valleys bring in their hay.',
  ),
  108100: godKing(
    'Aurel',
    'hero_aurel',
    light,
    warrior,
    [1001, 1004, 1006, 1034],
    'He wore the sun as his crown, until somebody put it out.',
  ),
  108105: godKing(
    'Erebus',
    'hero_erebus',
    dark,
    mage,
    [1002, 1018, 1016, 1033],
    'He was here before the stars, and expects to be here after them.',
  ),
};

const placeholder = (name: string, camp: Camp): Hero =>
  hero(name, 'hero_nameless', camp, warrior, 3, [1001], 'Lends its strength to a hero who is raised by a star.');

/** Cards that replace any hero of a camp as material. The player gets them from a rollback or a conversion. */
export const placeholders: Readonly<Record<number, Hero>> = {
  100900: placeholder('Nameless Spirit', wild),
  100951: placeholder('Water Spirit', water),
  100952: placeholder('Fire Spirit', fire),
  100953: placeholder('Wind Spirit', wind),
  100954: placeholder('Thunder Spirit', thunder),
  100955: placeholder('Light Spirit', light),
  100956: placeholder('Dark Spirit', dark),
};

/** The skill that the god kings of a camp share, by camp. */
export const godKingSkills: Readonly<Partial<Record<Camp, number>>> = {
  [light]: 400001,
  [water]: 400002,
  [fire]: 400003,
  [wind]: 400004,
  [thunder]: 400005,
  [dark]: 400006,
};

/** The guards of maps. They fight like heroes. */
export const monsters: Readonly<Record<number, Hero>> = {
  100118: hero('Goblin', 'mob_goblin', wild, warrior, 1, [1001], 'Steals spoons. Nobody knows why.'),
  100119: hero('Bonewalker', 'mob_bones', wild, warrior, 1, [1001], 'Has a bone to pick with everybody.'),
  100120: hero('Cinder Imp', 'mob_imp', wild, mage, 2, [1001, 1004], 'Small, hot, and always offended.'),
  100121: hero('Old Treant', 'mob_treant', wild, guardian, 2, [1001, 1012], 'Older than the road that runs over its toes.'),
  100122: hero('Rune Golem', 'mob_golem', wild, guardian, 3, [1001, 1012], 'It was told to guard a door. The door is gone.'),
  100123: hero('Dire Wolfman', 'mob_wolf', wild, warrior, 2, [1001, 1006], 'Howls at the last star, for lack of a moon.'),
  100124: hero('Sporeling', 'mob_spore', wild, healer, 1, [1001, 1011], 'Do not breathe in.'),
  100125: hero('Wraith', 'mob_wraith', wild, mage, 3, [1001, 1003], 'What is left when hope has gone.'),
};

/** Monsters that fight alone. A map has such a boss if its `sk_lookface` is his card type. */
export const bosses: Readonly<Record<number, Hero>> = {
  100901: hero('Night Wyrm', 'boss_wyrm', wild, warrior, 9, [1001, 1005, 1004], 'It has swallowed one star, and is still hungry.'),
  100902: hero('Lich King', 'boss_lich', wild, mage, 9, [1002, 1018, 1017], 'His reign ended long ago. Nobody dares to tell him.'),
  100903: hero('Magma Titan', 'boss_titan', wild, guardian, 9, [1001, 1004, 1009], 'Was a mountain until somebody woke it.'),
};

/** Everybody who has a row in `s_card`. */
export const fighters: Readonly<Record<number, Hero>> = { ...monsters, ...bosses, ...placeholders, ...heroes };

export interface Eudemon {
  name: string;
  look: CastName;
  /** The quality, on the same scale as the stars of heroes. */
  quality: number;
  group: number;
  /** The type of the eudemon's power skill. */
  skill: number;
}

/** Spirits that fight beside the heroes. `features/eudemon/` defines how they are raised. */
export const eudemons: Readonly<Record<number, Eudemon>> = {
  800001: { name: 'Emberwing', look: 'eud_ember', quality: 5, group: 1, skill: 880001 },
  800002: { name: 'Frostmane', look: 'eud_frost', quality: 5, group: 2, skill: 880002 },
  800003: { name: 'Verdantine', look: 'eud_verdant', quality: 7, group: 3, skill: 880003 },
  800004: { name: 'Dewcap', look: 'eud_dew', quality: 3, group: 18, skill: 880003 },
  800005: { name: 'Cinderimp', look: 'eud_cinder', quality: 9, group: 4, skill: 880001 },
  // Each of these has its own ranking, and the ranking's tab has room for only six letters.
  880001: { name: 'Pyros', look: 'eud_pyre', quality: 13, group: 11, skill: 880001 },
  880002: { name: 'Boreas', look: 'eud_winter', quality: 13, group: 12, skill: 880002 },
  880003: { name: 'Alder', look: 'eud_elder', quality: 13, group: 13, skill: 880003 },
  880004: { name: 'Squall', look: 'eud_storm', quality: 13, group: 14, skill: 880002 },
  880005: { name: 'Umbra', look: 'eud_moon', quality: 13, group: 15, skill: 880003 },
};

type Fighters = readonly (readonly [cardType: number, fighter: Hero])[];

/** The hit points, attack, defence and speed of each profession at level 1. */
const strengths: Record<Profession, readonly [hp: number, atk: number, def: number, spe: number]> = {
  [warrior]: [1100, 130, 50, 60],
  [mage]: [850, 150, 35, 55],
  [healer]: [950, 105, 45, 65],
  [guardian]: [1500, 95, 75, 45],
};

const HIGHEST_STAR = 17;
/** The highest star of heroes who begin with three stars. They are mainly material for others. */
const HIGHEST_STAR_OF_COMMONS = 6;
const HIGHEST_LEVEL = 250;
export const LEVELS_A_RANK = 20;
const RANKS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

function attributes(profession: Profession, part: number) {
  const [hp, atk, def, spe] = strengths[profession].map((value) => Math.round(value * part));
  const growth = (value: number) => Math.round(value / 10);
  return {
    sk_hp: hp,
    sk_atk: atk,
    sk_def: def,
    sk_spe: spe,
    sk_hp_growth: growth(hp),
    sk_atk_growth: growth(atk),
    sk_def_growth: growth(def),
    sk_spe_growth: 0,
  };
}

/** The strength at a star, as a multiple of `strengths`: 1.2 at five stars, 1.5 at seven, 2.4 at thirteen. */
const strengthAt = (star: number) => 0.7 + star / 10 + Math.max(0, star - 5) / 20;

/** Heroes of one profession and star differ by a few percent. */
const talentOf = (cardType: number) => (cardType in heroes && cardType !== MAIN_HERO_TYPE ? 1 + (cardType % 7) / 100 : 1);

/** The card types of all heroes by camp, the rarest of each camp first. */
const listed = Object.entries(heroes)
  .sort(([, a], [, b]) => a.camp - b.camp || b.star - a.star)
  .map(([id]) => Number(id));

/** The package that the player gets for decomposing a hero, by the hero's first star. God kings cannot be decomposed. */
export const RECYCLE_PACKAGES: Readonly<Record<number, number>> = Object.fromEntries(
  [3, 5, 7].map((star) => [star, idsOf('hero', 20).gift(star)]),
);

const cards = (everybody: Fighters) =>
  everybody.map(([sk_id, { name, camp, subCamp = 0, profession, star, intro }]) => ({
    sk_id,
    sk_name: name,
    sk_star: star,
    sk_camp: camp,
    sk_sub_camp: subCamp,
    sk_profession: profession,
    // 0 keeps monsters and placeholders out of the handbook.
    sk_sort: listed.indexOf(sk_id) + 1,
    sk_sound: '',
    sk_intro: intro,
    sk_recycle_package: sk_id in heroes || sk_id in placeholders ? (RECYCLE_PACKAGES[star] ?? 0) : 0,
    sk_handbook_id: sk_id,
    ...attributes(profession, strengthAt(star) * talentOf(sk_id)),
  }));

/** Numbers that stand in place of a card type: any hero of the same camp, and any hero at all. */
const [SAME_CAMP, ANYBODY] = [1, 2];
type Material = readonly [type: number, num: number, star: number];

/** The heroes that a star costs. The fusion temple takes the steps to 4 and to 6 stars in bulk. */
function materialsFor(star: number, cardType: number, { star: first, camp }: Hero): Material[] {
  if (star === first) return [];
  if (camp === god || cardType in placeholders) return [[ANYBODY, 2, star > 7 ? 7 : 3]];
  if (star <= 5) return [[SAME_CAMP, star - 2, 3]];
  if (star === 6) return [[cardType, 2, 5]];
  return [
    [cardType, 1, first],
    [SAME_CAMP, 1, star <= 10 ? 5 : 7],
    [ANYBODY, star <= 13 ? 1 : 2, 5],
  ];
}

function starsOf(cardType: number, { star }: Hero): number[] {
  const isCommon = cardType in heroes && star < 5;
  const highest = cardType in heroes || cardType in placeholders ? (isCommon ? HIGHEST_STAR_OF_COMMONS : HIGHEST_STAR) : star;
  return Array.from({ length: highest - star + 1 }, (_, i) => star + i);
}

const stars = (everybody: Fighters) =>
  everybody.flatMap(([sk_card_type, one]) =>
    starsOf(sk_card_type, one).map((sk_star) => ({
      sk_card_type,
      sk_star,
      sk_card_model: sk_card_type,
      sk_role_eft: '',
      sk_role_backeft: '',
      sk_role_eft_sacle: 1,
      ...Object.fromEntries(
        materialsFor(sk_star, sk_card_type, one).flatMap(([type, num, star], i) => [
          [`sk_need_card_type${i + 1}`, type],
          [`sk_need_card_num${i + 1}`, num],
          [`sk_need_card_star${i + 1}`, star],
        ]),
      ),
      ...(sk_star > one.star && { sk_cost_item: Item.breakthroughStone, sk_cost_num: 20 * (sk_star - 3) }),
      ...(sk_star > Math.max(6, one.star) && { sk_cost_item2: Item.gold, sk_cost_num2: 10_000 * (sk_star - 6) }),
      ...attributes(one.profession, strengthAt(sk_star) - strengthAt(one.star)),
    })),
  );

const ranks = (everybody: Fighters) =>
  everybody.flatMap(([sk_card_type, { profession }]) =>
    RANKS.map((sk_rank) => ({ sk_card_type, sk_rank, ...attributes(profession, 0.12 * (sk_rank - 1)) })),
  );

/** The rank at which a hero learns the skill in this place, from 0 on. */
const rankFor = (place: number) => Math.max(1, place);

/** The skills that somebody learns at his second or third rank, with this rank. */
export const learnedLater = Object.values(fighters).flatMap(({ skills }) =>
  skills.map((type, place) => ({ type, rank: rankFor(place) })).filter(({ rank }) => rank > 1),
);

/**
 * The skills at each rank. A hero begins with an ordinary skill and a special one. Each rank adds a skill, and a level to those that he
 * has.
 */
const skills = (everybody: Fighters) =>
  everybody.flatMap(([sk_card_type, { skills: types }]) =>
    RANKS.map((sk_rank) => {
      const known = types.slice(0, sk_rank + 1).map((type, i) => typeLearnedAt(type, rankFor(i)) * 1000 + sk_rank + 1 - rankFor(i));
      const [sk_skill1 = 0, sk_skill2 = 0, sk_skill3 = 0, sk_skill4 = 0] = known;
      return { sk_card_type, sk_rank, sk_skill1, sk_skill2, sk_skill3, sk_skill4 };
    }),
  );

const rankAt = (level: number) => Math.min(RANKS.length, Math.ceil(level / LEVELS_A_RANK));

/** The levels of heroes. Three stars allow level 40, five stars 80, seven stars 120, and thirteen stars the highest. */
const levels = Array.from({ length: HIGHEST_LEVEL }, (_, i) => {
  const sk_id = i + 1;
  const isBreakthrough = rankAt(sk_id + 1) !== rankAt(sk_id);
  return {
    sk_id,
    sk_rank: rankAt(sk_id),
    sk_need_star: sk_id <= 2 * LEVELS_A_RANK ? 0 : Math.min(13, Math.ceil(sk_id / LEVELS_A_RANK) + 1),
    sk_cost_item1: Item.heroExperience,
    sk_cost_num1: 40 * sk_id + 4 * sk_id ** 2,
    sk_cost_item2: isBreakthrough ? Item.breakthroughStone : Item.gold,
    sk_cost_num2: isBreakthrough ? 10 * sk_id : 60 * sk_id + 6 * sk_id ** 2,
  };
});

/** The name of the quality for each star. Higher stars have the last name with a number. */
export const QUALITIES = ['N', 'N', 'N+', 'R', 'R+', 'SR', 'SR+', 'SSR', 'SSR+', 'UR', 'UR+', 'LR', 'LR+', 'HUR'];
const frames = Array.from({ length: HIGHEST_STAR + 2 }, (_, sk_star) => {
  const beyond = Math.max(0, sk_star - QUALITIES.length + 1);
  const name = QUALITIES[sk_star - beyond];
  const step = Math.min(5, Math.max(1, Math.ceil(sk_star / 2)));
  return {
    sk_star,
    sk_quality: beyond ? `${name}+${beyond}` : name,
    sk_qua_img: `quality_${sk_star - beyond}_png`,
    sk_hur_star_num: beyond,
    sk_head_corner: beyond ? 'head_corner_png' : '',
    sk_bust: `bust_frame_${step}_png`,
    sk_base: `bust_base_${step}_png`,
  };
});

const kingly = Object.entries(godKingSkills).map(([camp, type]) => ({ sk_camp: Number(camp), sk_num: 1, sk_skill1: type * 1000 + 1 }));

/** The rows of the icon list that make the banners of skills show the same heads as lists. */
const skillHeads = (fighters: object) => Object.fromEntries(Object.keys(fighters).map((id) => [`skillhead_${id}`, `card_${id}_png`]));

/** The rows of these fighters in all tables of cards. */
export function fighterTables(fighters: Readonly<Record<number, Hero>>): Documents {
  const everybody = Object.entries(fighters).map(([id, one]) => [Number(id), one] as const);
  return {
    ...table<s_card_item>('s_card', ['sk_id'], cards(everybody)),
    ...table<s_card_star_item>('s_card_star', ['sk_card_type', 'sk_star'], stars(everybody)),
    ...table<s_card_rank_item & { sk_card_type: number; sk_rank: number }>('s_card_rank', ['sk_card_type', 'sk_rank'], ranks(everybody)),
    ...table<s_card_skill_item & { sk_card_type: number }>('s_card_skill', ['sk_card_type', 'sk_rank'], skills(everybody)),
    icon_json: skillHeads(fighters),
  };
}

export const heroContent: FeatureContent = {
  fighters,
  looks: Object.fromEntries(Object.entries(eudemons).map(([id, { look }]) => [id, look])),
  documents: { icon_json: skillHeads(eudemons) },
  tables: [
    table<s_godking_skill_item>('s_godking_skill', ['sk_camp', 'sk_num'], kingly),
    table<s_card_lev_item>('s_card_lev', ['sk_id'], levels),
    table<s_card_frame_item & { sk_star: number }>('s_card_frame', ['sk_star'], frames),
  ],
  counts: { 's_card_frame.sk_star': 'hero star', 's_card_rank.sk_rank': 'hero rank', 's_card_skill.sk_rank': 'hero rank' },
};
