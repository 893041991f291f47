/*
 * Shows one day cell of the search sign-in and turns a tap on it into the action that its state
 * allows. The page works out the state and passes it in with the table row, so the cell decides
 * nothing about progress itself. Claims and re-signs go out through searchSignIn, while the guide
 * and the way the player entered belong to the page.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { showGiftSlot } from '#game/ui/activity/frame/page/giftSlot';
import { signDayParts } from '#game/ui/activity/monthSignIn/signGrid';
import { setComponentWithColorFilter } from '#game/ui/common/main/colours';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { Item } from '#wire/Item';
import { SignShowType } from './searchRules';
import { claimDay, reSign } from './searchSignIn';

const RESIGN_NEEDS_SEARCH = 560015682;
const REALLY_RESIGN = 560015683;

const { notComplete, canSign, canGet, canReSign, ReSigncanGet, hasGet } = SignShowType;

export interface SearchDay {
  readonly info: s_month_sign_gift_item;
  readonly signShowType: SignShowType;
}

/**
 * Looked up by name when needed. The page's file already imports this one, so importing the page
 * here would make a circle.
 */
const searchPage = () => getWnd('WndAct_WXSearch');

/** One day of the rewards for entering the game through the search. */
export class WndAct_WxSearchSignIn_tbl extends BaseItemRenderer<typeof signDayParts, SearchDay> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_signIn, () => this.OnBtnGet());
  }

  OnDataChg(): void {
    const { g_hasGet, g_canGet, g_canReSign, g_getMore, item } = this.ui;
    const gift = s_gift.Ins.QueryFirstItem(this.data.info.sk_package_id);
    visible(g_hasGet, this.is(hasGet));
    visible(g_canGet, this.is(canGet, ReSigncanGet));
    visible(g_canReSign, this.is(canReSign));
    visible(g_getMore, false);
    // The tip is kept to the two states in which a tap on the cell does nothing. A day that can be
    // re-signed gets neither shine nor tip.
    showGiftSlot(item, gift, { shines: this.is(canSign, canGet, ReSigncanGet), hasTip: this.is(notComplete, hasGet) });
    setComponentWithColorFilter(item, ZX_GLOBAL.SIGNIN_TBL_COLOR_FILTER, this.is(hasGet));
  }

  private is(...states: SignShowType[]): boolean {
    return states.includes(this.data.signShowType);
  }

  private OnBtnGet(): void {
    // The request does not say which day was tapped. With 5 signs and 2 claimed, days 3 to 5 can
    // all be claimed, and a tap on any of them sends the same request.
    if (this.is(canGet, ReSigncanGet)) claimDay();
    else if (this.is(canSign)) searchPage().OnBtnRule();
    else if (this.is(canReSign)) offerReSign();
  }
}

/** Offers to make up for a missed day. If the player has not come through the search, he is only told what it costs. */
function offerReSign(): void {
  const cost = s_config.Ins.QueryVal('SEARCH_RESIGN_COST_EMONEY');
  const dialog = tmpConfirmInfo.get();
  // Checks the diamonds against the same cost that the dialog shows, and sends the re-sign only if
  // that check succeeds.
  const pay = () => CheckItemNum(Item.diamonds, cost, true) && reSign();
  if (searchPage().IsEnterBySearch()) dialog.SetBtnNum(2).SetContent(strFormat(REALLY_RESIGN, cost)).SetCbFunc(pay).OpenWnd();
  else dialog.SetBtnNum(1).SetContent(strFormat(RESIGN_NEEDS_SEARCH, cost)).OpenWnd();
}

registerView('WndAct_WxSearchSignIn_tbl', WndAct_WxSearchSignIn_tbl, signDayParts, 'Activity_SignIn_tblSkin');
