import { singleton } from '#core/host/singleton';
import type { FTRunInfo } from '../report/FTRunInfo';
import type { FTSkillInfo } from '../report/FTSkillInfo';
import { BattleFunc } from '../role/BattleFunc';
import { CmdSlot, ZXCmdMgr } from '../role/cmd/ZXCmdMgr';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleMgr } from '../role/RoleMgr';
import { RoleStatus } from '../role/roleConst';
import { applyAtOnce } from './applyAtOnce';

/** How many pixels beside a role a runner stops, by the camp of that role. */
const BESIDE: Readonly<Record<number, number>> = { 1: 70, 2: -60 };

/**
 * Casts the skills of a report. If fighters have to run first, such as those who protect somebody, the skill waits for them. Then it is
 * shown, or takes effect at once.
 */
export class SkillRunMgr {
  static get Ins(): SkillRunMgr {
    return singleton(this);
  }

  /** The cast that waits for its runners. */
  private mSkillInfo?: FTSkillInfo;
  private mRole?: MapRoleBase;
  private mCount = 0;

  Reset(): void {
    this.mSkillInfo = this.mRole = undefined;
    this.mCount = 0;
  }

  /** Returns whether the next cast has to wait. */
  CheckCastSkill(skill: FTSkillInfo, role?: MapRoleBase, immediate = false): boolean {
    this.Reset();
    if (!skill.IsImm()) this.mCount = countMoving(skill.mRunData.filter((run) => this.CheckRunPos(run)));
    if (!this.mCount) return this.CastSkill(skill, role, immediate);
    this.mSkillInfo = skill;
    this.mRole = role;
    return true;
  }

  /** Returns whether the runner has started. */
  CheckRunPos(run: FTRunInfo): boolean {
    const runner = RoleMgr.Ins.GetRole(run.sCamp, run.sPos);
    const target = RoleMgr.Ins.GetRole(run.tCamp, run.tPos);
    if (!runner || !target || runner === target) return false;
    if (run.bProtect) {
      const protect = ZXCmdMgr.CreateCmd(1);
      return protect.InitParam(run.tCamp, run.tPos, this) && runner.CmdMgr.AddCmd(CmdSlot.protect, protect);
    }
    const away = BESIDE[run.tCamp] ?? 0;
    const [x, y] = [target.worldX + away * BattleFunc.DIR_DIS_XR, target.worldY + away * BattleFunc.DIR_DIS_YR];
    const command = ZXCmdMgr.CreateCmd(0);
    return command.InitParam(x, y, this, false, false, 0, target.ROLE_DIR) && runner.CmdMgr.AddCmd(CmdSlot.run, command);
  }

  onRunToEnd(_arrived: boolean): void {
    this.arrive();
  }

  onProtectEnd(): void {
    this.arrive();
  }

  private arrive(): void {
    const { mSkillInfo: skill, mRole: role } = this;
    if (--this.mCount > 0 || !skill) return;
    this.Reset();
    this.CastSkill(skill, role);
  }

  /** Shows the skill. If nobody can show it, everything that it changes takes effect at once. */
  CastSkill(skill: FTSkillInfo, role?: MapRoleBase, immediate = false): boolean {
    const mustWait = skill.HasSpShow(immediate);
    const isShown = skill.mSkillID > 0 && role && canAct(role) && !skill.IsImm() && role.CastSkill(skill);
    if (!isShown) applyAtOnce(skill, role, immediate);
    return !immediate && mustWait;
  }
}

const slotOf = ({ bProtect }: FTRunInfo): CmdSlot => (bProtect ? CmdSlot.protect : CmdSlot.run);

/** Runs that were interrupted have ended already, and do not count. */
function countMoving(runs: readonly FTRunInfo[]): number {
  const moving = runs.filter((run) => RoleMgr.Ins.GetRole(run.sCamp, run.sPos)?.CmdMgr.HasCmd(slotOf(run)));
  return new Set(moving.map((run) => `${run.sCamp},${run.sPos},${slotOf(run)}`)).size;
}

function canAct(role: MapRoleBase): boolean {
  if (role.CheckStatus(RoleStatus.dying)) return role.AttrMgr.GetAttr(RoleAttr.reborn) > 0;
  return role.IsInBattle() || role.CheckStatus(RoleStatus.reborn);
}
