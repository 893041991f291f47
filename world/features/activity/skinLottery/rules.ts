import type { s_skin_lottery_award_item } from '#game/data/tables/s_skin_lottery_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitTest } from '#game/model/bits';
import { USER_SKIN_LOTTERY_AWARD_NUM as SLOTS } from '#game/ui/activity/skinLottery/UserSkinLotteryInfo';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome, pickWeighted } from '#world/game/dice';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { type Good, give, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { isNeedless, refuseNeedless } from '../../shop/goods/needless';
import { SHOWN_BY_PAGE } from '../draws/drawing';
import { actHooks, running } from '../frame/server';
import { SKIN_LOTTERY } from './activities';

const freshBoard = () => ({ nAwardFlag: 0, nResetTime: 0, nRound: 0, idAwardsArr: [] as number[], idChoiceAwards: [] as number[] });
const boards = playerPart('activity/skinLottery', freshBoard);

/** The skin lottery. Every request is answered with the player's board, also a refused one. */
export const rules = (): Feature => ({
  atLogin: tell,
  answers: [
    answer(wire.UserRandomSkinAwardReq, (session, { paid }) => roll(session, !!paid), tell),
    answer(wire.UserChoiceSkinLotteryAwardReq, (session, { idAwards }) => layBoard(session, idAwards), tell),
    answer(wire.UserSkinLotteryReq, (session, { num }) => draw(session, num), tell),
  ],
  adds: [actHooks.add(SKIN_LOTTERY, { begins: clear })],
});

const setting = ({ server }: Actor, name: string): number => server.tables.setting(`SKIN_LOTTERY_${name}`);
const allPrizes = ({ server }: Actor) => server.tables.rows<s_skin_lottery_award_item>('s_skin_lottery_award');
const padded = (ids: readonly number[]): number[] => Array.from({ length: SLOTS }, (_, i) => ids[i] ?? 0);

function prizeOf({ server }: Actor, sk_id: number): Good {
  const row = server.tables.row<s_skin_lottery_award_item>('s_skin_lottery_award', { sk_id });
  refuseUnless(row, `no prize ${sk_id}`);
  return { itemType: row.sk_item_type, amount: row.sk_item_num };
}

/** The player's board. Skins that he has got elsewhere make room for other prizes, unless they were drawn from it. */
function boardOf(actor: Actor) {
  const board = boards.of(actor.player);
  const { idAwardsArr: laid, nAwardFlag } = board;
  for (const [slot, id] of laid.entries())
    if (!BitTest(nAwardFlag, slot) && isNeedless(actor, prizeOf(actor, id).itemType)) [laid[slot]] = morePrizes(actor, laid, 'choice', 1);
  return board;
}

function tell(actor: Actor): void {
  const board = boardOf(actor);
  actor.send(wire.UserSkinLotteryInfo, { ...board, idAwardsArr: padded(board.idAwardsArr), idChoiceAwards: padded(board.idChoiceAwards) });
}

function clear(actor: Actor): void {
  Object.assign(boards.of(actor.player), freshBoard());
  tell(actor);
}

/** Draws different prizes of a pool that are not in `ids`, by their rates. The player can use each of them. */
function morePrizes(actor: Actor, ids: readonly number[], pool: 'choice' | 'random', count: number): number[] {
  // A request that adds nothing must not change the player's luck either.
  if (!count) return [];
  const dice = diceOf(actor, 'skin lottery');
  const left = allPrizes(actor).filter(
    ({ sk_id, sk_group_id, sk_item_type }) =>
      sk_group_id <= setting(actor, 'CHOICE_AWARD_MAX') === (pool === 'choice') && !ids.includes(sk_id) && !isNeedless(actor, sk_item_type),
  );
  return Array.from({ length: count }, () => {
    const prize = pickWeighted(dice, left, ({ sk_rate }) => sk_rate);
    left.splice(left.indexOf(prize), 1);
    return prize.sk_id;
  });
}

/**
 * Draws the candidates for a new board, and removes the old board if there is one. Candidates that were not used yet are kept, so that a
 * player cannot get better ones by repeating the request. Only skins that he owns by now are replaced.
 */
function roll(actor: Actor, isPaid: boolean): void {
  running(actor, SKIN_LOTTERY);
  const board = boards.of(actor.player);
  if (board.idAwardsArr.length) {
    if (isPaid) take(actor, [{ itemType: Item.diamonds, amount: setting(actor, 'REFRESH_COST_EMONEY2') }]);
    else {
      refuseUnless(actor.now >= board.nResetTime + setting(actor, 'RESET_CD'), 'no free reset yet');
      board.nResetTime = actor.now;
    }
    Object.assign(board, { nRound: board.nRound + 1, nAwardFlag: 0, idAwardsArr: [], idChoiceAwards: [] });
  }
  const kept = board.idChoiceAwards.filter((id) => !isNeedless(actor, prizeOf(actor, id).itemType));
  board.idChoiceAwards = [...kept, ...morePrizes(actor, kept, 'choice', SLOTS - kept.length)];
  tell(actor);
}

function layBoard(actor: Actor, chosen: readonly number[]): void {
  running(actor, SKIN_LOTTERY);
  const board = boards.of(actor.player);
  const offered = new Set(chosen.filter((id) => board.idChoiceAwards.includes(id)));
  refuseUnless(!board.idAwardsArr.length, 'a board is laid');
  refuseUnless(
    offered.size === chosen.length && chosen.length === ZX_GLOBAL.GetSkinChoiceNum(board.nRound),
    'not so many of the candidates',
  );
  refuseNeedless(
    actor,
    chosen.map((id) => prizeOf(actor, id)),
  );
  const prizes = [...chosen, ...morePrizes(actor, chosen, 'random', SLOTS - chosen.length)];
  board.idAwardsArr = pickSome(diceOf(actor, 'skin lottery'), prizes, SLOTS);
  tell(actor);
}

function draw(actor: Actor, times: number): void {
  running(actor, SKIN_LOTTERY);
  const board = boardOf(actor);
  const undrawn = [...board.idAwardsArr.keys()].filter((slot) => !BitTest(board.nAwardFlag, slot));
  refuseUnless(times >= 1 && times <= undrawn.length, `not ${times} prizes on the board`);
  take(actor, [{ itemType: setting(actor, 'COST_ITEM_TYPE'), amount: times * setting(actor, 'COST_ITEM_NUM') }]);
  const slots = pickSome(diceOf(actor, 'skin lottery'), undrawn, times);
  const goods = slots.map((slot) => prizeOf(actor, board.idAwardsArr[slot]));
  for (const slot of slots) board.nAwardFlag |= 1 << slot;
  give(actor, goods, SHOWN_BY_PAGE);
  tell(actor);
  actor.send(wire.SkinLotteryResultList, goods);
}
