import { Act } from '#wire/Act';
import type { ActInfo } from './ActInfo';
import { ActInfoMgr } from './ActInfoMgr';

const MINE_ORE = 657;

/** Activities that return regularly and change the costs or gains of other functions. */
export class ActData_Loop {
  /** A factor for the price of composing runes. */
  static GetCompRuneCostRate(): number {
    return running(Act.runeWeek) ? 0.5 : 1;
  }

  /** Factors for the gains of a voyage, and for the price of finishing one early. */
  static GetVoyageCostRate(): { getRate: number; completeRate: number } {
    const info = running(Act.voyageWeek);
    return info ? { getRate: 1 + info.u32Param1 / 10_000, completeRate: info.u32Param2 / 10_000 } : { getRate: 1, completeRate: 1 };
  }

  /** Ore added each minute, for mines of kind 1 to 4. */
  static GetMineGetExtraOre(kind: number): number {
    return running(MINE_ORE)?.Get4ParamByIdx(kind - 1) ?? 0;
  }
}

function running(actId: number): ActInfo | undefined {
  return ActInfoMgr.Ins.IsOpen(actId) ? ActInfoMgr.Ins.QueryActInfo(actId) : undefined;
}
