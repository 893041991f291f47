import { strFormat, strGet } from '#core/base/strings';
import { s_qq_task } from '#game/data/tables/s_qq_task';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { SECOND_MS } from '#platform/time/durations';

const A_WITHDRAWAL = 420000578;
const A_TASK = 420000588;
const AMOUNT = 420000589;
const CENTS = 100;

/** Amounts of money are stored in cents, but shown in whole units. */
export const inUnits = (cents: number): number => cents / CENTS;

export enum TaskStatus {
  running = 0,
  claimable = 1,
  claimed = 2,
}

/** One entry in the list of the player's payments. */
export abstract class IQQTask {
  /** When it happened, in seconds of server time. */
  nTime = 0;
  abstract readonly nMoney: number;

  abstract strType(): string;

  strTime(): string {
    return getTimeStamp2Str(this.nTime * SECOND_MS);
  }

  strMoney(): string {
    return strFormat(AMOUNT, inUnits(this.nMoney));
  }
}

export class QQTaskInfo extends IQQTask {
  nStatus = TaskStatus.running;

  constructor(readonly nTaskId: number) {
    super();
  }

  get nMoney(): number {
    return s_qq_task.Ins.Query(this.nTaskId)?.sk_rmb ?? 0;
  }

  strType(): string {
    return strGet(A_TASK);
  }
}

export class QQTaskWithdrawalInfo extends IQQTask {
  constructor(
    readonly nMoney: number,
    nTime: number,
  ) {
    super();
    this.nTime = nTime;
  }

  strType(): string {
    return strGet(A_WITHDRAWAL);
  }
}
