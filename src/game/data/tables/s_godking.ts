import { strFormat } from '#core/base/strings';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { MapType } from '#wire/MapType';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_sgmap } from './s_sgmap';

/** The map types for the conditions 1 to 5, which ask for a map. */
const TOWERS = [MapType.trialTower, MapType.elementTower1, MapType.elementTower2, MapType.elementTower3, MapType.elementTower4];
/** The server-wide tasks for the conditions 6 and 7. */
const SERVER_TASKS: Record<number, number> = { 6: 1, 7: 2 };
/** The text id of a condition is this number plus its type. */
const CONDITION_TEXTS = 320000510;

export class s_godking_item {
  sk_id = 0;
  sk_godking_type = 0;
  sk_unlock_type = 0;
  sk_unlock_val = 0;
  sk_unlock_type2 = 0;
  sk_unlock_val2 = 0;

  /** The type of the first or second unlocking condition. */
  GetUnlockType(n: number): number {
    return { 1: this.sk_unlock_type, 2: this.sk_unlock_type2 }[n] ?? 0;
  }

  private goalOf(n: number): number {
    return (n === 1 ? this.sk_unlock_val : this.sk_unlock_val2) || 0;
  }

  CheckOpen(n: number): boolean {
    if (n !== 1 && n !== 2) return false;
    const type = this.GetUnlockType(n);
    const tower = TOWERS[type - 1];
    if (tower !== undefined) return (ZXActivityMapMgr.Ins.GetInfo(tower)?.nCurMap ?? 0) >= this.goalOf(n);
    return type in SERVER_TASKS ? ZXSvrActiveTaskMgr.Ins.TaskOver(SERVER_TASKS[type]) : true;
  }

  GetOpenState(): boolean {
    return this.CheckOpen(1) && this.CheckOpen(2);
  }

  /** A text about the first unmet condition; empty if the god king is open. */
  get LockDesc(): string {
    const missing = [1, 2].find((n) => !this.CheckOpen(n));
    if (!missing) return '';
    const type = this.GetUnlockType(missing);
    const tower = TOWERS[type - 1];
    if (tower === undefined) return strFormat(CONDITION_TEXTS + type);
    return strFormat(CONDITION_TEXTS + type, s_sgmap.Ins.numberOf(this.goalOf(missing), tower));
  }
}

/** The god kings and the conditions that unlock them. */
export class s_godking extends BaseDataJsonReader<s_godking_item> {
  declare static readonly Ins: s_godking;
  protected override readonly rowCls = s_godking_item;
  private readonly dicData = this.last('sk_godking_type', 'sk_id');

  QueryCard(cardType: number): s_godking_item | undefined {
    return this.getItem(cardType);
  }

  Query(type: number, cardType: number): s_godking_item | undefined {
    return this.dicData.get(type, cardType);
  }

  QueryType(type: number): KeyMap<s_godking_item> | undefined {
    return this.dicData.below(type);
  }
}
TBDataMgr.DclIns(s_godking, 's_godking');
