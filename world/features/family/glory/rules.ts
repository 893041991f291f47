import type { s_league_glory_item } from '#game/data/tables/s_league_glory';
import { GLORY_UPGRADES, GloryTask } from '#game/ui/family/glory/gloryGoals';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { goalCounts, reachGoal } from '#world/game/goals';
import { heroShares, refreshHeroes, valuesOfEffects } from '#world/game/power';
import { isResident } from '#world/game/residents';
import { membership, ownMembership } from '../league/league';
import { tellMember } from '../league/telling';

/**
 * Glory: levels that depend on a member's points and strengthen all his heroes. A resident's level is only shown, because his strength is
 * fixed.
 */
export const rules = (): Feature => ({
  order: 1,
  resident(actor) {
    const own = membership.of(actor.player);
    own.glory = levelsOf(actor).findLast(({ sk_point }) => sk_point <= own.points.total)?.sk_id ?? 1;
  },
  adds: [
    heroShares.add((actor) => (isResident(actor.player) ? undefined : { values: valuesOfEffects(levelOf(actor, 0)) })),
    goalCounts(GloryTask.mapBattles, 'battleFought', MapType.leagueBattle),
    goalCounts(GloryTask.bossFights, 'battleFought', MapType.leagueBoss),
  ],
  answers: [answerOk(wire.CreateLeagueGloryUpgradeReq, wire.OnLeagueGloryUpgradeRet, upgrade)],
});

const levelsOf = ({ server }: Actor) => server.tables.rows<s_league_glory_item>('s_league_glory');
const levelOf = (actor: Actor, above: number) => levelsOf(actor).find(({ sk_id }) => sk_id === membership.of(actor.player).glory + above);

function upgrade(actor: Actor): void {
  const own = ownMembership(actor);
  const next = levelOf(actor, 1);
  refuseUnless(next && own.points.total >= next.sk_point, 'his points allow no higher glory');
  own.glory = next.sk_id;
  reachGoal(actor, GLORY_UPGRADES, own.glory);
  refreshHeroes(actor);
  tellMember(actor);
}
