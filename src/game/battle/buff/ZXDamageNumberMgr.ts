import { CacheMgr } from '#core/base/CacheMgr';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { IsAtkMiss, IsNoCombo } from '#game/battle/report/attacks';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { s_buff_word } from '#game/data/tables/s_buff_word';
import { s_skill } from '#game/data/tables/s_skill';
import type { MapRoleBase } from '../role/MapRoleBase';
import { DamageNumberComp } from './DamageNumberComp';
import { isUnseen, NumType } from './damageNumber';
import { NumParam } from './NumParam';
import { ZXDamageTotalMgr } from './ZXDamageTotalMgr';

/** The cast number of damage that belongs to no cast. */
const NO_CAST = -1;

/** How shared damage looks, by the kind of the skill that the attacker casts. */
const SHARED: Readonly<Record<number, number>> = { 1: NumType.hit, 2: NumType.skill, 7: NumType.skill };

/** The numbers over one role: a newer one pushes the older ones on. */
export class ZXDamageNumberMgr {
  /** The numbers on the screen, the oldest first. */
  private mDmgNumObj: DamageNumberComp[] = [];

  constructor(readonly role: MapRoleBase) {}

  /**
   * Shows a change, or how a hit has missed. `index` distinguishes the changes of one cast. `given` is copied, so the caller can use it
   * again.
   */
  AddComp(given: NumParam, index: number): void {
    if (gRemoteGameCfg.quenta_sh || isUnseen(given)) return;
    const idCast = given.MainCastId;
    // If several roles cast together and miss, only one miss is shown.
    if (IsAtkMiss(given.AtkType) && given.CastId !== idCast) return;
    const param = Object.assign(CacheMgr.Ins.New(NumParam), given);
    chooseType(param);
    if (this.isCrowded(param, idCast, index)) {
      CacheMgr.Ins.Delete(param);
      return;
    }
    for (const older of this.mDmgNumObj) older.UpdateCombPos();
    ZXDamageTotalMgr.Ins.AddComp(idCast, param);
    const number = CacheMgr.Ins.New(DamageNumberComp);
    this.mDmgNumObj.push(number);
    number.visible = true;
    number.Create(this.role, param, idCast, index);
  }

  /** Numbers that come again and again during a cast, such as those of thorns, are shown one at a time. */
  private isCrowded({ FromEvt, Type }: NumParam, idCast: number, index: number): boolean {
    if (idCast === NO_CAST || !(IsNoCombo(FromEvt) || Type === NumType.thorns)) return false;
    return this.mDmgNumObj.some((number) => number.idCast === idCast && number.index === index);
  }

  /** Removes a number that has disappeared. It is not always the oldest one, because thorns have their own animation. */
  DelComp(number: DamageNumberComp): void {
    this.mDmgNumObj = this.mDmgNumObj.filter((other) => other !== number);
  }

  /** Called when the role has gone. */
  OnRelease(): void {
    const numbers = this.mDmgNumObj;
    this.mDmgNumObj = [];
    for (const number of numbers) number.OnRelease(false);
  }
}

/** Numbers of thorns and shared damage look different from the hit that has caused them. */
function chooseType(param: NumParam): void {
  const { TriggerId: trigger, Atker: attacker } = param;
  if (s_buff_word.Ins.CheckThorns(Math.floor(trigger / 1000))) param.SetType(NumType.thorns).SetARate(100);
  if (!attacker || !buff_special_type.Ins.IsShare(trigger)) return;
  const skill = s_skill.Ins.Query(attacker.SkillMgr.GetCastSkillID());
  param.SetType(SHARED[skill?.sk_type ?? 0] ?? param.Type);
}
