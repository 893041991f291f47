import { LAST_STEP } from '#game/ui/activity/treasureHunt/hunts';
import { parseActInfoUpdate } from '#wire/MsgCard2';
import { OnTreasureRunnerMove } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { give, packageOf } from '#world/game/goods';
import { progressRecord } from '../frame/calendar/progress';
import type { Pack } from '../frame/records';
import { actHooks, boughtOf, POPUP, type Run } from '../frame/server';
import { CHEST, HUNT } from './activities';

/** The treasure hunt. Each purchase moves the runner by one step, and the last one opens the chest. */
export const rules = (): Feature => ({
  adds: [actHooks.add(HUNT, { mayBuy: (_, { state }) => state.progress < LAST_STEP, bought: step })],
});

/** Moves the runner. The client must get this message after the progress, but before the rewards of the lines. */
function step(actor: Actor, run: Run, pack: Pack): void {
  // Steps that were ordered on other days can be paid after the last one.
  if (run.state.progress >= LAST_STEP) return;
  run.state.progress++;
  // By this time the client knows whether today's step is bought. One that was ordered on another day does not count.
  if (boughtOf(run, pack)) run.state.extras[0] = actor.now;
  actor.send(parseActInfoUpdate, progressRecord(actor, run));
  actor.send(OnTreasureRunnerMove, { actId: HUNT });
  if (run.state.progress === LAST_STEP) give(actor, packageOf(actor.server, CHEST), POPUP);
}
