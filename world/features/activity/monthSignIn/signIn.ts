import { parseSignInfo } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { playerPart } from '#world/game/parts';

/** The month sign-in and the search sign-in share one record. */
export const signRecord = playerPart('activity/signIn', () => ({
  monthSignDay: 0,
  receiveIdx: 0,
  searchSignBeginDate: 0,
  searchSignDays: 0,
  searchSignRecvDays: 0,
  searchSignPhaseAward: 0,
}));

export const tellSignIn = (actor: Actor): void => actor.send(parseSignInfo, signRecord.of(actor.player));
