import { CacheMgr } from '#core/base/CacheMgr';
import { BuffParam } from '#game/battle/buff/BuffParam';
import { AtkResult } from '#game/battle/report/attacks';
import { BattleCard } from '#game/battle/report/BattleCard';
import { FTRunInfo } from '#game/battle/report/FTRunInfo';
import { FTSkillInfo } from '#game/battle/report/FTSkillInfo';
import { FTTurnInfo } from '#game/battle/report/FTTurnInfo';
import { BattleEudemon } from '#game/battle/report/sides';
import type { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { IsEudemonPos } from '#game/battle/role/roleConst';
import { SkillRunMgr } from '#game/battle/skill/SkillRunMgr';

export interface Side {
  /** Card types by position, 1 to 9. */
  readonly fighters: Readonly<Record<number, number>>;
  readonly eudemon?: number;
}

export interface Cast {
  readonly skillType: number;
  readonly camp: number;
  readonly pos: number;
  /** Positions of the targets; those of the own camp for skills that help. */
  readonly targets: readonly { readonly camp: number; readonly pos: number; readonly change?: number; readonly result?: AtkResult }[];
  /** A buff that every target gets. */
  readonly buff?: number;
  /** Fighters who run to protect another one: their position and his, both in the other camp. */
  readonly guards?: readonly (readonly [pos: number, whom: number])[];
  /** Whether the battle is played without being shown. */
  readonly skipped?: boolean;
}

export const HP = 1000;

/** Two line-ups on the battlefield that cast whatever they are told, without a report. For tests, and for authors of skills. */
export class Arena {
  constructor(left: Side, right: Side) {
    const sides = [left, right];
    const cards = ({ fighters }: Side) =>
      Object.entries(fighters).map(([pos, type]) =>
        Object.assign(new BattleCard(), { mCardType: type, pos: Number(pos), mHp: HP, mMaxHP: HP, mMaxMP: 100, lev: 1 }),
      );
    const eudemon = ({ eudemon: type }: Side): Record<number, BattleEudemon> =>
      type ? { 1: Object.assign(new BattleEudemon(), { nEudemonType: type, nIdx: 1, skillPoint: 3 }) } : {};
    RoleMgr.Ins.InitBattle(
      {
        Data: {
          GetData: () => 0,
          Info: {
            GetCamp: (camp) => Object.fromEntries(cards(sides[camp - 1]).map((card) => [card.pos, card])),
            GetECamp: (camp) => eudemon(sides[camp - 1]),
            GetEudemonExtInfo: () => undefined,
          },
        },
        // This is the phase of the fight, in which everybody stands in his place.
        GetEPha: () => 2,
        GetPhaFight: () => ({ GetEPha: () => 3 }),
      },
      true,
    );
  }

  get roles(): MapRoleBase[] {
    return [1, 2].flatMap((camp) => Object.values(RoleMgr.Ins.GetRoleCamp(camp) ?? {})).filter((role) => role !== undefined);
  }

  get fighters(): MapRoleBase[] {
    return this.roles.filter((role) => !IsEudemonPos(role.CampPos));
  }

  /** Whether anybody is still showing something. */
  get isBusy(): boolean {
    return RoleMgr.Ins.IsAnyRoleInBusy(false);
  }

  /** Makes a role cast a skill. Returns the HP that everybody must have at the end, and the buffs that they must have got. */
  cast({ skillType, camp, pos, targets, buff, guards = [], skipped = false }: Cast): { hp: Map<MapRoleBase, number>; buffs: BuffParam[] } {
    const role = RoleMgr.Ins.GetRole(camp, pos, false);
    const skill = CacheMgr.Ins.New(FTSkillInfo);
    skill.mSkillID = skillType * 1000 + 1;
    skill.SetCaster(camp, pos);
    const buffs: BuffParam[] = [];
    const hp = new Map(this.roles.map((one) => [one, one.AttrMgr.GetAttr(RoleAttr.hp)]));
    for (const { camp: side, pos: place, change = 0, result = AtkResult.hit } of targets) {
      skill.AddTarget(side, place, result);
      const target = RoleMgr.Ins.GetRole(side, place, false);
      if (!target) continue;
      if (buff)
        skill.AddBuff(
          side,
          place,
          new BuffParam()
            .SetID(buff * 1000 + 1)
            .SetResult(1)
            .SetRound(2),
        );
      if (!change) continue;
      const after = Math.max(0, Math.min(target.AttrMgr.GetAttr(RoleAttr.maxHp), (hp.get(target) ?? 0) + change));
      skill.AddAttr(side, place, RoleAttr.hp, after, change, 5, skill.mSkillID);
      hp.set(target, after);
    }
    const other = camp === 1 ? 2 : 1;
    for (const [sPos, tPos] of guards)
      skill.mRunData.push(Object.assign(CacheMgr.Ins.New(FTRunInfo), { sCamp: other, sPos, tCamp: other, tPos, bProtect: true }));
    skill.OnEnding();
    if (skipped) skill.SetTurnInfo(Object.assign(CacheMgr.Ins.New(FTTurnInfo), { mImmTurn: true }));
    SkillRunMgr.Ins.CheckCastSkill(skill, role, skipped);
    return { hp, buffs };
  }
}
