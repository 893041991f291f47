import type { s_card_item } from '#game/data/tables/s_card';
import type { s_card_frame_item } from '#game/data/tables/s_card_frame';
import type { s_card_lev_item } from '#game/data/tables/s_card_lev';
import type { s_card_rank_item } from '#game/data/tables/s_card_rank';
import type { s_card_skill_item } from '#game/data/tables/s_card_skill';
import type { s_card_star_item } from '#game/data/tables/s_card_star';
import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
import type { s_eudemon_awake_item } from '#game/data/tables/s_eudemon_awake';
import type { s_godking_skill_item } from '#game/data/tables/s_godking_skill';
import type { CastName } from '../figures/cast';
import { type Documents, table } from './table';

export enum Camp {
  water = 1,
  fire = 2,
  wind = 3,
  thunder = 4,
  light = 5,
  dark = 6,
  wild = 7,
  /** God kings, who also count for the camp that they come from. */
  god = 8,
}

/** Where somebody stands in a formation, and how strong he is in what. */
export enum Profession {
  warrior = 1,
  mage = 2,
  healer = 3,
  guardian = 4,
}

export interface Hero {
  name: string;
  look: CastName;
  camp: Camp;
  profession: Profession;
  /** The star that it begins with. */
  star: number;
  /** Types of the skills that it learns: the ordinary one, and what comes with the ranks. */
  skills: readonly number[];
  intro: string;
  /** Where a god king comes from. */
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

/** All who fight, by card type. */
export const heroes: Readonly<Record<number, Hero>> = {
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
  101001: hero('Rook', 'hero_rook', water, guardian, 3, [1001, 1012, 1022, 1031], 'The harbour fell. The man who held its gate did not.'),
  101002: hero('Finn', 'hero_finn', wind, healer, 3, [1001, 1011, 1013, 1032], 'He talks with the trees. They have started to answer.'),
  101003: hero(
    'Gorm',
    'hero_gorm',
    thunder,
    warrior,
    4,
    [1001, 1004, 1021, 1031],
    'Nobody in the north shouts louder, not even the thunder.',
  ),
  101100: hero('Isolde', 'hero_isolde', water, mage, 6, [1003, 1005, 1007, 1034], 'Queen of a kingdom under ice. She would like it back.'),
  102100: hero('Kaede', 'hero_kaede', fire, warrior, 6, [1002, 1006, 1021, 1032], 'Nine tails, nine lives, one temper.'),
  102200: hero(
    'Borin',
    'hero_borin',
    fire,
    guardian,
    4,
    [1001, 1012, 1022, 1031],
    'He forged the realm its finest blades, and never trusted anybody else to swing them.',
  ),
  103100: hero(
    'Sylva',
    'hero_sylva',
    wind,
    warrior,
    6,
    [1001, 1004, 1006, 1032],
    'She has never missed. Ask the moon about the dark spot.',
  ),
  104100: hero(
    'Merrow',
    'hero_merrow',
    thunder,
    mage,
    6,
    [1003, 1005, 1015, 1033],
    'He reads the storm as others read letters, and writes back.',
  ),
  105100: hero('Solenne', 'hero_solenne', light, guardian, 7, [1001, 1012, 1022, 1034], 'The dawn has a captain.'),
  106100: hero('Nyx', 'hero_nyx', dark, mage, 7, [1002, 1005, 1016, 1033], 'The night is no absence of light. It is she.'),
  106200: hero('Vex', 'hero_vex', dark, warrior, 5, [1002, 1007, 1015, 1033], 'You will not see him. That is the whole point of him.'),
  108100: {
    ...hero('Aurel', 'hero_aurel', god, warrior, 7, [1001, 1004, 1006, 1034], 'He wore the sun as his crown, until somebody put it out.'),
    subCamp: light,
  },
};

/** What the god kings of a camp do together, by camp. */
export const godKingSkills: Readonly<Partial<Record<Camp, number>>> = { [light]: 400001 };

/** Those who stand in the way. They fight as heroes do. */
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

export interface Eudemon {
  name: string;
  look: CastName;
  quality: number;
  skill: number;
}

/** Spirits that fight beside the heroes. */
export const eudemons: Readonly<Record<number, Eudemon>> = {
  800001: { name: 'Emberwing', look: 'eud_ember', quality: 4, skill: 880001 },
  800002: { name: 'Frostmane', look: 'eud_frost', quality: 4, skill: 880002 },
  800003: { name: 'Verdantine', look: 'eud_verdant', quality: 5, skill: 880003 },
};

const everybody = Object.entries({ ...monsters, ...heroes }).map(([id, one]) => [Number(id), one] as const);

/** Hit points, attack, defence and speed at level 1, by profession. */
const strengths: Record<Profession, readonly [hp: number, atk: number, def: number, spe: number]> = {
  [warrior]: [1100, 130, 50, 60],
  [mage]: [850, 150, 35, 55],
  [healer]: [950, 105, 45, 65],
  [guardian]: [1500, 95, 75, 45],
};

const HIGHEST_STAR = 15;
const RANKS = [1, 2, 3, 4];
const LEVELS_A_RANK = 20;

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

const cards = everybody.map(([sk_id, { name, camp, subCamp = 0, profession, star, intro }], i) => ({
  sk_id,
  sk_name: name,
  sk_star: star,
  sk_camp: camp,
  sk_sub_camp: subCamp,
  sk_profession: profession,
  sk_sort: i,
  sk_sound: '',
  sk_intro: intro,
  sk_recycle_package: 0,
  sk_handbook_id: sk_id,
  ...attributes(profession, 0.7 + star / 10),
}));

const stars = everybody.flatMap(([sk_card_type, { star, profession }]) =>
  Array.from({ length: HIGHEST_STAR - star + 1 }, (_, i) => ({
    sk_card_type,
    sk_star: star + i,
    sk_card_model: sk_card_type,
    sk_role_eft: '',
    sk_role_backeft: '',
    sk_role_eft_sacle: 1,
    sk_need_card_type1: sk_card_type,
    sk_need_card_num1: i ? 1 : 0,
    sk_need_card_star1: star,
    sk_cost_item: 104,
    sk_cost_num: 20 * i,
    ...attributes(profession, 0.15 * i),
  })),
);

const ranks = everybody.flatMap(([sk_card_type, { profession }]) =>
  RANKS.map((sk_rank) => ({ sk_card_type, sk_rank, ...attributes(profession, 0.12 * (sk_rank - 1)) })),
);

/** The ordinary skill and a special one are there from the start. Each rank brings one more, and a level to those that are there. */
const skills = everybody.flatMap(([sk_card_type, { skills: types }]) =>
  RANKS.map((sk_rank) => {
    const known = types.slice(0, sk_rank + 1).map((type, i) => type * 1000 + sk_rank + 1 - Math.max(i, 1));
    const [sk_skill1 = 0, sk_skill2 = 0, sk_skill3 = 0, sk_skill4 = 0] = known;
    return { sk_card_type, sk_rank, sk_skill1, sk_skill2, sk_skill3, sk_skill4 };
  }),
);

const levels = Array.from({ length: RANKS.length * LEVELS_A_RANK }, (_, i) => {
  const sk_id = i + 1;
  const isLast = sk_id % LEVELS_A_RANK === 0;
  return {
    sk_id,
    sk_rank: Math.floor(i / LEVELS_A_RANK) + 1,
    sk_need_star: Math.floor(i / LEVELS_A_RANK) * 2,
    sk_cost_item1: 300,
    sk_cost_num1: 40 * sk_id + 4 * sk_id ** 2,
    sk_cost_item2: isLast ? 104 : 101,
    sk_cost_num2: isLast ? 10 * sk_id : 60 * sk_id + 6 * sk_id ** 2,
  };
});

const QUALITIES = ['N', 'N', 'R', 'SR', 'SR', 'SSR', 'SSR', 'UR', 'UR', 'HUR', 'HUR', 'HUR', 'HUR', 'HUR', 'HUR', 'HUR'];
const frames = QUALITIES.map((sk_quality, sk_star) => ({
  sk_star,
  sk_quality,
  sk_qua_img: `quality_${sk_quality.toLowerCase()}_png`,
  sk_hur_star_num: Math.max(0, sk_star - 9),
  sk_head_corner: sk_star > 9 ? 'head_corner_png' : '',
  sk_bust: `bust_frame_${Math.min(5, Math.max(1, Math.ceil(sk_star / 2)))}_png`,
  sk_base: `bust_base_${Math.min(5, Math.max(1, Math.ceil(sk_star / 2)))}_png`,
}));

const spirits = Object.entries(eudemons).map(([id, { quality, skill }]) => ({
  sk_id: Number(id),
  sk_group: Number(id),
  sk_quality: quality,
  sk_type: 1,
  sk_passive_skill: 0,
  sk_power_skill: skill,
  sk_awake_skill: 0,
  sk_toptenz_type: 0,
  sk_grow_cost_type: 230,
  sk_grow_cost_num: 5,
  sk_skill_point: 3,
}));

const awakenings = spirits.map(({ sk_group }) => ({ sk_group, sk_cost_item: 104, sk_cost_num: 200, sk_attr_quality_up: 1500 }));

const kingly = Object.entries(godKingSkills).map(([camp, type]) => ({ sk_camp: Number(camp), sk_num: 1, sk_skill1: type * 1000 + 1 }));

/** For the icon list: the banners of skills show the heads that lists show. */
export const skillHeads = Object.fromEntries(everybody.map(([id]) => [`skillhead_${id}`, `card_${id}_png`]));

export const heroTables: Documents = {
  ...table<s_godking_skill_item>('s_godking_skill', ['sk_camp', 'sk_num'], kingly),
  ...table<s_eudemon_item>('s_eudemon', ['sk_id'], spirits),
  ...table<s_eudemon_awake_item & { sk_group: number }>('s_eudemon_awake', ['sk_group'], awakenings),
  ...table<s_card_item>('s_card', ['sk_id'], cards),
  ...table<s_card_star_item>('s_card_star', ['sk_card_type', 'sk_star'], stars),
  ...table<s_card_rank_item & { sk_card_type: number; sk_rank: number }>('s_card_rank', ['sk_card_type', 'sk_rank'], ranks),
  ...table<s_card_skill_item & { sk_card_type: number }>('s_card_skill', ['sk_card_type', 'sk_rank'], skills),
  ...table<s_card_lev_item>('s_card_lev', ['sk_id'], levels),
  ...table<s_card_frame_item & { sk_star: number }>('s_card_frame', ['sk_star'], frames),
};
