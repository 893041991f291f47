import type { Long } from '#wire/Long';
import { type ActItem, GetType, isLineZero } from './ActItem';
import { GetLongFlag } from './bits';

/** The state of a reward line. If it is neither claimable nor claimed, its progress is not reached yet. */
export interface ActItemPrg {
  readonly id: number;
  readonly curPrg: number;
  readonly hasGet: boolean;
  readonly canGet: boolean;
}

/** The bits of claimed lines are in the order of the lines, whatever the lines' numbers are. */
export function lineStates(lines: readonly ActItem[], curPrg: number, claimed: Long): Map<number, ActItemPrg> {
  let bit = 0;
  return new Map(
    lines.map(({ id, maxPrg, eGetType }) => {
      const reached = curPrg >= maxPrg;
      const byRequest = eGetType === GetType.byRequest;
      const hasGet = byRequest ? GetLongFlag(claimed, bit) : reached;
      if (!isLineZero(id)) bit++;
      return [id, { id, curPrg, hasGet, canGet: byRequest && reached && !hasGet }];
    }),
  );
}
