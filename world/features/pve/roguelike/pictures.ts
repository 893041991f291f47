/** The tiles of the maps, in the colours of each camp, and the objects on them. */
import { Direction, JOINTS, piecePicture } from '#game/ui/pve/roguelike/grid';
import type { ClipSource } from '#world/anim/clipFiles';
import { moods } from '#world/content/art/moods';
import { backdrop, emblem, icon, lettering, type MoodName, medal, Sketch, scenery } from '#world/content/kit';
import { CAMPS } from '../../hero/common/camps';

const LINE = '#1a1830';
const STONE = '#8d8aa3';
const PALE_STONE = '#cfccdc';
/** The width of a path, and its length from the middle of a cell. */
const [WIDE, REACH] = [56, 114];

type Dye = (typeof moods)[MoodName]['dye'];

function platform({ light, base, dark }: Dye): Sketch {
  const s = new Sketch(168, 176);
  s.box(4, 18, 160, 154, 30, { fill: dark, stroke: LINE, line: 4 });
  s.box(4, 4, 160, 152, 30, { fill: s.down(PALE_STONE, STONE), stroke: LINE, line: 4 });
  s.box(18, 17, 132, 126, 20, { fill: s.down(base, dark), stroke: light, line: 2 });
  return s.circle(84, 80, 46, { stroke: `${light}70`, line: 3 }).path('M84 48 L116 80 L84 112 L52 80Z', { stroke: `${light}50`, line: 2 });
}

function channel({ dark }: Dye, isUpright: boolean): Sketch {
  const s = isUpright ? new Sketch(WIDE, REACH) : new Sketch(REACH, WIDE);
  const slab = (along: number, across: number, length: number, width: number, radius: number, fill: string) =>
    isUpright ? s.box(across, along, width, length, radius, { fill }) : s.box(along, across, length, width, radius, { fill });
  slab(0, 0, REACH, WIDE, 0, LINE);
  slab(0, 3, REACH, WIDE - 6, 0, dark);
  for (let n = 0; n < 3; n++) slab(2 + 38 * n, 7, 34, WIDE - 14, 6, n % 2 ? STONE : PALE_STONE);
  return s;
}

/** The step between a platform and a path. */
function threshold({ light }: Dye, direction: Direction): Sketch {
  const [width, height] = direction === Direction.up || direction === Direction.down ? [64, 18] : [18, 64];
  return new Sketch(width, height).box(2, 2, width - 4, height - 4, 6, { fill: light, stroke: LINE, line: 3 });
}

/** A round stone, with a groove towards each of its `exits`. */
function joint({ light, dark }: Dye, exits: string): Sketch {
  const grooves: Record<string, string> = { u: 'v-24', r: 'h24', d: 'v24', l: 'h-24' };
  const s = new Sketch(88, 88);
  s.circle(44, 44, 41, { fill: s.down(PALE_STONE, STONE), stroke: LINE, line: 4 });
  s.path([...exits].map((exit) => `M44 44 ${grooves[exit]}`).join(' '), { stroke: dark, line: 7 });
  return s.circle(44, 44, 9, { fill: light, stroke: dark, line: 3 });
}

function campPictures({ camp, mood, sign }: (typeof CAMPS)[number]): [string, Sketch][] {
  const { dye } = moods[mood];
  const pieces: [string, Sketch][] = [
    ['box', platform(dye)],
    ['channel1', channel(dye, false)],
    ['channel2', channel(dye, true)],
    ...[Direction.up, Direction.right, Direction.down, Direction.left].map((to): [string, Sketch] => [`link${to}`, threshold(dye, to)]),
    ...Object.entries(JOINTS).map(([exits, name]): [string, Sketch] => [`direction_${name}`, joint(dye, exits)]),
  ];
  return [
    ...pieces.map(([piece, sketch]): [string, Sketch] => [piecePicture(camp, piece), sketch]),
    [`yw222_${camp}_jpg`, backdrop(mood)],
    [`Nywbg078_${camp}_png`, scenery(mood, 256, 270).place(emblem(mood, sign), 26, 24, 0.8)],
  ];
}

export const pictures = () => ({
  ...Object.fromEntries(CAMPS.flatMap(campPictures)),
  rlmapObj003_png: medal('night', 'goblin-head', 128),
  rlmapObj004_png: medal('dusk', 'minotaur', 128),
  rlmapObj005_png: medal('ember', 'dragon-head', 128),
  rlmapObj006_1_png: emblem('gold', 'locked-chest'),
  rlmapObj006_2_png: icon('open-treasure-chest', 'gold'),
  rlmapObj007_1_png: icon('chest', 'gold'),
  rlmapObj007_2_png: icon('open-chest', 'night'),
  rlmapObj011_1_png: medal('desert', 'direction-signs', 128),
  rlmapObj011_2_png: medal('forest', 'heart-drop', 128),
  rlmapObj011_3_png: medal('rose', 'angel-wings', 128),
  maze_cleared_png: lettering('Cleared', 'forest', 48),
  maze_won_png: lettering('Camp cleared!'),
  maze_ended_png: lettering('The run is over', 'frost'),
});

/** Three arms of light that turn around a dark middle. */
export const swirl = (colour: string): ClipSource => ({
  frameRate: 15,
  frames: 15,
  draw(share) {
    const arm = (n: number) => `<path d="M0 0 C8 -34 52 -30 54 8 C38 -18 14 -16 0 0Z" transform="rotate(${120 * (n + share)})"/>`;
    const ring = `<circle r="58" fill="#140a30" stroke="${colour}" stroke-width="7"/><circle r="44" fill="${colour}" opacity="0.35"/>`;
    return { box: [-66, -66, 66, 66], svg: `${ring}<g fill="${colour}">${[0, 1, 2].map(arm).join('')}</g><circle r="10" fill="#ffffff"/>` };
  },
});
