/*
 * Builds a key from a prefix and an id, such as `item_5`, and turns it into a picture name. Until
 * `Init` has run the list is empty, and the answers rest on the resources alone. Pieces have no
 * keys of their own: their ids are converted, then looked up as a hero or an item. A miss in
 * `find` logs a warning, and the query then decides between a default and undefined.
 */
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { resources } from '#platform/resource/ResourceManager';
import { heroOfChip, IsCard, IsCardChip, IsHeroCardSkin, talentOfChip } from './itemKinds';
import { type TBDataInit, TBDataMgr } from './reader/TBDataMgr';

/** Finds the pictures of items, heroes, skills and buffs: first in the icon list, then by the usual names. */
export class IconInfoMgr implements TBDataInit {
  static get Ins(): IconInfoMgr {
    return singleton(this);
  }

  dicData: Readonly<Record<string, unknown>> = {};

  Init(_dataKey: string, list: Record<string, unknown>): boolean {
    this.dicData = list;
    return true;
  }

  QueryItem(itemType: number): string {
    return this.find(`item_${itemType}`) ?? 'item_0_png';
  }

  /** The picture of a hero's skin or of a eudemon. */
  QueryCardPic(id: number): string {
    return this.find(`cardpic_${id}`) ?? '';
  }

  QueryBuff(buff: number): string | undefined {
    return this.find(`buff_${buff}`);
  }

  /** A hero's head. */
  QueryCard(cardType: number): string | undefined {
    return this.find(`card_${cardType}`);
  }

  QuerySkillHead(id: number): string | undefined {
    return this.find(`skillhead_${id}`);
  }

  QueryCardChip(chip: number): string | undefined {
    return this.QueryCard(heroOfChip(chip));
  }

  QueryTalentChip(chip: number): string {
    return this.QueryItem(talentOfChip(chip));
  }

  /** A hero's figure. */
  QueryCardModelPic(cardType: number): string {
    const key = `cardimg_${cardType}`;
    // Bypasses `find`, so an unlisted figure gets its usual name without a warning or a check that
    // the resource exists.
    return this.listed(key) ?? `${key}_png`;
  }

  /**
   * The item query is the catch-all, so an id of no other kind can still end at 'item_0_png'. The
   * piece 2100010 becomes hero 100010 and the key `card_100010`.
   */
  QueryAny(itemType: number): string | undefined {
    if (IsCard(itemType)) return this.QueryCard(itemType);
    if (IsHeroCardSkin(itemType)) return this.QueryCardPic(itemType);
    return IsCardChip(itemType) ? this.QueryCardChip(itemType) : this.QueryItem(itemType);
  }

  private find(key: string): string | undefined {
    const name = this.listed(key) ?? (resources.has(`${key}_png`) ? `${key}_png` : undefined);
    if (!name) log.warn(`icon.json 中未配置${key}`);
    return name;
  }

  private listed(key: string): string | undefined {
    const name = Object.hasOwn(this.dicData, key) ? this.dicData[key] : undefined;
    // An empty name counts as missing, so that `find` goes on to the resource.
    return typeof name === 'string' && name ? name : undefined;
  }
}
TBDataMgr.DclIns(IconInfoMgr, 'icon');
