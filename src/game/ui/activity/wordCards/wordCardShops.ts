/** Where word cards are traded. Each opens over its word-card page. */

import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { openWaysTo } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { showHeld } from '../draws/holdings';
import { OVER_HUBS } from '../draws/overHubs';
import { listedActs, type PageSpec } from '../frame/page/ActPage';
import { ActWndCloseMgr } from '../frame/page/ActWndCloseMgr';
import { ActShopPage } from '../shops/ActShopPage';
import { WndAct_EudemonArenaWordCardShop_tbl, WndAct_WordCardShop_tbl } from '../shops/shopRows';
import { ALL_CARDS, ARENA_CARDS, wordCardTypes } from './wordCardTypes';

/**
 * Activity ids of the two shops. The pages pass them to OpenWnd, and the usual page also reads its
 * cards from the first one; the shopType values further down are separate numbers.
 */
export const WORD_CARD_SHOP = 330;
export const ARENA_WORD_CARD_SHOP = 335;
const RULES = 420000061;

const parts = {
  list_goods: rows(WndAct_WordCardShop_tbl),
  desc_num: Group,
  price_icon: each(Image, 0, 3),
  price_num: each(Label, 0, 3),
  btnAddCost: each(Button, 0, 3),
  g3: Group,
};

/**
 * Shared by both shops: cardCount alone decides which currencies are listed and whether the fourth
 * one has its place, while a subclass adds its activity and its shop type.
 */
abstract class WordCardShop extends ActShopPage<typeof parts> {
  protected abstract readonly cardCount: number;

  /**
   * The index is the slot of the icon, the amount and the add button. Cards without configuration
   * stay in as 0, because removing them would shift the later ones to wrong slots.
   */
  protected override get currencies(): readonly number[] {
    return wordCardTypes(this.cardCount);
  }

  protected get list(): DataGroup {
    return this.ui.list_goods;
  }

  override OnCreateWindow(): void {
    // The fallback covers a slot past the end of the list: in the arena shop slot 3 has no entry
    // among the three currencies and gives 0.
    this.tap(this.ui.btnAddCost, (slot) => openWaysTo(this.currencies[slot] ?? 0));
  }

  protected override PartUI_MyNum(): void {
    const { ui, currencies } = this;
    // Only the last currency decides: [11, 12, 13, 0] hides the whole group of amounts, although
    // three cards are configured.
    visible(ui.desc_num, !!currencies.at(-1));
    // g3 belongs to the shop with four cards, so the arena shop hides it.
    visible(ui.g3, this.cardCount === ALL_CARDS);
    for (const [slot, itemType] of currencies.entries()) if (itemType) showHeld(ui.price_icon[slot], ui.price_num[slot], itemType);
  }
}

export class WndAct_WordCardShop extends WordCardShop {
  static get Ins(): WndAct_WordCardShop {
    return singleton(this);
  }

  protected readonly cardCount = ALL_CARDS;
  /**
   * The countdown asks for the time to the next day only once the activity's info is there; before
   * that it passes on the missing info instead of a time.
   */
  protected readonly spec: PageSpec = {
    window: WND.WndAct_WordCardShop,
    act: listedActs([WORD_CARD_SHOP]),
    countdown: { to: (info) => info && TimeSeviceGet.Ins.GetCurToNextDayTm(), form: 'clock' },
    atEnd: 'stay',
    rule: RULES,
  };

  /**
   * Tells the shared shop page which shop this is; it is not the activity id, which is 330.
   */
  protected get shopType(): number {
    return 208;
  }
}

export class WndAct_EudemonArenaWordCardShop extends WordCardShop {
  static get Ins(): WndAct_EudemonArenaWordCardShop {
    return singleton(this);
  }

  protected readonly cardCount = ARENA_CARDS;
  protected readonly spec: PageSpec = {
    window: WND.WndAct_EudemonArenaWordCardShop,
    act: listedActs([ARENA_WORD_CARD_SHOP]),
    // The end of the shop also closes the page below it.
    countdown: { to: 'end', form: 'brief', onEnd: () => ActWndCloseMgr.Ins.DoClose(WND.WndAct_EudemonArenaWordCard) },
    atEnd: 'stay',
    rule: RULES,
  };

  protected get shopType(): number {
    return 213;
  }
}

/**
 * Replaces only the row class of the goods list; the arena shop takes its other parts from those
 * registered for the shared base.
 */
const arenaParts = { list_goods: rows(WndAct_EudemonArenaWordCardShop_tbl) };

registerView('WordCardShop', WordCardShop, parts);
registerWindow('WndAct_WordCardShop', WndAct_WordCardShop, {}, OVER_HUBS);
registerWindow('WndAct_EudemonArenaWordCardShop', WndAct_EudemonArenaWordCardShop, arenaParts, OVER_HUBS);
