import { emblem, ground, icon, lettering, medal, Sketch } from '#world/content/kit';

/** The map is 720 by 3340 pixels. Stage 0 is at its lower end. */
export const MAP_HEIGHT = 3340;
export const stagePlace = (n: number): { x: number; y: number } => ({ x: Math.round(345 + 62 * Math.sin(n * 0.9)), y: 2860 - 102 * n });

const FORTS = [
  ['forest', 'watchtower'],
  ['sea', 'stone-tower'],
  ['void', 'guarded-tower'],
  ['gold', 'castle'],
] as const;

/** A road from the meadows up to the burnt land. It is drawn at half its size, with 120 more pixels on each side for wide screens. */
function battlefield(): Sketch {
  const s = new Sketch(480, MAP_HEIGHT / 2);
  s.box(0, 0, 480, MAP_HEIGHT / 2, 0, { fill: s.down('#3a1c2a', '#5a3a3a', '#4a5040', '#2f5a44', '#24483c') });
  for (let n = 0; n < 110; n++) {
    const [x, y] = [(n * 137) % 480, 15 * n + 12];
    if (Math.abs(x - 232) < 62) continue;
    s.oval(x, y + 22, 26, 7, { fill: '#00000022' });
    s.path(`M${x} ${y - 14} l13 22 h-6 l10 14 h-34 l10 -14 h-6 z`, { fill: y < 520 ? '#2c1822' : '#1b3a2e' });
  }
  const road = `M${Array.from({ length: 32 }, (_, n) => stagePlace(n - 5))
    .map(({ x, y }) => `${60 + x / 2} ${y / 2}`)
    .join(' L')}`;
  return s.path(road, { stroke: '#00000044', line: 34 }).path(road, { stroke: '#b89a68', line: 26 });
}

export const pictures = () => ({
  guild_battlefield_jpg: battlefield(),
  ...Object.fromEntries(FORTS.map(([mood, sign], n) => [`ywbg684_${n + 1}_png`, emblem(mood, sign)])),
  // The signs for the player's side, and for the other one.
  ...Object.fromEntries(
    ['ywbg516', 'ywbg513', 'ywwd301'].flatMap((key) => [
      [`${key}_1_png`, medal('frost', 'shield', 48)],
      [`${key}_2_png`, medal('ember', 'crossed-swords', 48)],
    ]),
  ),
  ywbg675_1_png: ground('gold'),
  ywbg675_2_png: ground('frost'),
  ywbg675_3_png: ground('desert'),
  ywwd188_1_png: lettering('Victory', 'gold', 32),
  ywwd188_2_png: lettering('Defeat', 'frost', 32),
  ywwd254_png: lettering('Greatest Blows'),
  ywwd254_1_png: lettering('Furthest Roads'),
  ywwd254_2_png: lettering('Highest Floors'),
  ywwd436_8_png: icon('check-mark', 'forest', 48),
});
