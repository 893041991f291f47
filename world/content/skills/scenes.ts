/**
 * The grounds that great skills show in place of the battlefield's: `step.mapBlack({ scene: 'sea', stay: 1600, fade: 300 })`. A scene comes
 * softly by itself, and the step lets it fade.
 */

export { scenePictures } from './sceneArt';

/** How far a scene reaches beyond the screen, which may shake. */
const MARGIN = 24;
/** The height of the ground on which the fighters stand, from the lower edge of the screen. */
const FLOOR = 790;
/** What drifts is wider than the widest screen. */
const WIDE = 1160;
/** What falls or rises is a tile that repeats, with enough of them for the highest screen. */
const TILE = 560;
const TILES = 4;

interface Place {
  readonly width?: number;
  readonly height: number;
  /** From the lower edge of the screen to that of the picture. */
  readonly bottom: number;
  readonly x?: number;
  readonly alpha?: number;
}

/** A part of a scene, with the movement that goes on as long as one sees it. */
interface Thing {
  readonly body: (id: string) => string;
  readonly moves?: string;
}

const image = (source: string, rest: string) => `<s:Image source="sk_${source}_png" ${rest}/>`;

/** The sky reaches from the upper edge to the ground. Both are wider than the screen, because their pictures fade at the edges. */
const sky = (source: string): Thing => ({ body: () => image(source, `left="-90" right="-90" top="0" bottom="${FLOOR - 4}"`) });
const floor = (source: string): Thing => ({ body: () => image(source, `left="-90" right="-90" bottom="0" height="${FLOOR + MARGIN}"`) });

/** Something in the middle of the screen. It moves and turns around its own middle. */
const thing = (source: string, { width = WIDE, height, bottom, x = 0, alpha = 1 }: Place, moves?: string): Thing => ({
  body: (id) =>
    `<s:Group horizontalCenter="${x}" bottom="${bottom + MARGIN + height / 2}" width="0" height="0">${image(
      source,
      `id="${id}" width="${width}" height="${height}" anchorOffsetX="${width / 2}" anchorOffsetY="${height / 2}" alpha="${alpha}"`,
    )}</s:Group>`,
  moves,
});

/** Small things that fall or rise everywhere, `ms` for the way of one tile. */
const everywhere = (source: string, ms: number, alpha = 1): Thing => ({
  body: (id) => {
    const tiles = Array.from({ length: TILES }, (_, i) =>
      image(source, `x="${-WIDE / 2}" y="${(i - 1) * TILE}" width="${WIDE}" height="${TILE}" alpha="${alpha}"`),
    );
    return `<s:Group horizontalCenter="0" top="0" width="0" height="0"><s:Group id="${id}">${tiles.join('')}</s:Group></s:Group>`;
  },
  moves: ms > 0 ? `<s:Set y="0"/><s:To duration="${ms}" y="${TILE}"/>` : `<s:Set y="${TILE}"/><s:To duration="${-ms}" y="0"/>`,
});

/** Goes there and back. */
const sway = (ms: number, there: string, back: string) =>
  `<s:To duration="${ms}" ${there} ease="sineInOut"/><s:To duration="${ms}" ${back} ease="sineInOut"/>`;
const drift = (x: number, ms = 2600) => `<s:Set x="${-x}"/>${sway(ms, `x="${x}"`, `x="${-x}"`)}`;

function scene(name: string, ...things: readonly Thing[]): [string, string] {
  const tween = (id: string, steps: string, loops: boolean) =>
    `<s:TweenItem target="${id}"${loops ? ' loop="true"' : ''}>${steps}</s:TweenItem>`;
  const comes = tween('view', '<s:Set alpha="0"/><s:To duration="260" alpha="1" ease="sineOut"/>', false);
  const moves = things.map(({ moves }, i) => (moves ? tween(`t${i}`, moves, true) : '')).join('');
  const inside = things.map(({ body }, i) => body(`t${i}`)).join('');
  return [
    name,
    `<s:Skin class="${name}" xmlns:s="urn:skin" xmlns:w="urn:skin:tool"><w:Declarations><s:TweenGroup id="sT">${comes}${moves}</s:TweenGroup></w:Declarations><s:Group id="view" alpha="0" left="-${MARGIN}" right="-${MARGIN}" top="-${MARGIN}" bottom="-${MARGIN}">${inside}</s:Group></s:Skin>`,
  ];
}

