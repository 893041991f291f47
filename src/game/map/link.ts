import { ZXBuffMgr } from '#game/battle/buff/ZXBuffMgr';
import { ZXDamageNumberMgr } from '#game/battle/buff/ZXDamageNumberMgr';
import { ZXRoleUIFoot } from '#game/battle/buff/ZXRoleUIFoot';
import { ZXRoleUIHead } from '#game/battle/buff/ZXRoleUIHead';
import { FTSkillInfo } from '#game/battle/report/FTSkillInfo';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { skillEvents } from '#game/battle/skill/evt/skillEvents';
import { SkillCastParam } from '#game/battle/skill/SkillCastParam';
import { ZXConvertSkillMgr } from '#game/battle/skill/ZXConvertSkillMgr';
import { ZXRoleBuffSkillMgr } from '#game/battle/skill/ZXRoleBuffSkillMgr';
import { ZXRoleSkillMgr } from '#game/battle/skill/ZXRoleSkillMgr';
import { ZXSkillManager } from '#game/battle/skill/ZXSkillManager';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UIFlyGetItemMgr } from '#game/ui/hub/gains/UIFlyGetItemMgr';
import { LowFrameMgr } from '#game/ui/hub/LowFrameMgr';
import { setAbove } from './above';

/** Modules that create map objects or roles have to import this file, only for its effect. */
setAbove(() => ({
  FTSkillInfo,
  LowFrameMgr,
  RoleMgr,
  SkillCastParam,
  UIFlyGetItemMgr,
  UserDataMgr,
  ZXBuffMgr,
  ZXConvertSkillMgr,
  ZXDamageNumberMgr,
  ZXRoleBuffSkillMgr,
  ZXRoleSkillMgr,
  ZXRoleUIFoot,
  ZXRoleUIHead,
  ZXSkillManager,
  skillEvents: skillEvents(),
}));
