import { NumFixed } from '#core/base/numbers';
import { translated } from '#core/base/translated';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { NumValFormate } from '../text/numberTexts';

export class s_effect_item {
  sk_name = '';
  /** Whether the attribute's values are hundredths of a percent. */
  sk_israte = 0;
  sk_icon = '';
  sk_leagueskill_icon = '';
  sk_detail = '';
}

/** The attributes of heroes and their equipment: 1 hit points, 2 attack, 3 defence and so on. */
export class s_effect extends KeyedTable<s_effect_item> {
  declare static readonly Ins: s_effect;
  protected override readonly rowCls = s_effect_item;

  /** The attribute's name. */
  QueryDesc(type: number): string {
    return this.getItem(type)?.sk_name ?? '';
  }

  QueryRate(type: number): boolean {
    return !!this.getItem(type)?.sk_israte;
  }

  QueryIcon(type: number): string {
    return this.getItem(type)?.sk_icon ?? '';
  }

  QueryLeagueIcon(type: number): string {
    return this.getItem(type)?.sk_leagueskill_icon ?? '';
  }
}
TBDataMgr.DclIns(s_effect, 's_effect');

/** The card attribute that an effect changes; 0 for none. */
export function Effect2CardAttr(type: number): number {
  if (type >= 1 && type <= 26) return type + 3;
  return type >= 27 && type <= 36 ? type + 23 : 0;
}

/** An amount as text: "+1500", "+12.5%". If `decimals` is not negative, percentages are cut to it. `compact` shortens large amounts. */
export function GetEffectVal(type: number, amount: number, sign = '+', decimals = -1, compact = false, showZero = false): string {
  if (!showZero && (!type || !amount)) return '';
  if (s_effect.Ins.QueryRate(type)) return `${sign}${decimals >= 0 ? NumFixed(amount / 100, decimals) : amount / 100}%`;
  return sign + (compact ? NumValFormate(amount, Math.max(decimals, 0)) : amount);
}

/** "Attack+48" or "Attack: 48": the attribute's name and its value. */
export function GetEffectStr(type: number, amount: number, sign = '+', decimals = -1, compact = false, showZero = false): string {
  const value = GetEffectVal(type, amount, translated(sign), decimals, compact, showZero);
  return value && s_effect.Ins.QueryDesc(type) + value;
}
