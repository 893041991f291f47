import { LINKS } from '#game/ui/pve/mine/veins';
import type { ClipSource } from '#world/anim/clipFiles';
import { medal, Sketch } from '#world/content/kit';

export const MAP_HEIGHT = 770;

/** The places of positions 1 to 9 on the map of an area, and of the private mine. */
export const PLACES: Readonly<Record<number, readonly [x: number, y: number]>> = {
  1: [104, 84],
  2: [196, 254],
  3: [360, 72],
  4: [180, 514],
  5: [360, 376],
  6: [540, 514],
  7: [616, 84],
  8: [524, 254],
  9: [360, 664],
  10: [636, 684],
};

/** The colours of the crystals for the kinds 1 to 4: light, base and dark. */
const CRYSTALS = [
  ['#ffd2a8', '#d9803a', '#7a3d16'],
  ['#f0ccff', '#a85ae0', '#522580'],
  ['#fff3b8', '#f0be3a', '#946012'],
  ['#d8fbff', '#4ac8f0', '#1a6296'],
] as const;

function cave(): Sketch {
  const s = new Sketch(360, 640);
  s.box(0, 0, 360, 640, 0, { fill: s.down('#201a38', '#40344e', '#4e3c4c', '#2c2238') });
  for (let n = 0; n < 70; n++) {
    const [x, y, size] = [(n * 149) % 360, 70 + ((n * 83) % 520), 7 + (n % 5) * 3];
    s.path(`M${x - size} ${y} l${size * 0.5} ${-size} h${size} l${size * 0.6} ${size} z`, { fill: n % 2 ? '#00000026' : '#ffffff0d' });
    if (n % 4 === 0) s.circle(x + 14, y + 12, 1.4, { fill: CRYSTALS[(n / 4) % 4][1] });
  }
  for (let x = -10; x < 360; x += 26) s.path(`M${x} 0 h40 l-20 ${70 + ((x * 7) % 45)} z`, { fill: '#120f24' });
  return s;
}

/** The tunnels between neighbouring positions, with their rails. */
function tunnels(): Sketch {
  const s = new Sketch(720, MAP_HEIGHT);
  const ways = LINKS.map((ends) => `M${ends.map((pos) => PLACES[pos].join(' ')).join(' L')}`).join(' ');
  s.path(ways, { stroke: '#00000055', line: 34 }).path(ways, { stroke: '#6a5448', line: 24 }).path(ways, { stroke: '#3e302e', line: 8 });
  for (const [x, y] of Object.values(PLACES)) s.oval(x, y + 26, 74, 32, { fill: '#4a3a3c', stroke: '#241a24', line: 4 });
  return s;
}

function vein([light, base, dark]: readonly [string, string, string]): Sketch {
  const s = new Sketch(128, 104);
  const crystal = (x: number, top: number, half: number) =>
    s.path(`M${x} ${top} l${half} ${half * 1.2} V80 H${x - half} V${top + half * 1.2} z`, {
      fill: s.across(light, base, dark),
      stroke: dark,
      line: 3,
    });
  crystal(36, 34, 13);
  crystal(92, 28, 14);
  crystal(64, 6, 19);
  return s.path('M6 98 l14 -28 l24 4 l18 -10 l24 10 l22 -4 l14 28 z', { fill: s.down('#9a8e98', '#4e4458'), stroke: '#241a24', line: 3 });
}

function thumb(light: string, dark: string): Sketch {
  const s = new Sketch(110, 14);
  return s.box(0, 0, 110, 14, 6, { fill: s.down(light, dark) });
}

/** A pulsating dome over a position that is defended from the middle. */
export const ward: ClipSource = {
  frameRate: 12,
  frames: 12,
  draw: (share) => ({
    box: [-74, -74, 74, 74],
    svg: `<circle r="68" fill="#7ac8ff" fill-opacity="0.2" stroke="#bfe6ff" stroke-width="4" opacity="${(0.7 + 0.3 * Math.cos(2 * Math.PI * share)).toFixed(2)}"/>`,
  }),
};

export const pictures = () => ({
  mine_cave_jpg: cave(),
  mine_tunnels_png: tunnels(),
  ...Object.fromEntries(CRYSTALS.map((colours, n) => [`mine_vein_${n + 1}_png`, vein(colours)])),
  // The HP of the player's side, and of the others.
  ywbg528_1_png: thumb('#8ad4ff', '#2a78d0'),
  ywbg528_2_png: thumb('#ff9a80', '#c8302a'),
  // The holder of a position, and the player who defends it.
  ywwd394_1_png: medal('gold', 'mining', 72),
  ywwd394_2_png: medal('frost', 'checked-shield', 72),
});
