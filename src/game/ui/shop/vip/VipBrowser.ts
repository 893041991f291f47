import { strFormat, strGet, strHtmlParse } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_vip_right } from '#game/data/tables/s_vip_right';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';
import { PayWindow } from '../pay/PayWindow';
import { canShowLevel, claimableGift, giftOfLevel, levelOfClaimableGift, levelOfGift } from './vipLadder';
import { vipProgressParts } from './vipProgress';

const PRIVILEGES_OF = 320000057;
const CLAIMED = 500000058;
const CLAIM = 500000059;
const CLAIM_EARLIER_FIRST = 550010720;
const GIFT_NEEDS_VIP = 410000053;

export const vipBrowserParts = {
  ...vipProgressParts,
  intro_title: Label,
  intro_desc: Label,
  intro_scroller: Scroller,
  btnIntroPre: Button,
  btnIntroNext: Button,
  flag_intro_pre: UIComponent,
  flag_intro_next: UIComponent,
  g_achi_gift: UIComponent,
  btnAchiGift: Button,
  flagAchiGift: UIComponent,
};

/** The base of windows in which the player can look at all VIP levels, with their privileges and gifts. It also shows his own progress. */
export abstract class VipBrowser<P extends Parts = NoParts> extends PayWindow<P & typeof vipBrowserParts> {
  /** The level that is shown. */
  protected mIntroVip = 0;
  private readonly claiming = new ClaimGuard(Evt.achievementsChanged, OnGetRet);

  override OnCreateWindow(): void {
    this.tap(this.browser.btnIntroPre, () => this.turnTo(this.mIntroVip - 1));
    this.tap(this.browser.btnIntroNext, () => this.turnTo(this.mIntroVip + 1));
    this.tap(this.browser.btnAchiGift, () => this.OnBtnAchiGift());
  }

  override OnInit(): void {
    this.AddObserver(Evt.rechargedTotalChanged, this.PartUI_Progress);
    this.AddObserver(Evt.vipLevelChanged, this.PartUI_Progress);
    this.subscriptions.on(AttrObser, Attr.vipGiftState, this.PartUI_Progress);
    this.subscriptions.on(AchieveObserver, AchieveType.vipGift, this.OnGiftsChanged);
  }

  ReloginClearData(): void {
    this.mIntroVip = 0;
  }

  protected abstract PartUI_Progress(): void;
  protected abstract showGiftItems(items: readonly ItemBase[]): void;

  protected PartUI_Intro(): void {
    const { browser: ui, mIntroVip: level } = this;
    ui.intro_title.text = strFormat(PRIVILEGES_OF, level);
    ui.intro_desc.textFlow = strHtmlParse(s_vip_right.Ins.Query(level)?.sk_desc ?? '');
    if (ui.intro_scroller.viewport) ui.intro_scroller.viewport.scrollV = 0;

    const [hasEarlier, hasLater] = [!!s_vip_right.Ins.Query(level - 1), canShowLevel(level + 1)];
    visible(ui.btnIntroPre, hasEarlier);
    visible(ui.btnIntroNext, hasLater);
    visible(ui.flag_intro_pre, hasEarlier && giftState(level - 1) === AchiState.claimable);
    visible(ui.flag_intro_next, hasLater && giftState(level + 1) === AchiState.claimable);

    const gift = giftOfLevel(level);
    visible(ui.g_achi_gift, !!gift);
    if (!gift) return;
    const isClaimed = giftState(level) === AchiState.claimed;
    ui.btnAchiGift.enabled = !isClaimed;
    ui.btnAchiGift.label = strGet(isClaimed ? CLAIMED : CLAIM);
    visible(ui.flagAchiGift, giftState(level) === AchiState.claimable);
    this.showGiftItems(s_gift.Ins.Query(gift.sk_achieveItem));
  }

  /** Goes to the level whose gift can be claimed. If there is none, goes one level on. */
  protected NoAwardSetting(): void {
    this.mIntroVip = levelOfClaimableGift() ?? (canShowLevel(this.mIntroVip + 1) ? this.mIntroVip + 1 : this.mIntroVip);
  }

  private get browser(): Ui<typeof vipBrowserParts> {
    return this.ui as Ui<typeof vipBrowserParts>;
  }

  private turnTo(level: number): void {
    this.mIntroVip = level;
    this.PartUI_Intro();
  }

  private OnGiftsChanged(): void {
    this.NoAwardSetting();
    this.OnUpdateUI();
  }

  private OnBtnAchiGift(): void {
    const gift = claimableGift();
    if (!gift) {
      errorTip_strFormat(GIFT_NEEDS_VIP, this.mIntroVip);
      MainCommon.OpenVipLevWnd();
    } else if (levelOfGift(gift) !== this.mIntroVip) errorTip_strFormat(CLAIM_EARLIER_FIRST, levelOfGift(gift));
    else this.claiming.send(MsgAchieve2.CreateGet(gift.sk_id));
  }
}

function giftState(level: number): AchiState {
  const gift = giftOfLevel(level);
  return gift ? GetAchiState(gift.sk_id, false) : AchiState.none;
}
