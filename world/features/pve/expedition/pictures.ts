import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MAX_MS_EXPEDITION_MAP_NUM } from '#game/ui/pve/expedition/difficulties';
import { emblem, icon, lettering, Sketch } from '#world/content/kit';

/** The height of the road is the scroll offset of its first map plus one screen. */
export const ROAD_HEIGHT = 4250;
/** The last three maps are on the first screen. */
const LAST_MAPS = [860, 715, 570];

/** The lower end of a map's node. `index` counts from 0. */
export const nodePlace = (index: number): { x: number; y: number } => ({
  x: index % 2 ? 500 : 220,
  y: LAST_MAPS[index - 12] ?? ZX_GLOBAL.GetMSExpeditionScroll(index + 1) + 760,
});

/** A landscape from the coast through woods and a desert up to the snow, drawn at half its size. */
function land(): Sketch {
  const height = ROAD_HEIGHT / 2;
  const s = new Sketch(360, height);
  s.box(0, 0, 360, height, 0, { fill: s.down('#7f96c0', '#5a6a8c', '#a07c50', '#7a7a44', '#3c7048', '#2c6250') });
  for (let n = 0; n < 150; n++) {
    const [x, y] = [(n * 131) % 360, 14 * n + 20];
    s.oval(x, y + 16, 22, 6, { fill: '#00000020' });
    if (y > 1250) s.path(`M${x} ${y - 18} l12 20 h-6 l10 14 h-32 l10 -14 h-6 z`, { fill: n % 2 ? '#1f4a36' : '#28583a' });
    else s.path(`M${x - 22} ${y + 16} l18 -30 l8 10 l6 -5 l14 25 z`, { fill: y > 650 ? '#6e5236' : '#47557a' });
    if (y <= 650) s.path(`M${x - 10} ${y - 4} l6 -10 l8 10 l-7 3 z`, { fill: '#e8f0ff' });
  }
  return s;
}

/** The way between the nodes. It keeps its width on a wider screen, where only the landscape grows. */
function way(): Sketch {
  const height = ROAD_HEIGHT / 2;
  const points = Array.from({ length: MAX_MS_EXPEDITION_MAP_NUM }, (_, n) => nodePlace(n)).map(({ x, y }) => `${x / 2} ${y / 2}`);
  const line = `M180 ${height} L${points.join(' L')}`;
  return new Sketch(360, height).path(line, { stroke: '#00000040', line: 26 }).path(line, { stroke: '#d2b680', line: 19 });
}

function platform(): Sketch {
  const s = new Sketch(190, 84);
  s.oval(95, 50, 90, 30, { fill: '#4a4058', stroke: '#241a24', line: 3 });
  return s.oval(95, 38, 90, 30, { fill: s.down('#c8c0cc', '#8a8098'), stroke: '#241a24', line: 3 });
}

/** A red light over the hard road. */
function glow(): Sketch {
  const s = new Sketch(90, 160);
  return s.box(0, 0, 90, 160, 0, { fill: s.across('#801010a0', '#a0201030', '#a0201020', '#a0201030', '#801010a0') });
}

export const pictures = () => ({
  expedition_land_jpg: land(),
  expedition_way_png: way(),
  expedition_glow_png: glow(),
  expedition_platform_png: platform(),
  expedition_light_png: new Sketch(116, 116).box(2, 2, 112, 112, 20, { fill: '#ffe07a', stroke: '#f08a1e', line: 4 }),
  // The boxes: full and bought out, first for the easy road and then for the hard one; after that the last box of each road.
  ufbg025_011_png: icon('chest', 'gold'),
  ufbg025_013_png: icon('open-chest', 'night'),
  ufbg025_031_png: icon('chest', 'ember'),
  ufbg025_023_png: icon('open-chest', 'night'),
  ufbg025_041_png: icon('locked-chest', 'rose'),
  ufbg025_043_png: icon('open-treasure-chest', 'night'),
  ufbg025_051_png: icon('locked-chest', 'void'),
  ufbg025_053_png: icon('open-treasure-chest', 'night'),
  ywbg636_1_1_png: emblem('gold', 'chest'),
  expedition_won_png: lettering('The road is yours!'),
  expedition_lost_png: lettering('All have fallen', 'frost'),
  expedition_hard_png: lettering('Hard Expedition', 'ember', 56),
});
