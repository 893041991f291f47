import { BuffParam } from '../buff/BuffParam';
import { endOfFight, isKeptUp, type PlaceAtEnd } from '../report/endOfFight';
import { CAMPS, campOf, slotOf, wirePos } from '../report/places';
import type { BattleReportCalleeOut } from '../report/records';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleMgr } from '../role/RoleMgr';
import { RoleStatus } from '../role/roleConst';
import { SkillRunMgr } from '../skill/SkillRunMgr';
import type { BtlTypeBase } from './BtlTypeBase';

const LEVELS = 1000;

const everybody = (): MapRoleBase[] =>
  CAMPS.flatMap((camp) => Object.values(RoleMgr.Ins.GetRoleCamp(camp) ?? {})).filter((role) => role !== undefined);

/** The rest of the fight on screen is skipped: all shows stop, and the field looks as if it had been played to its end. */
export function showEndOfFight(battle: BtlTypeBase): void {
  const { Info: info } = battle.Data;
  const result = info.GetCurUnitRes();
  // During the opening the field has been emptied.
  if (!result || !everybody().length) return;
  stopShows();
  const places = endOfFight(info.GetCurUnitReports());
  for (const [pos, end] of places) {
    const stands = result.GetEndHP(campOf(pos), slotOf(pos)) > 0 || isKeptUp(end);
    if (end.call && stands) bringCallee(battle, end.call);
  }
  for (const role of everybody()) {
    const { Camp: camp, CampPos: pos } = role;
    // Eudemons are in no list of results.
    if (!result.IsUnSetEndHP(camp, pos)) settle(role, result.GetEndHP(camp, pos), places.get(wirePos(camp, pos)));
  }
}

/** Must run before any HP are set, because a skill that is stopped may still hit somebody. */
function stopShows(): void {
  SkillRunMgr.Ins.Reset();
  for (const role of everybody().filter((one) => one.IsInBattle() || one.CheckStatus(RoleStatus.reborn))) {
    role.StopCmd();
    role.SkillMgr.Stop();
  }
}

function bringCallee(battle: BtlTypeBase, { nOutPos, CallerCamp, CallerPos, i64MaxHp }: BattleReportCalleeOut): void {
  const [camp, pos] = [campOf(nOutPos), slotOf(nOutPos)];
  if (RoleMgr.Ins.GetRole(camp, pos)?.AttrMgr.GetAttr(RoleAttr.callee)) return;
  const card = battle.Data.Info.AddCallee(CallerCamp, CallerPos, pos, i64MaxHp);
  const role = card && RoleMgr.Ins.CreateRole(camp, card, battle);
  role?.SetPos(role.PosBorn.x, role.PosBorn.y);
}

function settle(role: MapRoleBase, hp: number, end: PlaceAtEnd | undefined): void {
  const stands = hp > 0 || (!!end && isKeptUp(end));
  if (stands || role.CheckStatus(RoleStatus.reborn)) role.ImmReborn();
  if (role.IsDead()) return;
  // A return from death that was announced is a part of what is skipped.
  role.AttrMgr.SetAttr(RoleAttr.reborn, 0);
  for (const [type, value] of end?.numbers ?? []) role.AttrMgr.SetAttr(type, value);
  if (end) settleBuffs(role, end);
  role.SetHP(hp);
}

function settleBuffs({ BuffMgr: worn }: MapRoleBase, { buffs }: PlaceAtEnd): void {
  const had = new Map(worn.Stacks);
  for (const [type, stacks] of buffs) {
    const before = had.get(type) ?? 0;
    for (let n = before; n > stacks.length; n--) worn.DelBuff(type * LEVELS, true);
    for (const { mnBuffId, mBuffRes, nRound } of stacks.slice(before))
      worn.AddBuff(new BuffParam().SetID(mnBuffId).SetResult(mBuffRes).SetRound(nRound), undefined, 0, true);
  }
}
