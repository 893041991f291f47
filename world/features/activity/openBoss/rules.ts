import type { s_boss_dmg_lev_item } from '#game/data/tables/s_boss_dmg_lev';
import { Act } from '#wire/Act';
import { GainGroup } from '#wire/GainGroup';
import { MapType, mapIdOf } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { type Good, give, joined, packageOf } from '#world/game/goods';
import { answerAward, answerBattle } from '#world/game/mapModes';
import { rankings } from '#world/game/rankings';
import { RIVALS_BEST_DAMAGE, strikeBoss, unbeatable } from '../bosses/unbeatable';
import { actHooks, running, runOf, tellAct } from '../frame/server';
import { payRanks, rankAmongRivals } from '../rankings/contests';

/**
 * The open-server boss. Players can fight it any number of times, and the highest damage counts. The rewards of each tier are given once.
 */
export const rules = (): Feature => ({
  answers: [
    answerBattle(MapType.openServerBoss, (session, map) => {
      running(session, Act.openBoss);
      strikeBoss(session, map);
    }),
    // The damage is stored only with the award, so that the result window can still compare it with the highest one before.
    answerAward(MapType.openServerBoss, (session, { dealt }) => recordDamage(session, dealt)),
  ],
  adds: [
    unbeatable(MapType.openServerBoss),
    rankings.add(Ranking.openServerBoss, ({ server }) => rankByBest(server)),
    actHooks.add(Act.openBoss, { ends: (server) => payRanks(rankByBest(server, true), Ranking.openServerBoss, { title: 'Night Wyrm' }) }),
  ],
});

/** At the end, fights that the players have not seen out yet count as well. */
const rankByBest = (server: GameServer, isFinal = false) =>
  rankAmongRivals(server, RIVALS_BEST_DAMAGE, (actor) => {
    const unseen = isFinal ? Object.values(actor.player.awards).filter(({ mapId }) => mapId === mapIdOf(MapType.openServerBoss, 1)) : [];
    return Math.max(runOf(actor, Act.openBoss)?.state.progress ?? 0, ...unseen.map(({ dealt }) => dealt));
  });

/** The activity may have ended during the fight. */
function recordDamage(actor: Actor, dealt: number): Good[] {
  const run = runOf(actor, Act.openBoss);
  if (!run) return [];
  const { state } = run;
  const paid = state.own.tier ?? 0;
  const reached = actor.server.tables
    .rows<s_boss_dmg_lev_item>('s_boss_dmg_lev')
    .filter(({ sk_id, sk_val_min }) => sk_id > paid && dealt >= sk_val_min);
  const goods = joined(reached.flatMap(({ sk_gift }) => packageOf(actor.server, sk_gift)));
  state.own.tier = paid + reached.length;
  state.progress = Math.max(state.progress, dealt);
  // The result of this fight tells of the damage only.
  give(actor, goods, GainGroup.itemUse);
  tellAct(actor, Act.openBoss);
  return goods;
}
