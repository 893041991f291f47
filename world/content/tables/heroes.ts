import type { CastName } from '../figures/cast';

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
  101100: hero('Isolde', 'hero_isolde', water, mage, 7, [1003, 1061, 1007, 1034], 'Queen of a kingdom under ice. She would like it back.'),
  101101: hero('Maris', 'hero_maris', water, guardian, 7, [1001, 1062, 1022, 1031], 'The tide asks him before it turns.'),
  101102: hero('Yuki', 'hero_yuki', water, healer, 7, [1003, 1063, 1007, 1034], 'A snow fox who leaves no tracks and no wounds.'),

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
  102100: hero('Kaede', 'hero_kaede', fire, warrior, 7, [1002, 1064, 1021, 1032], 'Nine tails, nine lives, one temper.'),
  102101: hero('Ignis', 'hero_ignis', fire, mage, 7, [1001, 1065, 1019, 1034], 'She has burnt down two palaces, and rules from the third.'),
  102102: hero('Drakon', 'hero_drakon', fire, guardian, 7, [1002, 1066, 1022, 1035], 'Raised by dragons, who found him a little rough.'),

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
    [1001, 1067, 1006, 1032],
    'She has never missed. Ask the moon about the dark spot.',
  ),
  103101: hero('Zephyr', 'hero_zephyr', wind, mage, 7, [1001, 1068, 1010, 1033], 'Nobody has seen his feet touch the ground.'),
  103102: hero('Elowen', 'hero_elowen', wind, healer, 7, [1001, 1069, 1011, 1034], 'Spring follows her about like a dog.'),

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
    [1003, 1071, 1015, 1033],
    'He reads the storm as others read letters, and writes back.',
  ),
  104101: hero(
    'Raiko',
    'hero_raiko',
    thunder,
    warrior,
    7,
    [1001, 1072, 1009, 1021],
    'First the flash, then the cut, and much later the sound.',
  ),
  104102: hero(
    'Thora',
    'hero_thora',
    thunder,
    guardian,
    7,
    [1001, 1073, 1022, 1034],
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
  105100: hero('Solenne', 'hero_solenne', light, guardian, 7, [1001, 1074, 1022, 1034], 'The dawn has a captain.'),
  100402: hero('Celeste', 'hero_celeste', light, mage, 7, [1001, 1075, 1005, 1034], 'Every falling star is one of her arrows.'),

  // Dark
  106200: hero('Vex', 'hero_vex', dark, warrior, 5, [1002, 1007, 1015, 1033], 'You will not see him. That is the whole point of him.'),
  106100: hero('Nyx', 'hero_nyx', dark, mage, 7, [1002, 1076, 1016, 1033], 'The night is no absence of light. It is she.'),
  100500: hero('Morwen', 'hero_morwen', dark, healer, 7, [1002, 1077, 1011, 1034], 'She gives life back, and does not say whose it was.'),

  // God kings
  108101: godKing('Thalassa', 'hero_thalassa', water, healer, [1003, 1051, 1007, 1034], 'All rivers are on their way to her.'),
  108102: godKing(
    'Pyrrhus',
    'hero_pyrrhus',
    fire,
    warrior,
    [1002, 1052, 1021, 1031],
    'The first fire was stolen from him. He is still looking for the thief.',
  ),
  108103: godKing(
    'Aeolia',
    'hero_aeolia',
    wind,
    mage,
    [1001, 1053, 1008, 1033],
    'She keeps the four winds in a bag, and the knot is loose.',
  ),
  108104: godKing(
    'Taranis',
    'hero_taranis',
    thunder,
    guardian,
    [1001, 1054, 1022, 1032],
    'When he clears his throat, the valleys bring in their hay.',
  ),
  108100: godKing(
    'Aurel',
    'hero_aurel',
    light,
    warrior,
    [1001, 1055, 1006, 1034],
    'He wore the sun as his crown, until somebody put it out.',
  ),
  108105: godKing(
    'Erebus',
    'hero_erebus',
    dark,
    mage,
    [1002, 1056, 1016, 1033],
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
  100901: hero('Night Wyrm', 'boss_wyrm', wild, warrior, 9, [1001, 1081, 1004], 'It has swallowed one star, and is still hungry.'),
  100902: hero('Lich King', 'boss_lich', wild, mage, 9, [1002, 1018, 1082], 'His reign ended long ago. Nobody dares to tell him.'),
  100903: hero('Magma Titan', 'boss_titan', wild, guardian, 9, [1001, 1004, 1083], 'Was a mountain until somebody woke it.'),
  100904: hero(
    'Hunger and Thirst',
    'boss_hunger',
    wild,
    warrior,
    9,
    [1001, 1084],
    'Two wolves who share one shadow, and whatever they catch.',
  ),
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
