/** The pages on which word cards are gathered: what they bring, and how many the player has. */

import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { IsEudemonEgg, ItemType2EudemonType } from '#game/data/itemKinds';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { OnEudemonSkill, SetEudemonSkill } from '#game/ui/common/main/eudemons';
import { showRewards } from '#game/ui/common/showRewards';
import { OpenType } from '#game/ui/eudemon/detail/OpenType';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { EudemonSkill } from '#game/ui/eudemon/store/EudemonSkill';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { toTheMinute } from '../draws/drawTimes';
import { showHeld } from '../draws/holdings';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { WndActBack } from '../frame/WndActBack';
import { ARENA_WORD_CARD_SHOP, WndAct_EudemonArenaWordCardShop, WndAct_WordCardShop, WORD_CARD_SHOP } from './wordCardShops';
import { ALL_CARDS, ARENA_CARDS, wordCardTypes } from './wordCardTypes';

const WORD_CARDS = 678;
const ARENA_WORD_CARDS = 2559;
/**
 * Matches the item parts 0 to 3; a longer first line is cut to this length before it is drawn.
 */
const PRIZE_SLOTS = 4;

const parts = {
  item: each(Component, 0, 3),
  gTip: Group,
  showSkill: each(EudemonSkill, 1, 2),
  detail: Button,
  lbl: each(Group, 0, 3),
  img_item: each(Image, 0, 3),
  lbl_item: each(Label, 0, 3),
  btnAct: Button,
};

/**
 * Gives the items on the activity's first line, or undefined while the activity is unknown or has
 * no line, so that callers can leave the page as it is.
 */
const firstLineOf = (actId: number): readonly ItemBase[] | undefined => ActInfoMgr.Ins.QueryActInfo(actId)?.ArrActItem[0]?.ArrItem;

/**
 * The frame that both pages share: it draws the prizes and the skills of the egg's eudemon, while
 * a subclass supplies the number of cards, the way to count them and the shop behind btnAct.
 */
abstract class WordCardPage extends ActPage<typeof parts> {
  protected abstract readonly cardCount: number;
  /** What hatches from the egg among the prizes. */
  private mInfo?: EudemonInfo;

  protected abstract PartUI_MyNum(): void;
  protected abstract OnBtnAct(): void;

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAct, () => this.OnBtnAct());
    this.tap(this.ui.detail, () => this.OnBtnDtl());
    // mInfo is read at the moment of the tap, so a tap does nothing until PartUI_ShowItem has
    // found an egg whose eudemon is known.
    this.tap(this.ui.showSkill, (slot) => this.mInfo && OnEudemonSkill(this.mInfo, slot));
  }

  override OnInit(): void {
    // Each configured card redraws the page when its attribute changes, which keeps the counts
    // current. A type of 0 stands for a card without configuration and gets no subscription.
    for (const itemType of wordCardTypes(this.cardCount)) if (itemType) this.subscriptions.on(AttrObser, itemType, this.redraw);
  }

  override OnUpdateUI(): void {
    this.PartUI_ShowItem();
    // Runs even when the prizes are missing, since PartUI_ShowItem then merely returns; the counts
    // do not depend on the prizes.
    this.PartUI_MyNum();
  }

  ReloginClearData(): void {
    // The eudemon is looked up again at the next drawing with an egg; until then the detail button
    // and the skills do not react.
    this.mInfo = undefined;
  }

  private PartUI_ShowItem(): void {
    const { ui } = this;
    const prizes = firstLineOf(this.mActID)?.slice(0, PRIZE_SLOTS);
    if (!prizes) return;
    // The last egg among the drawn prizes counts: for egg A, an item and egg B, the tip tells of
    // egg B. Without an egg the tip is hidden.
    const egg = prizes.findLast(({ itemType }) => IsEudemonEgg(itemType));
    showRewards(ui.item, prizes);
    visible(ui.gTip, !!egg);
    if (!egg) return;
    // Kept in the field because the taps on the skills and on the detail button need the same
    // eudemon later. The skills are drawn only if the lookup finds one.
    this.mInfo = ZxEudemonMgr.Ins.GetPreEudemonByTypeID(ItemType2EudemonType(egg.itemType));
    if (this.mInfo) for (const [slot, skill] of ui.showSkill.entries()) SetEudemonSkill(skill, this.mInfo, slot);
  }

  private OnBtnDtl(): void {
    const { mInfo } = this;
    if (!mInfo) return;
    WndActBack.Ins.OnBtnActBack();
    getWnd('WndEudemonsMain').Open(mInfo, OpenType.activity);
  }
}

export class WndAct_WordCard extends WordCardPage {
  static get Ins(): WndAct_WordCard {
    return singleton(this);
  }

  protected readonly cardCount = ALL_CARDS;
  protected readonly spec: PageSpec = {
    window: WND.WndAct_WordCard,
    act: WORD_CARDS,
    countdown: { to: 'end', form: toTheMinute, label: 'end_time' },
    atEnd: 'stay',
  };

  /** The cards are those that the shop's activity names. */
  protected PartUI_MyNum(): void {
    const { ui } = this;
    // Comes from the shop's activity and not from this page's own, so the counts stay untouched
    // until the shop's activity is known too.
    const cards = firstLineOf(WORD_CARD_SHOP);
    if (!cards) return;
    for (const [slot, group] of ui.lbl.entries()) {
      // With three cards, slots 0 to 2 are shown and slot 3 is hidden. The same test on the next
      // line keeps cards[slot] inside the list.
      visible(group, slot < cards.length);
      if (slot < cards.length) showHeld(ui.img_item[slot], ui.lbl_item[slot], cards[slot].itemType);
    }
  }

  protected OnBtnAct(): void {
    WndAct_WordCardShop.Ins.OpenWnd(WORD_CARD_SHOP);
  }
}

export class WndAct_EudemonArenaWordCard extends WordCardPage {
  static get Ins(): WndAct_EudemonArenaWordCard {
    return singleton(this);
  }

  protected readonly cardCount = ARENA_CARDS;
  protected readonly spec: PageSpec = {
    window: WND.WndAct_EudemonArenaWordCard,
    act: ARENA_WORD_CARDS,
    countdown: { to: 'end', form: 'brief', label: 'end_time' },
    atEnd: 'stay',
  };

  protected PartUI_MyNum(): void {
    const { ui } = this;
    // The position in the configuration is the slot on the page, so a card of type 0 leaves its
    // slot undrawn and does not move the later ones up.
    for (const [slot, itemType] of wordCardTypes(ARENA_CARDS).entries())
      if (itemType) showHeld(ui.img_item[slot], ui.lbl_item[slot], itemType);
    // ARENA_CARDS is 3, which as an index names the fourth group, the one that the arena has no
    // card for.
    visible(ui.lbl[ARENA_CARDS], false);
  }

  protected OnBtnAct(): void {
    WndAct_EudemonArenaWordCardShop.Ins.OpenWnd(ARENA_WORD_CARD_SHOP);
  }
}

// The parts are registered once with the shared base, which is why both windows below pass an
// empty object.
registerView('WordCardPage', WordCardPage, parts);
registerWindow('WndAct_WordCard', WndAct_WordCard, {});
registerWindow('WndAct_EudemonArenaWordCard', WndAct_EudemonArenaWordCard, {});
registerActs(WORD_CARDS, { page: 'WndAct_WordCard' });
registerActs(ARENA_WORD_CARDS, { page: 'WndAct_EudemonArenaWordCard' });
