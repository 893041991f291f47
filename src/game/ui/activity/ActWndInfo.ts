/*
 * Tells callers that no activity belongs to a group and that no group is shown or flagged,
 * whatever id they pass. Each call also gives its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ActWndInfo {
  static get Ins(): ActWndInfo {
    return singleton(this);
  }

  GetMultiActGroup(_activity: number): readonly number[] {
    later('ActWndInfo.GetMultiActGroup');
    return [];
  }

  /** Whether a group of activities has something to show. */
  CheckActWndShow(_group: number): boolean {
    later('ActWndInfo.CheckActWndShow');
    return false;
  }

  HasFlag(_group: number): boolean {
    later('ActWndInfo.HasFlag');
    return false;
  }
}
