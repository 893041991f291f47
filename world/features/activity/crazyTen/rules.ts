import type { s_crazy_lottery_item } from '#game/data/tables/s_crazy_lottery';
import { BitTest } from '#game/model/bits';
import { CrazyUnlock, DAYS, PAID_TYPE } from '#game/ui/activity/crazyTen/crazyRounds';
import { Attr } from '#wire/Attr';
import { CreateUserCrazyLotteryReqReq } from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { dayNumber } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, give, packageOf } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { needHeroPlaces } from '../../hero/recruit/draws';
import { hasPassed } from '../../pve/progress/progress';
import { POPUP, setUserRecord, userRecordOf } from '../frame/server';

/** The slots of the user record. The next round begins as soon as the heroes are taken, so the third slot is always 0. */
const [ROUNDS_DONE, DRAWN] = [0, 1];

/** The crazy ten-draw in a server's first week. The heroes of each draw are fixed. */
export const rules = (): Feature => ({
  answers: [
    answer(
      CreateUserCrazyLotteryReqReq,
      (session, { drawType, take }) => {
        const row = rowOf(session, drawType);
        if (take) needHeroPlaces(session, packageOf(session.server, row.sk_package).length);
        (take ? keep : draw)(session, row);
      },
      (session) => setUserRecord(session, UserRecord.crazyLottery, {}),
    ),
  ],
  adds: [leftovers.add(drawnHeroes)],
});

/** Heroes that were drawn and not taken in the first week. Of several draws, the player gets the last kind, which is the best. */
function* drawnHeroes(actor: Actor): Generator<Leftover> {
  if (dayNumber(actor.server.openedAt, actor.now) !== DAYS) return;
  const types = Array.from({ length: PAID_TYPE }, (_, i) => PAID_TYPE - i).filter((type) => BitTest(slotOf(actor, DRAWN), type));
  yield { title: 'Crazy Ten-Draw', claims: types.map((type) => () => keep(actor, rowOf(actor, type))) };
}

const slotOf = (actor: Actor, slot: number): number => userRecordOf(actor, UserRecord.crazyLottery)[slot];

function rowOf(actor: Actor, type: number): s_crazy_lottery_item {
  const { server, player, now } = actor;
  const round = slotOf(actor, ROUNDS_DONE) + 1;
  const row = server.tables
    .rows<s_crazy_lottery_item>('s_crazy_lottery')
    .find(({ sk_round, sk_type }) => sk_round === round && sk_type === type);
  refuseUnless(dayNumber(server.openedAt, now) <= DAYS, 'the first week is over');
  refuseUnless(row, `no draw ${type} in round ${round}`);
  refuseUnless(type !== PAID_TYPE || attributeOf(player, Attr.rechargeTotal), 'no recharge yet');
  return row;
}

function draw(actor: Actor, { sk_type }: s_crazy_lottery_item): void {
  setUserRecord(actor, UserRecord.crazyLottery, { [DRAWN]: slotOf(actor, DRAWN) | (1 << sk_type) });
}

function keep(actor: Actor, { sk_round, sk_type, sk_package, sk_unlock_type, sk_unlock_val: goal }: s_crazy_lottery_item): void {
  const isReached = sk_unlock_type === CrazyUnlock.teamLevel ? attributeOf(actor.player, Attr.teamLevel) >= goal : hasPassed(actor, goal);
  refuseUnless(BitTest(slotOf(actor, DRAWN), sk_type) && isReached, 'not drawn, or the round is locked');
  give(actor, packageOf(actor.server, sk_package), POPUP);
  setUserRecord(actor, UserRecord.crazyLottery, { [ROUNDS_DONE]: sk_round, [DRAWN]: 0 });
}
