/*
 * Runs the exchange of a hero from the pick to the server's answer. The state is the picked hero
 * and the offered card type; `choose` sets both and redraws. A pick without an offer shows the
 * price button, and a non-zero answer to that request becomes the offer, which replaces the button
 * with accept, decline and preview. Picking someone else while an offer is open goes through
 * `OnCheckSwapEnd`, so the player is asked before he loses what he has paid for.
 */
import { strFormat, strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { s_card } from '#game/data/tables/s_card';
import { s_item_swap } from '#game/data/tables/s_item_swap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { showPrice } from '#game/ui/shop/goods/prices';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { CampBar } from '../common/CampBar';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { IN_CRYSTAL } from '../main/heroStats';
import { HeroPickTbl } from '../picking/HeroPickTbl';
import { ownHeroes, PickList } from '../picking/PickList';
import { showSwapSide, sideOf } from '../picking/swapSide';
import { ITEM_SWAP_TYPE } from './ITEM_SWAP_TYPE';

/**
 * The ids here are texts; this one is added to the final question if the hero sits in the crystal.
 */
const LEAVES_CRYSTAL = 320000017;
const GET_OFFER = 320000047;
const REALLY_CANCEL = 320000048;
const NO_REFUND = 320000049;
const REALLY_SWAP = 320000050;
const DROP_OFFER = 320000051;

const OWN_LEVEL = { textColor: 0xffffff, strokeColor: 0x261103 };

const parts = {
  btnCamp: each(ToggleButton, 0, 6),
  list_card: rows(HeroPickTbl),
  noCard: Group,
  txt_choose: Label,
  lcard_lev: Label,
  rcard_unknown: Image,
  btnSwapCost: Button,
  btnSwapCard: Button,
  btnSwapConfirm: Button,
  btnSwapCancel: Button,
};

/** The swap tab of the camp temple: the player pays to be offered another hero for one of his, and accepts or declines. */
export class CampSwapPanel extends ComponentEx<typeof parts> {
  /**
   * The hero to be given away. While it is undefined `mRCard` is 0 too, because
   * `choose(undefined)` and `Reset` clear both.
   */
  private mLCInfo?: CardInfo;
  /** The card type that is offered in exchange; 0 for none. */
  private mRCard = 0;
  private readonly mListCard = new PickList<CardInfo>({ IsSel: (card) => this.OnCheckSel(card), OnSel: (card) => this.OnSetSwap(card) });
  /**
   * Without a change the list can stay, but the buttons are drawn again to put back a toggle that
   * the tap has flipped.
   */
  private readonly camps = new CampBar([0, 1, 2, 3, 4, 5, 6], (hasChanged) =>
    hasChanged ? this.OnUpdateUI() : this.camps.show(this.ui.btnCamp),
  );
  /**
   * Shared by the request for an offer and the confirmation, since both are answered by the same
   * event.
   */
  private readonly guard = new RequestGuard(Evt.itemSwapAnswered);

  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.btnCamp, (n) => this.camps.choose(n));
    this.tap(ui.btnSwapCost, () => this.OnBtnSwapCost());
    this.tap(ui.btnSwapConfirm, () => this.OnBtnSwapConfirm());
    // Declining keeps the hero: `choose` without a second argument sets the offer back to 0, and
    // the price button returns.
    this.tap(ui.btnSwapCancel, () => askThen(strGet(REALLY_CANCEL), () => this.choose(this.mLCInfo), strGet(NO_REFUND)));
    this.tap(ui.btnSwapCard, () => this.OnBtnSwapCard());
  }

  /** Whether the player has paid for an offer, and has neither accepted nor declined it. */
  get hasOffer(): boolean {
    return !!this.mLCInfo && !!this.mRCard;
  }

  /** Forgets the filter, the hero and the offer. */
  Reset(): void {
    // Neither side of the swap is redrawn here; that waits for the next `OnUpdateUI`.
    this.camps.index = this.mRCard = 0;
    this.mLCInfo = undefined;
    this.mListCard.clear();
  }

  /**
   * Rebuilds the list but keeps the pick and the offer. The picked hero is not tested against the
   * filter, so a paid offer stays on show even if another camp hides its hero from the list.
   */
  OnUpdateUI(): void {
    const { ui } = this;
    // Gathered once, so that the test for each hero is a lookup and not a search.
    const inFormations = new Set(ZxFormMgr.Ins.GetAllFormCardList());
    const offered = ownHeroes().filter(
      (card) =>
        card.u32Star < ZX_GLOBAL.SWAP_CARD_MIN_STAR &&
        !inFormations.has(card.idCard) &&
        swapRowOf(card) &&
        s_card.Ins.Query(card.idCardType) &&
        this.camps.passes(card.camp),
    );
    // A difference of 0 is falsy and passes on to the next key: stars down, camp up, level down,
    // type up. A hero of 4 stars against one of 3 gives 3 - 4 = -1 and comes first, whatever their
    // camps.
    offered.sort((a, b) => b.u32Star - a.u32Star || a.camp - b.camp || b.u8Lev - a.u8Lev || a.idCardType - b.idCardType);
    this.camps.show(ui.btnCamp);
    this.mListCard.show(ui.list_card, offered, ui.noCard);
    this.PartUI_Swap();
  }

  /** Returns true if no offer is open. Otherwise the player is asked whether to drop it, and the callbacks run if he does. */
  OnCheckSwapEnd(leave: () => void, then?: () => void): boolean {
    if (!this.hasOffer) return true;
    askThen(strGet(DROP_OFFER), () => {
      // Cleared before the callbacks, so that they find no open offer and cannot raise the
      // question again.
      this.choose(undefined);
      leave();
      then?.();
    });
    // The caller has to stop here, because its step now belongs to `leave`.
    return false;
  }

  OnCheckSel(card: CardInfo): boolean {
    return card === this.mLCInfo;
  }

  OnSetSwap(card: CardInfo): void {
    // Either the check returns true and the hero is chosen here, or it returns false and the
    // callback chooses him after the player agrees. A tap on the hero already picked does nothing,
    // which also preserves his offer.
    if (!this.OnCheckSel(card) && this.OnCheckSwapEnd(() => this.choose(card))) this.choose(card);
  }

  /**
   * Leaving out `offer` drops the current one. The fields are set before the redraw because
   * `OnCheckSel` reads `mLCInfo` for the mark.
   */
  private choose(card: CardInfo | undefined, offer = 0): void {
    this.mLCInfo = card;
    this.mRCard = offer;
    this.mListCard.redraw();
    this.PartUI_Swap();
  }

  /**
   * Shows one of three states: a prompt if nobody is picked, the unknown card with the price, or
   * the offer with its three buttons.
   */
  private PartUI_Swap(): void {
    const { ui, mLCInfo: card, mRCard: offer } = this;
    const cost = card && swapRowOf(card);
    showSwapSide(this, 'l', card && { ...sideOf(card), level: card.CrystalLev });
    // Until there is an offer the right side borrows the hero's own type. With type 12 and offer
    // 0, `offer || card.idCardType` gives 12 and `isUnknown` is true; an offer of 15 gives 15 and
    // false. `skinId` is set to 0 after the spread, so it overrides a skin from `sideOf`.
    showSwapSide(this, 'r', card && { ...sideOf(card), cardType: offer || card.idCardType, skinId: 0, isUnknown: !offer });
    // Assigned on every redraw, since the label would otherwise keep the colours of the hero
    // before.
    Object.assign(ui.lcard_lev, card && isInCrystal(card) ? IN_CRYSTAL : OWN_LEVEL);
    visible(ui.txt_choose, !card);
    visible(ui.rcard_unknown, !!card && !offer);
    visible(ui.btnSwapCost, !!card && !offer);
    for (const button of [ui.btnSwapCard, ui.btnSwapCancel, ui.btnSwapConfirm]) visible(button, !!offer);
    if (cost) showPrice(ui.btnSwapCost, strFormat(GET_OFFER, cost.sk_item_num1), cost.sk_item_type1);
  }

  /**
   * Hero and price are held in constants, so the answer belongs to the hero it was requested for.
   * The last argument of 0 requests an offer; the confirmation sends the offered type in its
   * place.
   */
  private OnBtnSwapCost(): void {
    const card = this.mLCInfo;
    const cost = card && swapRowOf(card);
    if (!card || !cost) return;
    // An offer from before the last login is paid for already. So the server is asked even if the player can no longer pay.
    this.guard.send(Msgh5new.CreateItemSwap(ITEM_SWAP_TYPE.TIEM_SWAP_CARD, card.idCard, 0), (offer) => {
      // It is shown even if he has chosen another hero or left the tab meanwhile.
      if (offer) this.choose(card, offer);
      else MainCommon.CheckItemNum(cost.sk_item_type1, cost.sk_item_num1, true);
    });
  }

  private OnBtnSwapConfirm(): void {
    // Read before the question, so that the request names the hero and the offer the player was
    // asked about.
    const { mLCInfo: card, mRCard: offer } = this;
    if (!card || !offer) return;
    askThen(strGet(REALLY_SWAP) + (isInCrystal(card) ? strGet(LEAVES_CRYSTAL) : ''), () =>
      this.guard.send(Msgh5new.CreateItemSwap(ITEM_SWAP_TYPE.TIEM_SWAP_CARD, card.idCard, offer), (newType) => {
        // An empty answer leaves the pick and the offer in place.
        if (!newType) return;
        // If another hero has been picked meanwhile, that pick stays.
        if (card === this.mLCInfo) this.choose(undefined);
        // Goes through the window, which redraws the purse too and does nothing while it has no
        // skin.
        getWnd('WndCampTemple').OnUpdateUI();
      }),
    );
  }

  private OnBtnSwapCard(): void {
    const card = this.mLCInfo;
    // The offered type is previewed with the level and stars of the hero who would be given for
    // it.
    if (card) getWnd('WndTips_HeroInfo').OpenParam(new CardParam().SetType(this.mRCard).SetAttr(card.u8Lev, card.u32Star));
  }
}

/**
 * The key is type and stars together, so a type may be open to a swap at one star count and not at
 * another.
 */
const swapRowOf = ({ idCardType, u32Star }: CardInfo) => s_item_swap.Ins.Query(idCardType, u32Star);
const isInCrystal = ({ idCard }: CardInfo): boolean => !!ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByIdCard(idCard);

registerView('CampSwapPanel', CampSwapPanel, parts, 'CampSwapPanelSkin');
