import { s_item_type } from '#game/data/tables/s_item_type';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/** The numbered attributes of items in the bag. */
export const ItemAttr = {
  amount: 1,
  /** The card that wears the item; 0 if it is free. */
  owner: 2,
  camp: 3,
  /** When the item was gained, in server seconds. */
  gainTime: 4,
  level: 10002,
  star: 10003,
  quality: 10009,
  /** 1 for wicked equipment. */
  wicked: 10013,
  suit: 10014,
} as const;

/** One item in the bag, or a stack of items. */
export class ZXItemInfo {
  private data?: Map<number, number>;

  constructor(
    /** 0 if the record only stands for an item type. */
    readonly ID: number,
    readonly TypeID: number,
  ) {}

  GetAttr(attribute: number, otherwise = 0): number {
    return this.data?.get(attribute) ?? otherwise;
  }

  SetAttr(attribute: number, value: number): this {
    (this.data ??= new Map()).set(attribute, value);
    return this;
  }

  get Amount(): number {
    return this.GetAttr(ItemAttr.amount);
  }
  get Owner(): number {
    return this.GetAttr(ItemAttr.owner);
  }
  get Camp(): number {
    return this.GetAttr(ItemAttr.camp);
  }

  /** Most items never expire. */
  IsExpired(): boolean {
    const lasts = s_item_type.Ins.Query(this.TypeID)?.sk_valid_time;
    return !!lasts && TimeSeviceGet.Ins.NowSec >= this.GetAttr(ItemAttr.gainTime) + lasts;
  }
}

/** Describes the talents that a player is looking for. */
export interface TalentFilter {
  lev?: number;
  star?: number;
  qua: number;
}

/**
 * An item with a record of its own that is shown as a stack: talents that nobody wears, and reusable gifts. Its amount is the number of
 * equal items in the bag.
 */
export class ZXTalentItemInfo extends ZXItemInfo {
  override GetAttr(attribute: number, otherwise = 0): number {
    return attribute === ItemAttr.amount ? this.countAlike() : super.GetAttr(attribute, otherwise);
  }

  private countAlike(): number {
    let alike = 0;
    for (const item of ZXComAttrMgr.Ins.Bag.OfType(this.TypeID)) if (this.IsSame(item) || this.EqualTo(item)) alike++;
    return alike;
  }

  IsSame(other: ZXItemInfo): boolean {
    return other.ID === this.ID && other.TypeID === this.TypeID;
  }

  EqualTo(other?: ZXItemInfo): boolean {
    return (
      other?.TypeID === this.TypeID &&
      other.GetAttr(ItemAttr.quality, 1) === this.GetAttr(ItemAttr.quality, 1) &&
      other.GetAttr(ItemAttr.star) === this.GetAttr(ItemAttr.star) &&
      other.GetAttr(ItemAttr.level) === this.GetAttr(ItemAttr.level)
    );
  }

  SubEqualTo(filter?: TalentFilter): boolean {
    return (
      !!filter &&
      (filter.lev === undefined || this.GetAttr(ItemAttr.level) === filter.lev) &&
      (filter.star === undefined || this.GetAttr(ItemAttr.star) === filter.star) &&
      this.GetAttr(ItemAttr.quality, 1) === filter.qua
    );
  }
}
