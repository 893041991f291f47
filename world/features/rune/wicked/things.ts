/** Item types and numbers that the content and the rules of wicked equipment share. */

import { idsOf } from '#world/content/kit';

const ids = idsOf('rune', 10);

export const VOID_ORE = ids.item(1);
export const VOID_THREAD = ids.item(2);

export const LEVELS = [200, 250];
export const PROFESSIONS = [1, 2, 3, 4];
export const POSITIONS = [1, 2, 3, 4];
export const RED = 6;
export const GOLD = 7;
export const DARK = 9;
export const QUALITIES = [RED, GOLD, DARK];
export const SUITS = [1, 2];

/** Every combination of level, profession and position. Each has three types of pieces and a recipe. */
export const kinds = LEVELS.flatMap((level) => PROFESSIONS.flatMap((profession) => POSITIONS.map((pos) => ({ level, profession, pos }))));

/** The item type of a piece. For example, 92003160 is the piece of level 200, profession 3, position 1 and quality 6. */
export const pieceType = (level: number, profession: number, pos: number, quality: number): number =>
  90_000_000 + 10_000 * level + 1000 * profession + 100 * pos + 10 * quality;

export const pieceTypes = kinds.flatMap(({ level, profession, pos }) =>
  QUALITIES.map((quality) => pieceType(level, profession, pos, quality)),
);

const WEAPONS = ['Reaver', 'Sceptre', 'Crook', 'Maul'];
const ARMOUR = ['Visage', 'Shroud', 'Treads'];

/** The name of a piece, such as "Abyssal Crook". */
export const pieceName = (level: number, profession: number, pos: number): string =>
  `${level === LEVELS[0] ? 'Wicked' : 'Abyssal'} ${pos === 1 ? WEAPONS[profession - 1] : ARMOUR[pos - 2]}`;

/** The key of a piece's picture, without the ending. Only weapons differ by profession. */
export const piecePicture = (profession: number, pos: number): string =>
  pos === 1 ? `wicked_weapon_${profession}` : `wicked_armour_${pos}`;

/** The attributes that a piece can get at random, each with its lowest and highest value. */
export const WORDS: readonly (readonly [effect: number, least: number, most: number])[] = [
  [1, 600, 1800],
  [2, 60, 180],
  [3, 40, 120],
  [10, 5, 20],
  [4, 100, 400],
  [6, 100, 400],
  [14, 100, 300],
  [21, 200, 600],
];

/** The skills of pieces and suits. Each raises an attribute of the wearer; the last number is in hundredths of a percent. */
export const SKILLS = (
  [
    ['Void Hunger', 24, 300],
    ['Cruelty', 13, 400],
    ['Black Ward', 16, 500],
    ['Dread', 15, 400],
  ] as const
).map(([name, effect, amount], i) => ({ id: (318_001 + i) * 1000 + 1, name, effect, amount }));
