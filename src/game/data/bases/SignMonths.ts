import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';

/** The month under which the search sign-in stands. */
export const WX_SEARCH_MONTH_SIGN_MON = 100;
/** What counts for a month without rows of its own. */
const ANY_MONTH = 0;

/** What signing in brings in each month. `kind` is 0 for the monthly sign-in, 1 for the search sign-in, which knows no months. */
export abstract class SignMonths<R extends { sk_month: number }> extends BaseDataJsonReader<R> {
  private readonly months = this.list('sk_month');

  protected own(kind: number, month: number): R[] {
    return this.months.get(kind === 1 ? WX_SEARCH_MONTH_SIGN_MON : month);
  }

  QueryMonth(kind: number, month: number): R[] {
    const rows = this.own(kind, month);
    return rows.length ? rows : this.months.get(ANY_MONTH);
  }

  /** `index` counts from 0. */
  QueryDay(kind: number, month: number, index: number): R | undefined {
    return this.own(kind, month)[index] ?? this.months.get(ANY_MONTH)[index];
  }
}
