import { strGet } from '#core/base/strings';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { ItemBase } from '../ItemBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_growth_vip } from './s_growth_vip';
import { s_vip2 } from './s_vip2';

/** The numbers of conditions in `check`. */
enum Asks {
  map = 3,
  trialTower = 4,
  vip = 5,
  growthVip = 6,
}
/** The numbers of conditions in the table. */
enum Condition {
  eDPCT_NONE = 0,
  eDPCT_VIP = 1,
  eDPCT_TRIAL_TOWER = 2,
  eDPCT_GROWTH_VIP = 3,
  eDPCT_MAIN_MAP = 4,
}
const CONDITIONS: Record<Condition, number> = {
  [Condition.eDPCT_NONE]: 0,
  [Condition.eDPCT_VIP]: Asks.vip,
  [Condition.eDPCT_TRIAL_TOWER]: Asks.trialTower,
  [Condition.eDPCT_GROWTH_VIP]: Asks.growthVip,
  [Condition.eDPCT_MAIN_MAP]: Asks.map,
};
/** The text ids for conditions that are met. The text for an unmet condition has this id plus 20. */
const TEXTS: Record<number, number | undefined> = {
  [Asks.vip]: 560015702,
  [Asks.trialTower]: 560015703,
  [Asks.growthVip]: 560015704,
  [Asks.map]: 560015705,
};
const NEEDS_VIP = 560015740;

export class s_diy_package_item {
  sk_diy_package = 0;
  /** The number of the choice, from 1. */
  sk_group = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  sk_condition_type1 = Condition.eDPCT_NONE;
  sk_condition_val1 = 0;
  sk_condition_type2 = Condition.eDPCT_NONE;
  sk_condition_val2 = 0;

  get sk_client_condition_type1(): number {
    return CONDITIONS[this.sk_condition_type1] ?? 0;
  }

  get sk_client_condition_type2(): number {
    return CONDITIONS[this.sk_condition_type2] ?? 0;
  }
}

/** The choices in gifts, and the conditions for each. */
export class s_diy_package extends BaseDataJsonReader<s_diy_package_item> {
  declare static readonly Ins: s_diy_package;
  protected override readonly rowCls = s_diy_package_item;
  private readonly gifts = this.list('sk_diy_package');

  Query(gift: number): s_diy_package_item[] | undefined {
    return this.gifts.ifAny(gift);
  }

  QueryItemBase(gift: number, choice: number): ItemBase | undefined {
    const row = choice ? this.Query(gift)?.find((each) => each.sk_group === choice) : undefined;
    return row && new ItemBase(row.sk_item_type, row.sk_item_num);
  }

  static GetCondtionTipStrId(condition: number, isMet: boolean): number | undefined {
    const text = TEXTS[condition];
    return text && (isMet ? text : text + 20);
  }

  /** Opens the window that tells the player how to reach the next VIP level. */
  static PopCondtionWarn(condition: number): void {
    const next = (level: number, highest: number) => Math.min(ZXComAttrMgr.Ins.Query(level, 0) + 1, highest);
    const text = strGet(NEEDS_VIP);
    if (condition === Asks.vip) getWnd('WndTipVipup').OpenFor(text, next(Attr.vipLevel, s_vip2.MaxVip));
    if (condition === Asks.growthVip)
      getWnd('WndTipVipup').OpenFor(text, next(Attr.growthVipLevel, s_growth_vip.Ins.MaxGroupVip), -1, true, true);
  }
}
TBDataMgr.DclIns(s_diy_package, 's_diy_package');
