import { DICE_GAME_EVENT_TYPE, type s_dice_game_item } from '#game/data/tables/s_dice_game';
import { DICE_GAME_RANDOM_EVENT_TYPE, type s_dice_game_random_event_item } from '#game/data/tables/s_dice_game_random_event';
import { cellAfter, DICE_GAME, DICE_RANKING, DiceSlot, MOST_THROWS } from '#game/ui/activity/dice/board';
import { HOUR_S } from '#platform/time/durations';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { deedDone } from '#world/game/deeds';
import { diceOf } from '#world/game/dice';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { give, joined, packageOf } from '#world/game/goods';
import { actHooks, addScore, isRunning, runOf, setUserRecord, userRecordOf } from '../frame/server';
import { dicePool, feedPool } from './pool';

const NO_THROW = { p1: 0, p2: 0, event: 0 };

const recordOf = (actor: Actor) => userRecordOf(actor, UserRecord.diceGame);
const change = (actor: Actor, slots: Record<number, number>) => setUserRecord(actor, UserRecord.diceGame, slots);

/** The dice game. Players earn throws by spending diamonds. The pack adds a second die. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.DiceGamePrizePool, (session) => session.send(wire.OnDiceGamePrizePoolRet, { poolNum: dicePool(session.server) })),
    answer(wire.DiceGameThrow, throwDice, (session) => session.send(wire.OnDiceGameThrowRet, NO_THROW)),
  ],
  adds: [
    actHooks.add(DICE_GAME, { bought: (actor) => change(actor, { [DiceSlot.hasPack]: 1 }) }),
    deedDone.on((actor, deed, diamonds) => deed === 'diamondsSpent' && isOpen(actor) && earnThrows(actor, diamonds)),
  ],
});

/** Whether players can throw. The game ends one hour before its activity. */
const isOpen = (actor: Actor): boolean => actor.now < (runOf(actor, DICE_GAME)?.edition.end ?? 0) - HOUR_S;

function earnThrows(actor: Actor, diamonds: number): void {
  const { [DiceSlot.throws]: throws, [DiceSlot.diamonds]: before } = recordOf(actor);
  const earnedBy = (spent: number) => Math.floor(spent / actor.server.tables.setting('DICE_GAME_ONE_CHANCE_EMONEY'));
  change(actor, { [DiceSlot.diamonds]: before + diamonds, [DiceSlot.throws]: throws + earnedBy(before + diamonds) - earnedBy(before) });
}

/** Moves the runner by one throw. Each gift cell on the way gives its gift. If there are event cells on the way, one event happens. */
function walkFrom(actor: Actor, steps: number, hasPack: boolean) {
  const { server } = actor;
  const dice = diceOf(actor, 'dice game');
  const [p1, p2] = [dice.between(1, 6), hasPack ? dice.between(1, 6) : 0];
  const cells = Array.from({ length: p1 + p2 }, (_, i) =>
    server.tables.row<s_dice_game_item>('s_dice_game', { sk_id: cellAfter(steps + i + 1) }),
  );
  const gifts = cells.flatMap((cell) => (cell?.sk_event === DICE_GAME_EVENT_TYPE.eDGET_PACKAGE ? packageOf(server, cell.sk_param) : []));
  const hasEvent = cells.some((cell) => cell?.sk_event === DICE_GAME_EVENT_TYPE.eDGET_RANDOM_EVENT);
  const event = hasEvent ? dice.pick(server.tables.rows<s_dice_game_random_event_item>('s_dice_game_random_event')) : undefined;
  return { p1, p2, gifts, event, eventGifts: event?.sk_gift ? packageOf(server, event.sk_gift) : [] };
}

function throwDice(actor: Actor, { num }: { num: number }): void {
  refuseUnless(isOpen(actor), 'the dice game is closed');
  const { [DiceSlot.steps]: start, [DiceSlot.throws]: throws, [DiceSlot.hasPack]: hasPack } = recordOf(actor);
  refuseUnless(num >= 1 && num <= Math.min(throws, MOST_THROWS), `no ${num} throws`);
  let steps = start;
  const walks = Array.from({ length: num }, () => {
    const walk = walkFrom(actor, steps, !!hasPack);
    steps += walk.p1 + walk.p2;
    return walk;
  });
  const returned = walks.filter(({ event }) => event?.sk_type === DICE_GAME_RANDOM_EVENT_TYPE.eDGRET_AGAIN).length;
  const [{ p1, p2, event }] = walks;
  give(actor, joined(walks.flatMap(({ gifts }) => gifts)), GainGroup.diceSteps);
  give(actor, joined(walks.flatMap(({ eventGifts }) => eventGifts)), num > 1 ? GainGroup.diceSteps : GainGroup.diceEvents);
  feedPool(actor.server, num);
  if (isRunning(actor, DICE_RANKING)) addScore(actor, DICE_RANKING, steps - start);
  change(actor, { [DiceSlot.steps]: steps, [DiceSlot.throws]: throws - num + returned });
  actor.send(wire.OnDiceGameThrowRet, num > 1 ? NO_THROW : { p1, p2, event: event?.sk_id ?? 0 });
}
