import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import type { ActItemPrg } from '#game/model/ActItemPrg';
import { BitTest } from '#game/model/bits';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { DayOperation } from '#wire/DayOperation';
import { operateAct } from '../frame/page/requests';

export const NO_DAY = -1;

/**
 * An activity whose lines are days, counted from 0. A day on which the player logged in is claimed for nothing; one that he missed is
 * bought back, for `u32Param3` of the item `u32Param2` of its line.
 */
export class LoginDays {
  /** The login days of an activity, or undefined until it has arrived. `loginBits` replaces the activity's own. */
  static of(actId: number, loginBits?: number): LoginDays | undefined {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    return info && new LoginDays(info, loginBits ?? info.i64FlagExtra1);
  }

  private constructor(
    readonly info: ActInfo,
    private readonly loginBits: number,
  ) {}

  get lines(): readonly ActItem[] {
    return this.info.ArrActItem;
  }

  isLogged(day: number): boolean {
    return BitTest(this.loginBits, day);
  }

  isTaken(day: number): boolean {
    return !!this.stateOf(day)?.hasGet;
  }

  /** A day without a state is neither taken nor untaken. */
  isUntaken(day: number): boolean {
    return this.stateOf(day)?.hasGet === false;
  }

  isClaimable(day: number): boolean {
    return this.isUntaken(day) && this.isLogged(day);
  }

  /** The last day with a login, or `NO_DAY`. It may come after the last line: the activity can go on when all its days are past. */
  get latestLogged(): number {
    return this.loginBits ? Math.floor(Math.log2(this.loginBits)) : NO_DAY;
  }

  /** Whether the player can pay for a missed day. If not, he is told what he lacks. */
  checkPrice(day: number): boolean {
    const { u32Param2: itemType, u32Param3: amount } = this.lines[day];
    return CheckItemNum(itemType, amount, true);
  }

  /** Claims a logged day, or buys a missed one back. */
  take(day: number): void {
    this.operate(day, this.isLogged(day) ? DayOperation.claim : DayOperation.buyBack);
  }

  operate(day: number, operation: number): void {
    // Not all pages check the price before the request.
    operateAct(this.info.ActID, [operation, this.lines[day].id], (ok) => ok || operation !== DayOperation.buyBack || this.checkPrice(day));
  }

  private stateOf(day: number): ActItemPrg | undefined {
    const line = this.lines[day];
    return line && ActInfoMgr.Ins.QueryActItemPrg(this.info.ActID, line.id);
  }
}

export const priceIconOf = ({ u32Param2: itemType }: ActItem): string => IconInfoMgr.Ins.QueryItem(itemType);
