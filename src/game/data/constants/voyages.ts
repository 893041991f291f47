export interface VoyageShow {
  /** The task's quality in the table. */
  realqua: number;
  /** The quality whose colour and frame it shows. */
  qua: number;
  star: number;
  desc: string;
  quadesc: string;
  color: number;
  strokecolor: number;
  stroke: number;
  point: number;
  strokecolor2: number;
}

type Look = Pick<VoyageShow, 'qua' | 'desc' | 'quadesc' | 'color' | 'strokecolor' | 'strokecolor2'>;

const look = (qua: number, desc: string, quadesc: string, color: number, strokecolor: number, strokecolor2: number): Look => ({
  qua,
  desc,
  quadesc,
  color,
  strokecolor,
  strokecolor2,
});
const common = look(1, 'Easy', 'Common', 0xffffff, 0x000000, 0x786e5a);
const rookie = look(2, 'Normal', 'Rookie', 0x4efe00, 0x233000, 0x2d7e25);
const advanced = look(3, 'Hard', 'Advanced', 0x00ddfe, 0x00375a, 0x3d66af);
const heroic = look(4, 'Heroic', 'Heroic', 0xfe25ec, 0x510065, 0x8547ad);
const epic = look(5, 'Epic', 'Epic', 0xff8400, 0x651500, 0xa25f1f);
const legendary = look(6, 'Legend', 'Legendary', 0xff4431, 0x560000, 0xb03232);
const ultimate = look(7, 'Nightmare', 'Ultimate', 0xf6ff00, 0x680704, 0x96741a);
const mythic = look(8, 'Hell', 'Mythic', 0xff71b4, 0x4b002c, 0xb03232);

const tasks: readonly (readonly [quality: number, look: Look, star: number, point: number])[] = [
  [1, common, 0, 1],
  [2, rookie, 0, 2],
  [3, advanced, 0, 3],
  [4, heroic, 0, 5],
  [5, epic, 0, 6],
  [6, epic, 1, 7],
  [7, legendary, 0, 8],
  [8, legendary, 1, 10],
  [9, ultimate, 0, 12],
  [10, ultimate, 1, 20],
  [11, mythic, 0, 50],
  [12, mythic, 1, 60],
  [13, mythic, 2, 80],
  [14, mythic, 3, 100],
  [16, heroic, 0, 5],
  [17, heroic, 0, 5],
  [18, heroic, 0, 5],
];

const shows: Readonly<Record<number, VoyageShow>> = Object.fromEntries(
  tasks.map(([realqua, of, star, point]) => [realqua, { realqua, ...of, star, stroke: 2, point }]),
);

/** How voyage tasks look, by their quality. */
export const voyageConstants = {
  VoyageShowData: shows,
  /** How voyage tasks through the void look. */
  VoidVoyageShowData: shows,
};
