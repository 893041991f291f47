import { ctr } from '#core/ui/controls';
import type { Component } from '#platform/ui/Component';
import { HeroAttributes } from '../bases/HeroAttributes';
import { type EffectBase, effectsOf } from '../EffectBase';
import { IsCardStar, MAIN_HERO_TYPE } from '../itemKinds';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';
import { s_card_star } from './s_card_star';

const GOD_KINGS = 8;
/** The camps whose heroes share one tab. */
const LINKED_CAMPS = [5, 6];
/** The camps without a tab of their own. */
const CAMPS_WITHOUT_TAB = [6, 7];

/** The columns that `getTmpCardInfo` copies. */
const COPIED = [
  'sk_id',
  'sk_name',
  'sk_star',
  'sk_profession',
  'sk_camp',
  'sk_sub_camp',
  'sk_hp',
  'sk_atk',
  'sk_def',
  'sk_spe',
  'sk_hp_growth',
  'sk_atk_growth',
  'sk_def_growth',
  'sk_spe_growth',
  'sk_sort',
  'sk_sound',
  'sk_intro',
  'sk_recycle_package',
  'sk_attr_type1',
  'sk_attr_val1',
  'sk_attr_type2',
  'sk_attr_val2',
];

export class s_card_item extends HeroAttributes {
  sk_id = 0;
  sk_name = '';
  /** The star with which the hero begins. */
  sk_star = 0;
  sk_camp = 0;
  /** The camp from which a god king comes. */
  sk_sub_camp = 0;
  sk_profession = 0;
  /** The position in lists. */
  sk_sort = 0;
  sk_sound = '';
  sk_intro = '';
  /** The package that the player gets for recycling the hero. */
  sk_recycle_package = 0;
  sk_handbook_id = 0;
  private effects?: EffectBase[];

  get arrEft(): EffectBase[] {
    return (this.effects ??= effectsOf(this));
  }

  get canStartUp(): boolean {
    return s_card_star.Ins.QueryMaxStar(this.sk_id) > this.sk_star;
  }

  get IsGodKing(): boolean {
    return this.sk_camp === GOD_KINGS && !!this.sk_sub_camp;
  }

  /** Whether the hero appears in a camp's tab. Tab 0 shows all heroes. */
  CheckCamp(camp: number, mergeLinked = true): boolean {
    if (!camp || camp === this.sk_camp) return true;
    return mergeLinked && LINKED_CAMPS.includes(camp) && LINKED_CAMPS.includes(this.sk_camp);
  }

  /** Whether a formation that allows only certain camps accepts the hero. God kings also count for the camp from which they come. */
  CheckLimit(camps?: readonly number[]): boolean {
    if (!camps || camps.includes(this.sk_camp)) return true;
    return this.sk_camp === GOD_KINGS && camps.includes(this.sk_sub_camp);
  }
}

/** All heroes, by their card type. */
export class s_card extends KeyedTable<s_card_item> {
  declare static readonly Ins: s_card;
  protected override readonly rowCls = s_card_item;

  QueryHandbook(handbook: number): s_card_item | undefined {
    return this.rows().find((row) => row.sk_handbook_id === handbook);
  }

  /** Finds a hero by the item type of his pieces. */
  QueryChip(chip: number): s_card_item | undefined {
    return this.getItem(chip - 2000000);
  }

  QueryQua(cardType: number): number {
    const row = this.getItem(cardType);
    return row ? ZX_GLOBAL.GetCardQua(row.sk_star) : 0;
  }

  QueryCamp(cardType: number): number {
    return this.getItem(cardType)?.sk_camp ?? 0;
  }

  QueryProfession(cardType: number): number {
    return this.getItem(cardType)?.sk_profession ?? 0;
  }

  QuerySort(cardType: number): number {
    return this.getItem(cardType)?.sk_sort ?? 0;
  }

  /** A window's tab button for a camp. */
  static GetCtrl(window: Component | undefined, camp: number): unknown {
    return CAMPS_WITHOUT_TAB.includes(camp) ? undefined : ctr(window, `btnCamp${camp}`);
  }

  static GetCampIcon(row: s_card_item | undefined): string {
    if (!row) return '';
    return row.IsGodKing ? `ywbg091_8_${row.sk_sub_camp}_png` : `ywbg091_${row.sk_camp}_png`;
  }

  static GetCampName(camp: number): string {
    return ZX_GLOBAL.GetCampName(camp);
  }

  /** The card type of an item. A hero at a certain star is an item type of its own: card type × 100 + star. */
  static GetRealType(itemType: number): number {
    return IsCardStar(itemType) ? Math.floor(itemType / 100) : itemType;
  }

  static IsMainCard(cardType: number): boolean {
    return cardType === MAIN_HERO_TYPE;
  }

  /** A copy of a hero's row that the caller may change. */
  static getTmpCardInfo(cardType: number): s_card_item | undefined {
    const row = s_card.Ins.Query(cardType);
    return row && Object.assign(new s_card_item(), Object.fromEntries(COPIED.map((name) => [name, Reflect.get(row, name)])));
  }
}
TBDataMgr.DclIns(s_card, 's_card');
