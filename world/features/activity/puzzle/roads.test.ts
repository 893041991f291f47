import { expect } from 'vitest';
import { bitOfPiece, PIECES, PuzzleSlot } from '#game/ui/activity/puzzle/pieces';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { takeMail } from '../../social/mail/testing';
import { runOf, setUserRecord, userRecordOf } from '../frame/server';
import { leaveOnly, openActivity } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { PICTURE_PUZZLE } from './activities';

const PAGE = 'WndAct_HolidayPuzzle';

road(
  'a reward is drawn, uncovered piece by piece and taken',
  { level: 30, items: { [Item.diamonds]: 50, [Item.puzzleBrush]: 27 } },
  async (player) => {
    await openActivity(player, PICTURE_PUZZLE);
    await player.tap(PAGE, 'piece1');
    expect(player.tips()).toEqual(['Draw a final reward first.']);
    for (const price of [{}, { [Item.diamonds]: -50 }]) {
      await player.tap(PAGE, 'btnFunc');
      await player.wait(2000);
      expect(player.gains()).toEqual(price);
    }
    const [, reward] = userRecordOf(player.session, UserRecord.puzzleGift);

    for (let piece = 1; piece <= PIECES; piece++) {
      await player.tap(PAGE, `piece${piece}`);
      // The second dialog has "do not show again" ticked, so no further one opens.
      if (piece <= 2) await player.confirm();
      await player.until(() => !player.shows(PAGE, `piece${piece}`));
      if (piece === 8) await player.picture('half uncovered');
    }
    expect(player.gains()).toEqual({ [Item.puzzleBrush]: -27 });

    await player.relogin();
    await openActivity(player, PICTURE_PUZZLE);
    await player.sees(PAGE, /15 waiting/);
    await player.tap(PAGE, 'btnPieceReward');
    await player.closeRewards();
    const { [Item.breakthroughStone]: stones, ...others } = player.gains();
    expect([stones >= 15 * 20, stones <= 15 * 60, others]).toEqual([true, true, {}]);
    await player.tap(PAGE, 'btnFunc');
    await player.closeRewards();
    expect([player.gains(), player.text(PAGE, 'btnFunc')]).toEqual([{ [reward]: 30 }, 'Draw again']);
    await player.tap(PAGE, 'btnAddItem');
    await player.sees('WndActEudemonShop', 'DataList', /Brushes and Coins/);
  },
);

function leftComplete(actor: Actor): void {
  runOf(actor, PICTURE_PUZZLE);
  const whole = Array.from({ length: PIECES }, (_, i) => bitOfPiece(i + 1)).reduce((all, bit) => all | bit);
  const slots = { [PuzzleSlot.itemType]: Item.heroChest, [PuzzleSlot.amount]: 1, [PuzzleSlot.opened]: whole, [PuzzleSlot.waiting]: 1 };
  setUserRecord(actor, UserRecord.puzzleGift, slots);
}

road('what a player leaves at the puzzle comes by mail', { level: 30, prepare: leftComplete }, async (player) => {
  leaveOnly(player, PICTURE_PUZZLE);
  await comeBackAfter(player, 14);
  player.gains();
  await takeMail(player, /Picture Puzzle/);
  expect(player.gains()).toEqual({ [Item.heroChest]: 1, [Item.breakthroughStone]: expect.any(Number) });
});
