import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';

/** The value of `sk_month` in the rows of the search sign-in. */
export const WX_SEARCH_MONTH_SIGN_MON = 100;
/** The value of `sk_month` in the rows for all months without rows of their own. */
const ANY_MONTH = 0;

/** The rewards for signing in, by month. `kind` is 0 for the monthly sign-in and 1 for the search sign-in, which has no months. */
export abstract class SignMonths<R extends { sk_month: number }> extends BaseDataJsonReader<R> {
  private readonly months = this.list('sk_month');

  protected own(kind: number, month: number): R[] {
    return this.months.get(kind === 1 ? WX_SEARCH_MONTH_SIGN_MON : month);
  }

  QueryMonth(kind: number, month: number): R[] {
    const rows = this.own(kind, month);
    return rows.length ? rows : this.months.get(ANY_MONTH);
  }

  /** The row of a sign-in. The first one has the index 0. */
  QueryDay(kind: number, month: number, index: number): R | undefined {
    return this.own(kind, month)[index] ?? this.months.get(ANY_MONTH)[index];
  }
}
