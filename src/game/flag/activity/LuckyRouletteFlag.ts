import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_turntable_cost } from '#game/data/tables/s_turntable_cost';
import { s_turntable_point } from '#game/data/tables/s_turntable_point';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AttrObser } from '#game/msg/AttrObser';
import { LuckyRouletteMgr } from '#game/ui/activity/roulette/LuckyRouletteMgr';
import { type TURNTABLE_TYPE, TURNTABLE_TYPES, TURNTABLES } from '#game/ui/activity/roulette/turntables';
import { Evt } from '#wire/Evt';
import { amountHeld } from '../../model/ZXComAttrMgr';

/**
 * The dots of the lucky roulette. Bits 0 and 1: a point reward of that turntable can be claimed. Bits 2 and 3: its multi draw can be paid.
 */
export class LuckyRouletteFlag extends ZXFlagBase {
  static get Ins(): LuckyRouletteFlag {
    return singleton(this);
  }

  private mFlag: readonly boolean[] = [];

  override Init(): boolean {
    for (const { points, token } of Object.values(TURNTABLES))
      for (const amount of [points, token]) AttrObser.addEventListener(amount, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const before = this.GetFlagAll();
    this.mFlag = [...TURNTABLE_TYPES.map(hasPointReward), ...TURNTABLE_TYPES.map(canDrawMany)];
    if (before !== this.GetFlagAll()) Observer.dispatchEvent(Evt.entrancesRebuild);
  }

  GetFlagAll(): boolean {
    return this.mFlag.includes(true);
  }

  GetFlag(bit: number): boolean {
    return !!this.mFlag[bit];
  }

  ReloginClearData(): void {
    this.mFlag = [];
  }
}

const hasPointReward = (type: TURNTABLE_TYPE): boolean =>
  s_turntable_point.Ins.Query(type).some((rung) => LuckyRouletteMgr.Ins.canClaim(type, rung));

export const canDrawMany = (type: TURNTABLE_TYPE): boolean =>
  amountHeld(TURNTABLES[type].token) >= (s_turntable_cost.Ins.Query(type)[1]?.sk_cost_num ?? Number.POSITIVE_INFINITY);
