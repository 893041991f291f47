import type { s_puzzle_gift_item } from '#game/data/tables/s_puzzle_gift';
import { PIECES } from '#game/ui/activity/puzzle/pieces';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { pieceOf } from '../../hero/saints/content';
import { slowBurst } from '../draws/effects';
import { FORTUNE_STALL, lotteryLevels } from '../draws/things';
import { toolOfDraws } from '../draws/wheelArt';
import { levelOfGroup } from '../frame/calendar/groups';
import { functionOfAct, Hub } from '../frame/records';
import { FINAL_REWARDS, PICTURE_PUZZLE } from './activities';

/** The possible rewards of a piece. */
export const PIECE_GOODS: Goods = [
  [Item.breakthroughStone, 20],
  [Item.breakthroughStone, 40],
  [Item.breakthroughStone, 60],
];
const PIECE_REWARDS = idsOf('activity', 74).gift(2);
const COLUMNS = 3;
const WIDTH = 146;
const HEIGHT = 156;

export const content: FeatureContent = {
  functions: {
    [Func.puzzleGiftWays]: {
      name: 'Puzzle Brushes',
      desc: 'The Fortune Stall sells them.',
      icon: 'large-paint-brush',
      level: lotteryLevels[FORTUNE_STALL],
    },
    [functionOfAct(PICTURE_PUZZLE)]: {
      name: 'Picture Puzzle',
      desc: 'Uncover it, and win what it shows.',
      icon: 'puzzle',
      level: levelOfGroup(Hub.draws),
    },
  },
  items: {
    [Item.puzzleBrush]: toolOfDraws(
      'Puzzle Brush',
      'large-paint-brush',
      'Uncovers the pieces of the picture puzzle.',
      functionOfAct(PICTURE_PUZZLE),
    ),
  },
  tables: [
    table<s_puzzle_gift_item>(
      's_puzzle_gift',
      ['sk_id'],
      Array.from({ length: PIECES }, (_, i) => ({
        sk_id: i + 1,
        sk_cost_item: Item.puzzleBrush,
        sk_cost_num: 1 + Math.floor(i / 6),
        sk_gift: PIECE_REWARDS,
      })),
    ),
  ],
  packages: {
    [FINAL_REWARDS]: [1, 2, 3, 4].map((saint) => [pieceOf(saint), 30]),
    [PIECE_REWARDS]: PIECE_GOODS,
  },
  settings: { PUZZLE_GIFT_REFRESH_EMONEY: 50 },
  effects: () => ({ ui_dzbj04: { show: slowBurst('#ffb0e0') }, pintu: { show: slowBurst('#ffe07a') } }),
  templates: {
    PuzzlePieces: () =>
      Array.from({ length: PIECES }, (_, i) => {
        const place = `x="${WIDTH * (i % COLUMNS)}" y="${HEIGHT * Math.floor(i / COLUMNS)}" width="${WIDTH}" height="${HEIGHT}"`;
        return `<s:Rect id="mask${i + 1}" fillColor="0x161F47" fillAlpha="0.45" ${place}/><s:Component id="piece${i + 1}" skinName="Activity_Holiday_puzzle_tblSkin" ${place}/>`;
      }).join(''),
  },
};