const flicker = (wait: number, then: number) =>
  `<s:Set alpha="0"/><s:Wait duration="${wait}"/><s:Set alpha="1"/><s:To duration="90" alpha="0.2"/><s:Set alpha="0.9"/><s:To duration="240" alpha="0"/><s:Wait duration="${then}"/>`;

/** The scenes, by the name of the skin. */
export const sceneSkins: Readonly<Record<string, string>> = Object.fromEntries([
  /** The open sea, on which the fighters stand. */
  scene(
    'Skill_SeaSkin',
    sky('sea_sky'),
    thing('sea_surf', { height: 300, bottom: FLOOR - 40, x: 20, alpha: 0.6 }, drift(-50, 1700)),
    thing('sea_surf', { height: 330, bottom: FLOOR - 90 }, drift(60, 1400)),
    floor('sea_floor'),
    thing('sea_glints', { height: 780, bottom: 0 }, drift(26, 1500)),
  ),
  /** A plain of cooling rock before three mountains of fire. */
  scene(
    'Skill_EmbersSkin',
    sky('embers_sky'),
    thing('embers_peaks', { height: 520, bottom: FLOOR - 10 }),
    floor('embers_floor'),
    thing('embers_cracks', { height: 780, bottom: 0 }, `<s:Set alpha="0.55"/>${sway(480, 'alpha="1"', 'alpha="0.55"')}`),
    everywhere('embers_sparks', -2300),
  ),
  /** Above the clouds. */
  scene(
    'Skill_CloudsSkin',
    sky('clouds_sky'),
    floor('clouds_floor'),
    ...[0, 1, 2, 3, 4].map((i) =>
      thing(
        'clouds_bank',
        { height: 170 + i * 50, bottom: FLOOR - 60 - i * (120 + i * 18), alpha: 0.95 - i * 0.1 },
        drift((i % 2 ? 1 : -1) * (30 + i * 10), 1700),
      ),
    ),
  ),
  /** A night of thunder. */
  scene(
    'Skill_StormSkin',
    sky('storm_sky'),
    thing('storm_bolt', { width: 260, height: 470, bottom: FLOOR - 10, x: -170 }, flicker(260, 900)),
    thing('storm_bolt', { width: 200, height: 380, bottom: FLOOR - 10, x: 210 }, flicker(900, 420)),
    thing('storm_bank', { height: 250, bottom: FLOOR + 330 }, drift(50, 2200)),
    thing('storm_bank', { height: 300, bottom: FLOOR + 210, alpha: 0.85 }, drift(-60, 1900)),
    floor('storm_floor'),
    everywhere('storm_rain', 420),
  ),
  /** The rising sun. */
  scene(
    'Skill_SunSkin',
    sky('sun_sky'),
    thing('sun_rays', { width: 1500, height: 1500, bottom: FLOOR - 640 }, '<s:Set rotation="0"/><s:To duration="14000" rotation="360"/>'),
    thing('sun_disc', { width: 620, height: 620, bottom: FLOOR - 200 }),
    floor('sun_floor'),
    everywhere('sun_motes', -4200),
  ),
  /** Nothing but stars, and a sun that somebody has put out. */
  scene(
    'Skill_NightSkin',
    sky('night_sky'),
    thing('night_stars', { height: 900, bottom: FLOOR - 20 }, drift(14, 3000)),
    thing(
      'night_disc',
      { width: 520, height: 520, bottom: FLOOR - 30 },
      `<s:Set scaleX="1" scaleY="1"/>${sway(700, 'scaleX="1.06" scaleY="1.06"', 'scaleX="1" scaleY="1"')}`,
    ),
    floor('night_floor'),
    thing('night_stars', { height: 700, bottom: 0, alpha: 0.4 }, drift(-20, 3000)),
  ),
]);
