import { GetDistance, type Point } from '#core/base/geometry';
import { singleton } from '#core/host/singleton';
import { mapRoleOf, type SkillTarget } from './SkillEvtColRowHelper';

/** Positions from here on belong to eudemons, not to heroes. */
const FIRST_OTHER_POS = 10;

export interface AtkPosInfo {
  readonly pt: Point;
  /** The camp of the targets. */
  eCamp: number;
}

/** Finds the point to which an attacker has to go. Both methods return the same object, which the next call overwrites. */
export class BattleHelper {
  static get Ins(): BattleHelper {
    return singleton(this);
  }

  private readonly AtkPosInfo: AtkPosInfo = { pt: { x: 0, y: 0 }, eCamp: 0 };

  /** The middle of the targets. Their movements are stopped. */
  GetAtkPos(targets: readonly (SkillTarget | undefined)[], _flag?: boolean, _show?: unknown): AtkPosInfo {
    const { AtkPosInfo: found } = this;
    found.eCamp = 0;
    const sum = { x: 0, y: 0, count: 0 };
    for (const target of [...targets].reverse()) {
      const role = mapRoleOf(target);
      if (!role || !target) continue;
      if (role.IsInBattle() && !role.IsOnProtecting()) role.StopCmd(true);
      found.eCamp = target.Camp;
      if (target.CampPos >= FIRST_OTHER_POS) continue;
      sum.x += role.worldX;
      sum.y += role.worldY;
      sum.count++;
    }
    found.pt.x = sum.x / (sum.count || 1);
    found.pt.y = sum.y / (sum.count || 1);
    return found;
  }

  /** The point at `distance` from the second point, towards the first; undefined if the first one is near enough. */
  GetRunForPos(x1: number, y1: number, x2: number, y2: number, distance: number): Point | undefined {
    const way = GetDistance(x1, y1, x2, y2);
    if (way <= distance) return undefined;
    const { pt } = this.AtkPosInfo;
    pt.x = x2 + ((x1 - x2) * distance) / way;
    pt.y = y2 + ((y1 - y2) * distance) / way;
    return pt;
  }
}
