import { singleton } from '#core/host/singleton';
import { IsAtkMiss } from '#game/battle/report/attacks';
import { getWnd } from '#game/ui/getWnd';
import { NumType } from './damageNumber';
import type { NumParam } from './NumParam';

/** The two sums that lie over a battle. */
enum Total {
  damage = 0,
  healing = 1,
}

/** Hits of this kind also count when they heal. */
const OTHER_HIT = 3;

/** Passes the numbers of each cast on to the window over the battle, which adds them up. */
export class ZXDamageTotalMgr {
  static get Ins(): ZXDamageTotalMgr {
    return singleton(this);
  }

  AddComp(idCast: number, { AtkType, Type, ChgNum, ARate }: NumParam): void {
    if (IsAtkMiss(AtkType) || !ChgNum) return;
    const isHeal = ChgNum < 0;
    if (Type !== NumType.skill && !(isHeal && Type === OTHER_HIT)) return;
    getWnd('WndBattleLineUp').UpdateDmgNum(isHeal ? Total.healing : Total.damage, idCast, Math.ceil((Math.abs(ChgNum) * ARate) / 100));
  }
}
