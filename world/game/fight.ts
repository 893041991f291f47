import { FormType } from '#wire/FormType';
import { type BattleOrder, endOfReport, fightBattle, type Occasion } from '#world/battle/battleReport';
import type { LineUp } from '#world/battle/rules';
import { lineUpOf } from './lineUps';
import type { Session } from './Session';

/**
 * The player's main formation fights the enemies, one after the other, and he gets the report. Its award waits until he asks for it.
 * `mapId` is the map of the main line that a victory opens the way through.
 */
export function fight(session: Session, occasion: Occasion, enemies: readonly LineUp[], mapId = 0): { order: BattleOrder; won: boolean } {
  const { player, server } = session;
  const left = lineUpOf(server.tables, player, FormType.main);
  const id = ++player.lastObject;
  const order = { occasion, fights: enemies.map((right) => ({ left, right })), seed: id, idBattle: id, idAward: id };
  const { won, frames } = fightBattle(order);
  player.awards[id] = { mapId, won };
  for (const frame of frames) session.sendFrame(frame);
  return { order, won };
}

/** A request for a battle is always answered: until then the client asks for no other. */
export function refuseFight(session: Session): void {
  session.sendFrame(endOfReport(0, false));
}
