/*
 * Spies on the prototype of MapRoleBase stand in for casting, the busy check and release, and
 * share one map of queues. A cast starts at once if its role has no queue, and otherwise waits in
 * it. Each show runs from the pre attributes through timed hits to a closing step, which starts
 * the next waiting skill or removes the queue.
 */
import { vi } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { setTimeOut } from '#platform/time/Ticker';
import { tmpActParam } from '../../report/FTRoleDataActParam';
import type { FTSkillInfo } from '../../report/FTSkillInfo';
import { MapRoleBase } from '../../role/MapRoleBase';

/** Between two hits. */
const HIT_MS = 60;

/**
 * Counts across all calls of playHits, so no two shows share a cast ID.
 */
let shows = 0;

/**
 * Lets every role show its skills as a few hits, each with its share of what the skill changes, in place of the shows that the
 * tables would name. One after another, and everybody counts as busy meanwhile.
 */
export function playHits(...rates: number[]): void {
  const queues = new Map<MapRoleBase, FTSkillInfo[]>();
  // Taken before the spy is installed; read later, it would be the spy itself and call itself
  // without end.
  const isBusy = MapRoleBase.prototype.IsInBusy;
  vi.spyOn(MapRoleBase.prototype, 'IsInBusy').mockImplementation(function (this: MapRoleBase) {
    return queues.has(this) || isBusy.call(this);
  });
  vi.spyOn(MapRoleBase.prototype, 'CastSkill').mockImplementation(function (this: MapRoleBase, skill: FTSkillInfo) {
    const waiting = queues.get(this);
    if (waiting) waiting.push(skill);
    else {
      // An empty queue still marks the role as busy; the skill being shown is not in it.
      queues.set(this, []);
      show(this, skill);
    }
    return true;
  });

  // Who leaves the field takes his shows along.
  const { Release } = MapRoleBase.prototype;
  vi.spyOn(MapRoleBase.prototype, 'Release').mockImplementation(function (this: MapRoleBase) {
    queues.delete(this);
    Release.call(this);
  });

  function show(role: MapRoleBase, skill: FTSkillInfo): void {
    const id = ++shows;
    const queue = queues.get(role);
    const param = () => tmpActParam.get().SetCastID(id).SetRate(100).SetHitType(0);
    skill.mCaster?.ActPreAttr(param().SetTarget(role));
    for (const other of [...skill.mTargets, ...skill.mUTargets]) other.ActPreAttr(param());
    const hit = (n: number) => {
      // Compares the array itself: after a release the entry is gone, or a new cast has made
      // another one, and the old timer must not go on.
      if (queues.get(role) !== queue) return;
      if (n < rates.length) {
        for (const target of skill.mTargets)
          target.ActPostAttr(
            param()
              .SetAtker(role)
              .SetRate(rates[n])
              .SetHitS(n + 1),
          );
        // With rates 30 and 70 the hits come after 60 and 120 ms, and the end after 180.
        setTimeOut(() => hit(n + 1), role, HIT_MS);
      } else end(role, skill, id);
    };
    setTimeOut(() => hit(0), role, HIT_MS);
  }

  function end(role: MapRoleBase, skill: FTSkillInfo, id: number): void {
    const param = () => tmpActParam.get().SetCastID(id).SetRate(100);
    skill.mCaster?.ActPostAttr(param().SetTarget(role).SetHitType(3));
    for (const other of skill.mUTargets) other.ActPostAttr(param().SetAtker(role).SetHitType(0).SetHitS(1));
    // What the hits have not shown.
    for (const target of skill.mTargets) {
      const shown = target.GetMapRole()?.GetHPParam().GetComHpParam(id)?.SkillRate ?? 100;
      // If the hits showed 60, the remaining 40 is passed on; above 100 it is 0.
      if (shown !== 100) target.GetPostAttr().AdjustActHPAttr(target.GetMapRole(), id, Math.max(0, 100 - shown));
    }
    skill.OnShowEnd();
    for (const target of skill.mTargets) target.GetMapRole()?.GetHPParam().DelIdCast(id);
    CacheMgr.Ins.Delete(skill);
    // The queue stays in the map between two shows, so the role is busy without a gap.
    const next = queues.get(role)?.shift();
    if (next) show(role, next);
    else queues.delete(role);
  }
}
