import { DICE_GAME_EVENT_TYPE, type s_dice_game_item } from '#game/data/tables/s_dice_game';
import { DICE_GAME_RANDOM_EVENT_TYPE, type s_dice_game_random_event_item } from '#game/data/tables/s_dice_game_random_event';
import { CELLS } from '#game/ui/activity/dice/board';
import { Item } from '#wire/Item';
import type { ClipSource } from '#world/anim/clipFiles';
import { type FeatureContent, type Goods, hitBurst, idsOf, Sketch, scenery, table } from '#world/content/kit';
import { glimmer } from '../draws/effects';
import { steppingStone } from '../draws/wheelArt';

const ids = idsOf('activity', 73);
const { eDGET_NONE, eDGET_PACKAGE, eDGET_RANDOM_EVENT } = DICE_GAME_EVENT_TYPE;
const { eDGRET_PACKAGE, eDGRET_AGAIN } = DICE_GAME_RANDOM_EVENT_TYPE;

const GIFTS: Goods = [
  [Item.gold, 5000],
  [Item.breakthroughStone, 20],
  [Item.heroExperience, 1000],
  [Item.talentDust, 20],
  [Item.runeDust, 20],
  [Item.heroSoul, 10],
];
const [PURSE, SCROLL] = [ids.gift(10), ids.gift(11)];

/** The odd cells have gifts. Every fourth cell, from the second on, has an event. */
function cellRow(sk_id: number): s_dice_game_item {
  if (sk_id % 2) return { sk_id, sk_event: eDGET_PACKAGE, sk_param: ids.gift(((sk_id - 1) / 2) % GIFTS.length) };
  return { sk_id, sk_event: sk_id % 4 && sk_id < CELLS ? eDGET_RANDOM_EVENT : eDGET_NONE, sk_param: 0 };
}

/** The pips of each face, on a grid of three by three that is numbered row by row. */
const PIPS = [[4], [0, 8], [0, 4, 8], [0, 2, 6, 8], [0, 2, 4, 6, 8], [0, 2, 3, 5, 6, 8]];
const dieFace = (face: number): string =>
  `<rect x="-40" y="-40" width="80" height="80" rx="16" fill="#fffaf0" stroke="#40304a" stroke-width="4"/>${PIPS[face - 1]
    .map((pip) => `<circle cx="${21 * ((pip % 3) - 1)}" cy="${21 * (Math.floor(pip / 3) - 1)}" r="8" fill="#c8322e"/>`)
    .join('')}`;

/** The die rolls for half of the time, and then shows its face. */
const rollTo = (face: number): ClipSource => ({
  frameRate: 12,
  frames: 12,
  draw: (share) => {
    const left = Math.max(0, 1 - 2 * share);
    return {
      box: [-62, -62, 62, 62],
      svg: `<g transform="rotate(${Math.round(400 * left)})">${dieFace(((face - 1 + Math.round(6 * left)) % 6) + 1)}</g>`,
    };
  },
});

const dicePicture = (faces: readonly number[]) =>
  new Sketch(96, 96).draw(
    faces
      .map(
        (face, i) => `<g transform="translate(${48 + 38 * i - 19 * (faces.length - 1)} ${42 + 12 * i}) scale(0.62)">${dieFace(face)}</g>`,
      )
      .join(''),
  );

export const content: FeatureContent = {
  tables: [
    table<s_dice_game_item>(
      's_dice_game',
      ['sk_id'],
      Array.from({ length: CELLS }, (_, i) => cellRow(i + 1)),
    ),
    table<s_dice_game_random_event_item>(
      's_dice_game_random_event',
      ['sk_id'],
      [
        {
          sk_id: 1,
          sk_type: eDGRET_PACKAGE,
          sk_gift: PURSE,
          sk_icon: 'emblem_gold_swap_bag_png',
          sk_desc: 'A purse lies in the grass, and nobody comes for it.',
        },
        {
          sk_id: 2,
          sk_type: eDGRET_PACKAGE,
          sk_gift: SCROLL,
          sk_icon: 'emblem_void_wizard_face_png',
          sk_desc: 'A hermit thanks you for the company with a scroll.',
        },
        {
          sk_id: 3,
          sk_type: eDGRET_AGAIN,
          sk_gift: 0,
          sk_icon: 'emblem_forest_clover_png',
          sk_desc: 'A four-leaved clover! You get your throw back.',
        },
      ],
    ),
  ],
  packages: {
    ...Object.fromEntries(GIFTS.map((gift, i) => [ids.gift(i), [gift]])),
    [PURSE]: [[Item.gold, 20000]],
    [SCROLL]: [[Item.recruitmentScroll, 1]],
  },
  settings: { DICE_GAME_ONE_CHANCE_EMONEY: 100 },
  pictures: () => ({
    ywbg762_1_png: dicePicture([5]),
    ywbg762_2_png: dicePicture([5, 3]),
    dice_cell_png: steppingStone('#ffe2a0', '#a8742c'),
    dice_event_png: new Sketch(96, 96)
      .circle(48, 48, 42, { fill: '#7a4fd0', stroke: '#fff3c4', line: 6 })
      .text(48, 70, 62, '?', { fill: '#ffffff' }),
    dice_land_jpg: scenery('forest', 1900, 520),
    dice_trail_png: new Sketch(1900, 520)
      .box(70, 190, 1760, 230, 100, { stroke: '#5a3a18', line: 40, opacity: 0.8 })
      .box(70, 190, 1760, 230, 100, { stroke: '#d9b878', line: 30 }),
  }),
  effects: () => ({
    touzi: Object.fromEntries(PIPS.map((_, i) => [`ani${i + 1}`, rollTo(i + 1)])),
    mxdb: { ani1: glimmer('#fff3c4'), ani2: hitBurst('#ffe07a') },
  }),
  templates: {
    /**
     * The cells go to the right in the upper row, and back in the lower one. The last cell, on which the runner starts, is at the upper
     * left.
     */
    DiceCells: () =>
      Array.from({ length: CELLS }, (_, i) => {
        const isOut = i < CELLS / 2;
        return `<s:Component id="pos${i || CELLS}" skinName="Activity_DiceGame_PosSkin" x="${50 + 140 * (isOut ? i : CELLS - 1 - i)}" y="${isOut ? 155 : 385}"/>`;
      }).join(''),
  },
};
