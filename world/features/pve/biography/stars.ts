import { FIRST_BIOGRAPHY_MAP, MAPS_A_CHAPTER, MOST_STARS } from '#game/ui/pve/biography/biography';
import { BIOGRAPHY_STARS } from '#game/ui/pve/clearance/steps';
import { type BattleOrder, fightBattle } from '#world/battle/battleReport';
import type { Actor } from '#world/game/Actor';
import { reachGoal } from '#world/game/goals';
import { progressOn, tellMaps } from '../progress/progress';

/** A victory brings three stars, one less for each hero who has fallen, but at least one. */
export function starsOf(victory: BattleOrder): number {
  const fallen = Object.values(fightBattle(victory).fights[0].health.left).filter((hp) => hp <= 0).length;
  return Math.max(1, MOST_STARS - fallen);
}

/** Stores the stars of a map if they are its best ones. The boxes of the hero's chapter count them. */
export function earnStars(actor: Actor, mapId: number, stars: number): void {
  const own = progressOn(actor, mapId);
  own.stars = Math.max(own.stars, stars);
  tellMaps(actor, mapId);
  const chapter = Math.floor((mapId - FIRST_BIOGRAPHY_MAP) / MAPS_A_CHAPTER);
  const first = FIRST_BIOGRAPHY_MAP + MAPS_A_CHAPTER * chapter;
  const all = Array.from({ length: MAPS_A_CHAPTER }, (_, n) => progressOn(actor, first + n).stars);
  reachGoal(
    actor,
    BIOGRAPHY_STARS + chapter,
    all.reduce((sum, one) => sum + one),
  );
}
