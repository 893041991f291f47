/** The windows that show one line of their range at a time. */

import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { optional, type Parts, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card } from '#game/data/tables/s_card';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { OVER_HUBS } from '../draws/overHubs';
import { isClaimedLine } from '../frame/page/lines';
import { diamondsOfPack, goodsParts, hasPackage, type LineOffer, showGoods, showOfferBtn, takeOffer } from '../frame/page/offers';
import { dailySpec, RangePage, rangeSpec, registerRange } from './RangePage';
import { firstOpenOffer, offerOfFirstAct, purchasesLeft, unboughtLines } from './tierLines';

const LEFT_TODAY = 440000559;
const LINES_LEFT = 22000291;

/**
 * Serves both as the range that is registered and as the activity whose remaining purchases are
 * shown.
 */
const COMPASS_PACKS = 12201;
/**
 * Whether the range contains this activity decides the camp.
 */
const LIGHT_PACKS = 2200;
/**
 * The two camp numbers also become part of a picture name in WndLightDarkRecharge, so they cannot
 * be renumbered freely.
 */
const LIGHT = 5;
const DARK = 6;
const PREVIEW_STAR = 13;

/** `item99` shows the diamonds of the package. */
const tierParts = { ...goodsParts, item99: Component, itemName99: optional(Label), btnBuy: Button, img_done: optional(UIComponent) };

/**
 * Shows a single line of the range and closes when there is none. Drawing, buying and the check
 * for the entrance all ask GetCurActItem, so they follow the same choice of line.
 */
abstract class TierPage<P extends Parts> extends RangePage<P & typeof tierParts> {
  /**
   * Chooses between two rules. If the first of two activities is fully claimed, true stays at its
   * last line, while false moves on to the first unclaimed line of the second.
   */
  protected abstract readonly staysWhenClaimed: boolean;

  GetCurActItem(begin = 0, end = 0): LineOffer | undefined {
    return (this.staysWhenClaimed ? offerOfFirstAct : firstOpenOffer)(this.GetAllActInfo(begin, end));
  }

  /**
   * A page that stays when claimed still counts as having something to show after its last claim.
   * The others then report false.
   */
  GetIsHaveAct(begin = 0, end = 0): boolean {
    return !!this.GetCurActItem(begin, end);
  }

  override OnCreateWindow(): void {
    this.tap(this.common.btnBuy, () => {
      // Looked up again at the tap, so a line that changed since the last drawing is not bought by
      // mistake.
      const offer = this.GetCurActItem();
      if (offer) takeOffer(offer);
    });
  }

  override OnUpdateUI(): void {
    const offer = this.GetCurActItem();
    if (offer) this.show(offer);
    else this.CloseWnd();
  }

  protected show(offer: LineOffer): void {
    const { btnBuy, img_done, item99, itemName99 } = this.common;
    const isClaimed = isClaimedLine(offer);
    visible(btnBuy, !isClaimed);
    visible(img_done, isClaimed);
    showGoods(this.common, offer.AItem.ArrItem);
    // The goods and the claimed state are set before this check because they apply to lines
    // without a package too. What follows needs the package.
    if (!hasPackage(offer.packageId)) return;
    showOfferBtn(btnBuy, offer);
    item.SetBase(item99, diamondsOfPack(offer.packageId, true));
    if (itemName99) itemName99.text = s_item_type.Ins.QueryName(Item.diamonds);
  }

  private get common(): Ui<typeof tierParts> {
    // The type of ui depends on the open parameter P, so the shared parts are reached through a
    // cast. It holds because the class adds tierParts to whatever P a subclass gives.
    return this.ui as Ui<typeof tierParts>;
  }
}

const compassParts = { ...tierParts, buy_num: Label };

/** The day's packs of needles for the compass. */
export class WndActCompassRecharge extends TierPage<typeof compassParts> {
  static get Ins(): WndActCompassRecharge {
    return singleton(this);
  }

  protected readonly spec = dailySpec(WND.WndActCompassRecharge);
  protected readonly staysWhenClaimed = true;

  override OnUpdateUI(): void {
    const packs = ActInfoMgr.Ins.QueryActInfo(COMPASS_PACKS);
    // Returning here skips the base drawing, which would close the window for want of an offer. An
    // empty list is passed for the goods if no line is found.
    if (!packs) {
      showGoods(this.ui, this.GetCurActItem()?.AItem.ArrItem ?? []);
      return;
    }
    // Counts the purchases of this fixed activity, whatever range the window was opened with.
    this.ui.buy_num.text = strFormat(LEFT_TODAY, purchasesLeft(packs));
    super.OnUpdateUI();
  }
}

