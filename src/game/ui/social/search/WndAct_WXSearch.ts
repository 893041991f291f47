/*
 * Draws the activity page for signing in through the search and sends the sign-in request. The
 * page has no button for signing: SetEnterBySearch sends the request when it is told that the
 * player came that way. Progress is read anew through searchStanding for each draw and each check
 * of the dot, so the page keeps no copy of it. What it does remember is how the player entered,
 * which the day cells ask for before they offer a re-sign.
 */
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { GetSrvOpenDay } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { gamePF } from '#game/net/gamePF';
import { ActPage, type PageSpec } from '#game/ui/activity/frame/page/ActPage';
import { registerActs } from '#game/ui/activity/frame/registry';
import { scrollToSigns, showSignProgress, signPageParts } from '#game/ui/activity/monthSignIn/signGrid';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Image } from '#platform/ui/Image';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { UserData } from '#wire/UserData';
import { WECHAT } from '../hosts/hostKinds';
import { stateOfSearchDay } from './searchRules';
import { claimAward, isAwardDue, isAwardTaken, searchAwards, searchDayNum, searchDays, searchStanding } from './searchSignIn';
import { type SearchDay, WndAct_WxSearchSignIn_tbl } from './WndAct_WxSearchSignIn_tbl';

/** The game has another name on this platform. The pictures of the guide show the usual name, so it is not offered there. */
const PARTNER = 25;
const SEARCH_FIELD = 'ywwd526_png';
const PARTNER_SEARCH_FIELD = 'ywwd526_1_png';

const parts = { ...signPageParts, list: rows(WndAct_WxSearchSignIn_tbl), imgSearch: Image };

/** The player gets a reward for each day on which he enters the game through the platform's search. */
export class WndAct_WXSearch extends ActPage<typeof parts> {
  static get Ins(): WndAct_WXSearch {
    return singleton(this);
  }

  /**
   * The bits for signed and re-signed lie in Attr.flags, so a change there can alter the day
   * states although the counts in the sign-in record stay the same.
   */
  protected readonly spec: PageSpec = { window: WND.WndAct_WXSearch, act: LocalAct.searchSign, redraw: { amounts: [Attr.flags] } };

  private mbEnterBySearch = false;

  SetEnterBySearch(bySearch: boolean): void {
    this.mbEnterBySearch = bySearch;
    // A report of false still clears the field, but stores no day and requests nothing.
    if (!bySearch) return;
    UserDataMgr.Ins.SetData(UserData.searchEntryDay, GetSrvOpenDay());
    // An entry can be reported again on the same day, for example by opening the guide without an
    // SDK. The check keeps a signed player from requesting another sign.
    if (!searchStanding().isSigned) MsgCommon.CreateSearchSign_SignReq().send();
  }

  IsEnterBySearch(): boolean {
    return this.mbEnterBySearch;
  }

  GetFlag(): boolean {
    if (!ActInfoMgr.Ins.IsOpen(LocalAct.searchSign) || !FuncOpen(Func.activityHub)) return false;
    const { isSigned, claimed, signs } = searchStanding();
    // Lit by a day that can still be signed, by a signed day whose gift is unclaimed, or by an
    // award that is due. With 3 signs and 2 claimed, the second case applies even if today is
    // signed. Once the signs reach the number of days, an unsigned today no longer counts.
    return (!isSigned && signs < searchDayNum()) || claimed < signs || searchAwards().some(isAwardDue);
  }

  Notify(): void {
    this.redraw();
    getWnd('WndActMain').UpdateFlag();
  }

  OnBtnRule(): void {
    getWnd('WndWxSearchGuide').Open();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => this.OnBtnRule());
    this.tap(this.ui.award, (n) => this.OnBtnAward(n));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const isPartner = gGameCfg.platform === PARTNER;
    ui.imgSearch.source = isPartner ? PARTNER_SEARCH_FIELD : SEARCH_FIELD;
    visible(ui.btnRule, !isPartner);
    showSignProgress(ui, { signs: searchStanding().signs, days: searchDayNum(), awards: searchAwards(), isAwardDue, isAwardTaken });
    this.Addlist();
  }

  ReloginClearData(): void {
    this.mbEnterBySearch = false;
  }

  private Addlist(): void {
    const standing = searchStanding();
    const days = searchDays().map((info): SearchDay => ({ info, signShowType: stateOfSearchDay(info.sk_day, standing) }));
    fillList(this.ui.list, days);
    scrollToSigns(this.ui.list, standing.signs);
  }

  private OnBtnAward(n: number): void {
    const award = searchAwards()[n];
    // An index without an award does nothing. The request names the award by its sign count, not
    // by its index.
    if (award && isAwardDue(award)) claimAward(award.sk_sign_count);
  }
}

/** Only WeChat has such a search. Without an SDK, it can be tried out. */
const canBeSigned = (): boolean => gamePF === WECHAT || SDKProxy.Ins.IsNoneSDK;

registerWindow('WndAct_WXSearch', WndAct_WXSearch, parts);
registerActs(LocalAct.searchSign, {
  page: 'WndAct_WXSearch',
  hasTab: canBeSigned,
  // GetFlag does not look at the platform, so without this check the dot could be lit where the
  // tab is hidden.
  dot: () => canBeSigned() && WndAct_WXSearch.Ins.GetFlag(),
});
