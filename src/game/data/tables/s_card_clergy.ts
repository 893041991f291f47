import { EffectRow } from '../bases/EffectRow';
import { type NeedCost, needCard, needCost } from '../bases/NeedCost';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const PLACES = [1, 2, 3];

export class s_card_clergy_item extends EffectRow {
  sk_card_type = 0;
  sk_lev = 0;
  sk_name = '';
  sk_icon = '';
  /** The star that the hero needs. */
  sk_card_star = 0;
  /** The picture behind the hero's bar in battles. A title without it is not shown there. */
  sk_blood_icon = '';
  // The title's colours in battles, as hexadecimal digits, and the effect around it.
  sk_color = '';
  sk_Stroke = '';
  sk_light = '';
  sk_cost_item1 = 0;
  sk_cost_num1 = 0;
  sk_cost_item2 = 0;
  sk_cost_num2 = 0;

  get HasCard(): boolean {
    return PLACES.some((place) => needCard(this, place).type && needCard(this, place).num);
  }

  /** The cost in a slot. 1 to 3: heroes to give away; 4 and 5: items; any other slot: the hero itself. */
  GetNeedCost(slot: number): NeedCost {
    return needCost(this, slot) ?? { type: this.sk_card_type, num: 1, star: this.sk_card_star };
  }
}

/** Titles of heroes. Each level adds its own attributes to those below it. */
export class s_card_clergy extends BaseDataJsonReader<s_card_clergy_item> {
  declare static readonly Ins: s_card_clergy;
  protected override readonly rowCls = s_card_clergy_item;
  private readonly levels = this.last('sk_card_type', 'sk_lev');

  QueryCard(cardType: number): KeyMap<s_card_clergy_item> | undefined {
    return this.levels.below(cardType);
  }

  QueryLev(cardType: number, level: number): s_card_clergy_item | undefined {
    return this.levels.get(cardType, level);
  }
}
TBDataMgr.DclIns(s_card_clergy, 's_card_clergy');