/** The day's packs for eudemons. */
export class WndActEudemonRecharge extends TierPage<typeof tierParts> {
  static get Ins(): WndActEudemonRecharge {
    return singleton(this);
  }

  protected readonly spec = dailySpec(WND.WndActEudemonRecharge);
  protected readonly staysWhenClaimed = true;
}

const elementParts = { ...tierParts, leftNum: Label };

/** The packs of the four elements, an activity each. Its range has no end unless one is given. */
export class WndActFourElements extends TierPage<typeof elementParts> {
  static get Ins(): WndActFourElements {
    return singleton(this);
  }

  protected readonly spec = rangeSpec(WND.WndActFourElements);
  protected readonly staysWhenClaimed = false;

  /**
   * GetAllActInfo therefore hands 0 to actRange as the end, where the inherited default would
   * limit the range to its first activity.
   */
  protected override defaultEnd(): number {
    return 0;
  }

  protected override show(offer: LineOffer): void {
    super.show(offer);
    // Counts only the running lines of the activity on offer. With one line claimed, one waiting
    // and two running, the label says 2.
    this.ui.leftNum.text = strFormat(LINES_LEFT, unboughtLines(offer.ActID));
  }
}

const heroParts = { ...elementParts, img_bg: Image, cardName: Label, img_camp: Image, tip_img: Image, tips_bg: Image, btnHeroInfo: Button };

/** Packs for a hero of the light or of the dark, whom a line names in its third parameter. */
export class WndLightDarkRecharge extends TierPage<typeof heroParts> {
  static get Ins(): WndLightDarkRecharge {
    return singleton(this);
  }

  protected readonly spec = rangeSpec(WND.WndLightDarkRecharge);
  protected readonly staysWhenClaimed = false;

  /**
   * A range from 2200 to 2205 gives 5, and one from 2201 to 2205 gives 6. After ReloginClearData
   * both bounds are 0, which also gives 6.
   */
  GetCamp(): number {
    return this.mBeginAct <= LIGHT_PACKS && LIGHT_PACKS <= this.mEndAct ? LIGHT : DARK;
  }

  override OnCreateWindow(): void {
    // The base class wires the buy button here, so leaving this call out would make it dead.
    super.OnCreateWindow();
    this.tap(this.ui.btnHeroInfo, () => this.OnBtnHeroInfo());
  }

  protected override show(offer: LineOffer): void {
    super.show(offer);
    const { ui } = this;
    const [cardType, camp] = [offer.AItem.u32Param3, this.GetCamp()];
    ui.leftNum.text = strFormat(LINES_LEFT, unboughtLines(offer.ActID));
    ui.img_bg.source = IconInfoMgr.Ins.QueryCardModelPic(cardType);
    // Puts each character on a line of its own, so the name reads downwards. Spreading splits by
    // code point and keeps surrogate pairs whole, and an unknown card gives an empty text.
    ui.cardName.text = [...(s_card.Ins.Query(cardType)?.sk_name ?? '')].join('\n');
    ui.img_camp.source = `ywbg091_${camp}_png`;
    ui.tip_img.source = camp === LIGHT ? 'ywwd351_1_2_png' : 'ywwd351_2_2_png';
    ui.tips_bg.source = camp === LIGHT ? 'ywwd351_1_1_png' : 'ywwd351_2_1_png';
  }

  private OnBtnHeroInfo(): void {
    const cardType = this.GetCurActItem()?.AItem.u32Param3;
    // Covers both a missing offer and a line whose third parameter is 0: the window stays and no
    // preview opens.
    if (!cardType) return;
    getWnd('WndHeroMain').Open({ card: HeroInfo.preview(cardType, PREVIEW_STAR), bSingle: true });
    this.CloseWnd();
  }
}

registerWindow('WndActCompassRecharge', WndActCompassRecharge, compassParts, OVER_HUBS);
registerWindow('WndActEudemonRecharge', WndActEudemonRecharge, tierParts, OVER_HUBS);
registerWindow('WndActFourElements', WndActFourElements, elementParts, OVER_HUBS);
registerWindow('WndLightDarkRecharge', WndLightDarkRecharge, heroParts, OVER_HUBS);

// The first two calls give no end and so register a single activity each. The other two span a
// range, with the entrance tied to its first activity.
registerRange(WndActCompassRecharge, COMPASS_PACKS);
registerRange(WndActEudemonRecharge, SpareAct.eudemonTiers);
registerRange(WndActFourElements, SpareAct.firstElementTiers, SpareAct.lastElementTiers);
registerRange(WndLightDarkRecharge, SpareAct.firstHeroTiers, SpareAct.lastHeroTiers);
