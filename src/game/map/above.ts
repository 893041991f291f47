import type { ZXBuffMgr } from '#game/battle/buff/ZXBuffMgr';
import type { ZXDamageNumberMgr } from '#game/battle/buff/ZXDamageNumberMgr';
import type { ZXRoleUIFoot } from '#game/battle/buff/ZXRoleUIFoot';
import type { ZXRoleUIHead } from '#game/battle/buff/ZXRoleUIHead';
import type { FTSkillInfo } from '#game/battle/report/FTSkillInfo';
import type { RoleMgr } from '#game/battle/role/RoleMgr';
import type { skillEvents } from '#game/battle/skill/evt/skillEvents';
import type { SkillCastParam } from '#game/battle/skill/SkillCastParam';
import type { ZXConvertSkillMgr } from '#game/battle/skill/ZXConvertSkillMgr';
import type { ZXRoleBuffSkillMgr } from '#game/battle/skill/ZXRoleBuffSkillMgr';
import type { ZXRoleSkillMgr } from '#game/battle/skill/ZXRoleSkillMgr';
import type { ZXSkillManager } from '#game/battle/skill/ZXSkillManager';
import type { UserDataMgr } from '#game/model/UserDataMgr';
import type { UIFlyGetItemMgr } from '#game/ui/hub/gains/UIFlyGetItemMgr';
import type { LowFrameMgr } from '#game/ui/hub/LowFrameMgr';

/** Classes that map objects and roles use, and that in turn know map objects and roles. */
export interface Above {
  readonly FTSkillInfo: typeof FTSkillInfo;
  readonly LowFrameMgr: typeof LowFrameMgr;
  readonly RoleMgr: typeof RoleMgr;
  readonly SkillCastParam: typeof SkillCastParam;
  readonly UIFlyGetItemMgr: typeof UIFlyGetItemMgr;
  readonly UserDataMgr: typeof UserDataMgr;
  readonly ZXBuffMgr: typeof ZXBuffMgr;
  readonly ZXConvertSkillMgr: typeof ZXConvertSkillMgr;
  readonly ZXDamageNumberMgr: typeof ZXDamageNumberMgr;
  readonly ZXRoleBuffSkillMgr: typeof ZXRoleBuffSkillMgr;
  readonly ZXRoleSkillMgr: typeof ZXRoleSkillMgr;
  readonly ZXRoleUIFoot: typeof ZXRoleUIFoot;
  readonly ZXRoleUIHead: typeof ZXRoleUIHead;
  readonly ZXSkillManager: typeof ZXSkillManager;
  /** The steps of shows. */
  readonly skillEvents: ReturnType<typeof skillEvents>;
}

let provider: (() => Above) | undefined;
let classes: Above | undefined;

/**
 * Gives base classes access to the classes above them. A base class must be loaded before the classes that extend it, so its module may not
 * import anything that leads back to it. It asks here instead.
 *
 * ```ts
 * if (above().LowFrameMgr.Ins.IsLow) return;
 * ```
 */
export function above(): Above {
  if (!provider) throw new Error("import '#game/map/link' first");
  return (classes ??= provider());
}

/** Called by `link.ts`. The classes are requested at first use, when all of them are loaded. */
export function setAbove(all: () => Above): void {
  provider = all;
}
