import type { s_puzzle_gift_item } from '#game/data/tables/s_puzzle_gift';
import { bitOfPiece, isComplete, PuzzleSlot } from '#game/ui/activity/puzzle/pieces';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answer, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { give, joined, packageOf, take } from '#world/game/goods';
import { actHooks, POPUP, running, setUserRecord, userRecordOf } from '../frame/server';
import { FINAL_REWARDS, PICTURE_PUZZLE } from './activities';
import { PIECE_GOODS } from './content';

const change = (actor: Actor, slots: Record<number, number>) => setUserRecord(actor, UserRecord.puzzleGift, slots);
const tellAgain = (actor: Actor) => change(actor, {});

/** The picture puzzle. When its final reward is taken, the player must pay for drawing the next one. */
export const rules = (): Feature => ({
  answers: [
    answerOk(wire.CreatePuzzleGiftRefresh, wire.OnPuzzleGiftRefreshRet, drawReward),
    answerOk(wire.CreatePuzzleGiftUnlock, wire.OnPuzzleGiftUnlockRet, openPiece),
    answer(wire.CreatePuzzlePieceItem, payPieces, tellAgain),
    answer(wire.CreatePuzzleGiftFinItem, payFinalReward, tellAgain),
  ],
  adds: [actHooks.add(PICTURE_PUZZLE, { leftovers: rewardsDue })],
});

function puzzleOf(actor: Actor) {
  running(actor, PICTURE_PUZZLE);
  const [, itemType, amount, opened, draws, waiting] = userRecordOf(actor, UserRecord.puzzleGift);
  return { itemType, amount, opened, draws, waiting };
}

function rewardsDue(actor: Actor): (() => void)[] {
  const { opened, waiting } = puzzleOf(actor);
  return [...(waiting ? [() => payPieces(actor)] : []), ...(isComplete(opened) ? [() => payFinalReward(actor)] : [])];
}

function drawReward(actor: Actor): void {
  const { server } = actor;
  const { itemType: before, opened, draws } = puzzleOf(actor);
  refuseUnless(!opened, 'a piece is open');
  if (draws) take(actor, [{ itemType: Item.diamonds, amount: server.tables.setting('PUZZLE_GIFT_REFRESH_EMONEY') }]);
  const { itemType, amount } = diceOf(actor, 'puzzle').pick(packageOf(server, FINAL_REWARDS).filter((good) => good.itemType !== before));
  change(actor, { [PuzzleSlot.itemType]: itemType, [PuzzleSlot.amount]: amount, [PuzzleSlot.draws]: draws + 1 });
}

function openPiece(actor: Actor, { piece }: { piece: number }): void {
  const { itemType, opened, waiting } = puzzleOf(actor);
  const row = actor.server.tables.row<s_puzzle_gift_item>('s_puzzle_gift', { sk_id: piece });
  refuseUnless(row && itemType && !(opened & bitOfPiece(piece)), `piece ${piece} cannot be opened`);
  take(actor, [{ itemType: row.sk_cost_item, amount: row.sk_cost_num }]);
  change(actor, { [PuzzleSlot.opened]: opened | bitOfPiece(piece), [PuzzleSlot.waiting]: waiting + 1 });
}

function payPieces(actor: Actor): void {
  const { waiting } = puzzleOf(actor);
  refuseUnless(waiting, 'no piece reward waits');
  const dice = diceOf(actor, 'puzzle');
  change(actor, { [PuzzleSlot.waiting]: 0 });
  give(
    actor,
    joined(Array.from({ length: waiting }, () => dice.pick(PIECE_GOODS)).map(([itemType, amount]) => ({ itemType, amount }))),
    POPUP,
  );
}

function payFinalReward(actor: Actor): void {
  const { itemType, amount, opened } = puzzleOf(actor);
  refuseUnless(isComplete(opened), 'a piece is closed');
  change(actor, { [PuzzleSlot.itemType]: 0, [PuzzleSlot.amount]: 0, [PuzzleSlot.opened]: 0 });
  give(actor, [{ itemType, amount }], POPUP);
}
