import { GetMergeDay, GetSrvOpenDay } from '../../model/time';
import { IsGodGem, IsTalentChip } from '../itemKinds';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';

/** Items of the first four weeks of a server: the first and the last day on which each can be used. */
const WEEKLY: Record<number, readonly [from: number, to: number]> = { 560: [0, 7], 561: [8, 14], 562: [15, 21], 563: [22, 28] };

/** Values of "sk_expired_type": the event from which "sk_expired_time" counts the days. */
const SERVER_OPENED = 1;
const SERVER_MERGED = 3;

export class s_item_type_item {
  sk_id = 0;
  sk_name = '';
  sk_desc = '';
  /** The quality. */
  sk_quantity = 0;
  /** The page of the bag: 2 chips, 3 equipment, 4 boxes, 6 talents, 7 eudemon eggs, 9 gems. */
  sk_package_type = 0;
  /** The gift package that the item contains. */
  sk_package_id = 0;
  /** The package from which the player chooses several items. */
  sk_multi_choice_package_id = 0;
  // The price of one item.
  sk_cost_item_type = 0;
  sk_cost_item_num = 0;
  /** How many seconds the item lasts after the player gets it; 0 for ever. */
  sk_valid_time = 0;
  sk_expired_time = 0;
  sk_expired_type = 0;

  get is_chip(): boolean {
    return this.sk_package_type === 2;
  }

  get IsTalentChip(): boolean {
    return IsTalentChip(this.sk_id);
  }

  get IsGodGem(): boolean {
    return IsGodGem(this.sk_id);
  }

  /** Whether the item has expired. `owned` is the player's own item. */
  IsExpired(owned?: { IsExpired(): boolean }): boolean {
    if (!this.sk_expired_time && this.sk_valid_time && owned) return owned.IsExpired();
    if (this.sk_expired_time && this.sk_expired_type === SERVER_OPENED) return GetSrvOpenDay() > this.sk_expired_time;
    if (this.sk_expired_time && this.sk_expired_type === SERVER_MERGED) return !GetMergeDay() || GetMergeDay() > this.sk_expired_time;
    const days = WEEKLY[this.sk_id];
    return !!days && (GetSrvOpenDay() < days[0] || GetSrvOpenDay() > days[1]);
  }
}

/** Everything that a bag can hold. */
export class s_item_type extends KeyedTable<s_item_type_item> {
  declare static readonly Ins: s_item_type;
  protected override readonly rowCls = s_item_type_item;

  QueryQua(itemType: number): number {
    return this.getItem(itemType)?.sk_quantity ?? 0;
  }

  QueryName(itemType: number): string {
    return this.getItem(itemType)?.sk_name ?? '';
  }
}
TBDataMgr.DclIns(s_item_type, 's_item_type');

/** The camp of the heroes that a random chip can turn into; 0 for none. */
export function GetRandChipCamp(itemType: number): number {
  const found = Object.entries(ZX_GLOBAL.RAND_CARD_CHIP).find(([, chips]) => chips.includes(itemType));
  return Number(found?.[0] ?? 0);
}
