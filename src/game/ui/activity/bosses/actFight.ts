import { errorTip_strGet } from '#core/base/tips';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import type { FightMode } from '#game/ui/formation/lineUp/modes';

const NOT_RUNNING = 22000325;

/**
 * A mode whose map can be fought only while `isOpen`. That may end while the player chooses his heroes: he then reads so, and nothing is
 * requested.
 *
 * ```ts
 * registerFightMode(MapType.openServerBoss, fightWhile(() => isStillRunning(Act.openBoss), stageId));
 * ```
 */
export const fightWhile = (
  isOpen: () => boolean,
  map: (mapType: number) => number | undefined,
): Required<Pick<FightMode, 'map' | 'battle'>> => ({
  map,
  battle(mapId) {
    if (mapId && isOpen()) return Object.assign(new BtlNormalReqParam(), { mapId });
    errorTip_strGet(NOT_RUNNING);
    return undefined;
  },
});
