import { gold, night, paper } from '#world/content/art/palette';
import { TEXT_FACE } from '#world/content/art/Sketch';
import { emblem, icon, lettering, type MoodName, medal, plainScenery, Sketch } from '#world/content/kit';
import { Kind, LAND_WIDTH, MAP_SIZE, ROADS, SITES } from './layout';
import { ALL_SKILLS } from './skills';

const CRESTS: readonly [MoodName, string][] = [
  ['void', 'raven'],
  ['sea', 'lion'],
  ['ember', 'dragon-head'],
  ['frost', 'wolf-head'],
  ['forest', 'stag-head'],
  ['desert', 'eagle-emblem'],
];
const MEDAL_MOODS: readonly MoodName[] = ['gold', 'frost', 'desert'];

/** Green land at both homes and parched land in the middle, with the roads between the positions. */
function battlefield(): Sketch {
  const [width, height] = [LAND_WIDTH, MAP_SIZE.height];
  const sites = SITES.map(({ x, y }) => ({ x: x + (width - MAP_SIZE.width) / 2, y }));
  const s = new Sketch(width, height);
  s.box(0, 0, width, height, 0, { fill: s.down('#3b2f5c', '#56693f', '#8f7a48', '#4f7d45', '#24503c') });
  for (let n = 0; n < 200; n++) {
    const [x, y, size] = [(n * 277) % width, (n * 811) % height, 14 + (n % 4) * 5];
    if (n % 3) s.path(`M${x - size} ${y} L${x} ${y - 2.2 * size} L${x + size} ${y} Z`, { fill: '#16351f', opacity: 0.3 });
    else s.oval(x, y, 4 * size, 1.6 * size, { fill: '#fff6cf', opacity: 0.06 });
  }
  const roads = ROADS.map((ends) => `M${ends.map((pos) => `${sites[pos - 1].x} ${sites[pos - 1].y}`).join(' L')}`).join(' ');
  s.path(roads, { stroke: gold.line, line: 22, opacity: 0.6 }).path(roads, { stroke: paper.dark, line: 13 });
  for (const { x, y } of sites) s.oval(x, y + 26, 58, 26, { fill: paper.line, stroke: gold.line, line: 3 });
  return s;
}

/** An outline drawn together with the letters would cover them, so it is drawn first. */
const outlined = (s: Sketch, x: number, y: number, size: number, words: string, family?: string): Sketch =>
  s.text(x, y, size, words, { family, stroke: night.deep, line: 8 }).text(x, y, size, words, { family, fill: gold.shine });

function notice(mood: MoodName, sign: string, first: string, second: string): Sketch {
  const s = plainScenery(mood, 584, 250).place(emblem(mood, sign), 350, 10, 0.9);
  outlined(s, 190, 112, 52, first, TEXT_FACE);
  return outlined(s, 190, 166, 32, second, TEXT_FACE);
}

const placeMedal = (mood: MoodName, place: number): Sketch => outlined(icon('laurels', mood), 48, 60, 42, String(place));

export const pictures = () => ({
  ...Object.fromEntries(CRESTS.map(([mood, sign], n) => [`server_crest_${n}_png`, medal(mood, sign)])),
  ...Object.fromEntries(ALL_SKILLS.map(({ id, sign }) => [`skillimg_${id}_png`, medal('ember', sign)])),
  ...Object.fromEntries(MEDAL_MOODS.map((mood, n) => [`ywwd567_${n + 1}_png`, placeMedal(mood, n + 1)])),
  server_battle_map_jpg: battlefield(),
  [`server_battle_pos_${Kind.outpost}_png`]: icon('stone-tower', 'frost'),
  [`server_battle_pos_${Kind.eudemonPoint}_png`]: medal('void', 'spiked-dragon-head'),
  [`server_battle_pos_${Kind.home}_png`]: icon('castle'),
  ywbg850_png: icon('padlock', 'night'),
  ywwd565_2_png: lettering('The Realms', 'gold', 34),
  ywwd565_4_png: lettering('Spoils of War', 'gold', 34),
  ywwd565_5_png: lettering('The Warriors', 'gold', 34),
  ywwd547_5_png: notice('dusk', 'scroll-quill', 'To arms!', 'Registration is open'),
  ywwd547_1_png: notice('night', 'knight-banner', 'Foes drawn', 'The first round nears'),
  ywwd547_2_png: notice('forest', 'swordman', 'Muster!', 'Choose your heroes'),
  ywwd547_3_png: notice('gold', 'two-coins', 'Who wins?', 'Guessing is open'),
  ywwd547_6_png: notice('ember', 'crossed-swords', 'Charge!', 'The battle rages'),
});
