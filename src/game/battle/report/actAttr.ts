import { tmpGameEft } from '#game/map/GameEftParam';
import { MapPowerBallMgr } from '#game/map/MapPowerBallMgr';
import { NumParam } from '../buff/NumParam';
import { type MapRoleBase, RoleEftCate } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { INVALID_COMB_INDEX } from '../role/RoleHpParam';
import type { AttrParam } from './AttrParam';
import { IsAtkMiss, IsNoCombo } from './attacks';
import { BattleDmgRecordMgr } from './BattleDmgRecordMgr';
import type { FTRoleDataActParam } from './FTRoleDataActParam';
import { ReportEvt } from './ReportEvt';

/** Phantom points that a role begins with; its effects show how many are gone. */
const PHANTOM_POINTS = 3;

/** Applies one change to a role; `index` is its place among the changes of the moment. */
export function actAttr(role: MapRoleBase, attr: AttrParam, index: number, act: FTRoleDataActParam): void {
  const { Type: type, Val: val } = attr;
  switch (type) {
    case RoleAttr.hp:
      actHp(role, attr, index, act);
      break;
    case RoleAttr.mp:
      role.SetMP(val);
      role.OnBeSetMp(attr.Chg, attr.FromEvt);
      break;
    case RoleAttr.reborn:
      if (act.CombIndex === INVALID_COMB_INDEX && !attr.ExData) role.AttrMgr.SetAttr(type, val);
      break;
    case RoleAttr.skillPoint:
      role.SetSkillPoint(val, act.IsImm);
      break;
    case RoleAttr.maxSkillPoint:
      role.SetMaxSkillPoint(val);
      break;
    case RoleAttr.power:
      role.SetPower(val, act.IsImm);
      break;
    case RoleAttr.powerBall:
      if (!attr.ExData) MapPowerBallMgr.Ins.AddBall(role, attr.TriggerID);
      attr.SetEx(1);
      break;
    case RoleAttr.guard:
      actPhantom(role, attr, act);
      break;
    case RoleAttr.ragePoint:
      role.SetRagePoint(val);
      break;
    default:
      role.AttrMgr.SetAttr(type, val);
  }
}

function actHp(role: MapRoleBase, attr: AttrParam, index: number, act: FTRoleDataActParam): void {
  const { Val: val, FromEvt: event } = attr;
  if (!IsAtkMiss(act.AtkType)) role.OnBeHit(numberOf(attr, act), index, act.IsImm);
  const comesBackNow = () => act.IsImm && role.IsDead() && role.AttrMgr.GetAttr(RoleAttr.reborn) > 0;
  if (comesBackNow()) {
    role.AttrMgr.SetAttr(RoleAttr.reborn, val);
    role.ImmReborn();
  }
  countDamage(role, attr, act);
  if (!IsNoCombo(event)) moveHp(role, attr, index, act);
  else if (!attr.Rewrite && !(event === ReportEvt.calleeDown && attr.ExData)) {
    role.SetHP(val);
    if (event === ReportEvt.calleeDown) attr.SetEx(1);
  }
  // The revival was reported with an earlier cast, because a role can fall by its own counterattack.
  if (comesBackNow()) role.ImmReborn();
}

/** Changes the HP together with the hits that are shown. */
export function moveHp(role: MapRoleBase, attr: AttrParam, index: number, act: FTRoleDataActParam): void {
  const hp = role.GetHPParam();
  if (attr.Rewrite) hp.SetRate(act.IDCast);
  else hp.AddRate(act.IDCast, act.Rate, attr.Chg * act.CombRate, index, attr.Val, act.CombIndex, act.CombCampPoses, act.CombCastIds);
}

/** A number over the role; without a change it says how the blow has missed. */
export function numberOf(attr: AttrParam | undefined, act: FTRoleDataActParam): NumParam {
  return new NumParam()
    .SetCastId(act.IDCast)
    .SetChgNum(attr ? -attr.Chg * act.CombRate : 0)
    .SetAtkType(act.AtkType)
    .SetType(act.HitType)
    .SetFromEvt(attr?.FromEvt ?? 0)
    .SetARate(act.Rate)
    .SetTriggerId(attr?.TriggerID ?? 0)
    .SetCombCastIds(act.CombCastIds)
    .SetAtker(attr && act.Atker);
}

export function countDamage(role: MapRoleBase, attr: AttrParam, act: FTRoleDataActParam): void {
  BattleDmgRecordMgr.Ins.AddNewDmg({ nDmg: (-attr.Chg * act.CombRate * act.Rate) / 100, camp: role.Camp });
}

/** The phantom points of a role that stands without HP. It falls with the last one. */
function actPhantom(role: MapRoleBase, attr: AttrParam, act: FTRoleDataActParam): void {
  const { Val: points, ExData: shown } = attr;
  role.AttrMgr.SetAttr(RoleAttr.guard, points);
  const gone = PHANTOM_POINTS - points;
  if (gone >= 0 && !act.IsImm && !shown) {
    for (const [category, tag, layer] of [
      [RoleEftCate.front, 'hy_q', 2],
      [RoleEftCate.back, 'hy_h', 3],
    ] as const) {
      role.DelEffectByTag(tag);
      const effect = tmpGameEft.get().SetTag(tag).SetAction(`ani${gone}`).SetTimes(1).SetCanRepeat(false).SetEftLayer(layer);
      role.AddRoleEff(category, effect, category === RoleEftCate.front ? 1 : 2);
    }
  }
  attr.SetEx(shown + act.CombRate * act.Rate);
  if (attr.ExData >= 100 && !points) role.SetHP(0);
}
