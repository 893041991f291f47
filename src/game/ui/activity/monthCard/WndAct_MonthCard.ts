import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_month_card, type s_month_card_item } from '#game/data/tables/s_month_card';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { setComponentGray } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { wearSkin } from '#game/ui/common/wearSkin';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { DAY_S } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { type MonthCardInfo, MonthCardMgr } from './MonthCardMgr';

const RECHARGE = 500000400;
const CLAIM = 500000401;
const GATHERED = 500000402;
const NOT_ACTIVE = 500000403;
const DAYS_LEFT = 500000404;
const CLAIMED_ALREADY = 500000405;
const HOW_TO_GET = 500000408;
const PACKAGE_WAITS = 500000409;
const WHAT_IT_BRINGS = 500000410;
const CLAIM_PACKAGE = 500000413;
const CARD_NAMES: Readonly<Record<number, number>> = { 1: 500000406, 2: 500000407 };

const CARDS = [1, 2];

const parts = {
  item1: each(Component, 0, 1),
  item2: each(Component, 0, 1),
  g_sell1: each(UIComponent, 0, 1),
  g_sell2: each(UIComponent, 0, 1),
  day: each(Label, 1, 2),
  desc: each(Label, 1, 2),
  btnGet: each(Button, 1, 2),
  flagGet: each(UIComponent, 1, 2),
  g_bar: each(UIComponent, 1, 2),
  ProBar: each(ProgressBar, 1, 2),
  CurPrg: each(Label, 1, 2),
};

/** The two month cards. Recharging enough makes one active; it then brings a package once, and a reward each day. */
export class WndAct_MonthCard extends ActPage<typeof parts> {
  static get Ins(): WndAct_MonthCard {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_MonthCard,
    redraw: { events: [Evt.monthCardsChanged, Evt.monthCardGiftsChanged] },
  };
  private readonly claiming = new ClaimGuard(Evt.monthCardsChanged, Evt.monthCardGiftsChanged);

  IsActivated(card: number): boolean {
    return !!activeCard(card);
  }

  GetFlag(): boolean {
    return CARDS.some((card) => hasSomethingToClaim(activeCard(card)));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, (card) => this.OnBtnGet(card));
  }

  override OnUpdateUI(): void {
    for (const card of CARDS) {
      const row = s_month_card.Ins.Query(card);
      if (row) this.showCard(card, row);
    }
  }

  private showCard(card: number, row: s_month_card_item): void {
    const { ui } = this;
    const active = activeCard(card);
    const [slots, marks] = card === 1 ? [ui.item1, ui.g_sell1] : [ui.item2, ui.g_sell2];
    const rewards = s_gift.Ins.Query(row.sk_package_id);
    showRewards(slots, rewards);
    for (const [i, mark] of marks.entries()) visible(mark, !!active && !active.packageID && i < rewards.length);

    const daily = s_gift.Ins.QueryFirstItem(row.sk_sign_package)?.itemNum ?? 0;
    const terms = strFormat(active ? WHAT_IT_BRINGS : HOW_TO_GET, strGet(CARD_NAMES[card]), daily);
    ui.desc[card].text = active?.packageID ? strGet(PACKAGE_WAITS) : terms;
    ui.day[card].text = active ? strFormat(DAYS_LEFT, Math.floor(secondsLeft(active) / DAY_S)) : strGet(NOT_ACTIVE);

    const gathered = MonthCardMgr.Ins.GetMonthCardInfo(card)?.needMoney ?? 0;
    visible(ui.g_bar[card], !active);
    ui.ProBar[card].value = Math.ceil((100 * gathered) / (row.sk_need_rmb || 1));
    ui.CurPrg[card].text = strFormat(GATHERED, gathered, row.sk_need_rmb);
    this.showButton(card, active);
  }

  private showButton(card: number, active?: MonthCardInfo): void {
    const button = this.ui.btnGet[card];
    const claimText = active?.packageID ? CLAIM_PACKAGE : CLAIM;
    button.label = strGet(active ? claimText : RECHARGE);
    wearSkin(button, active ? 'Button_uf_redwSkin' : 'Button_wd_yellowSkin', () => {});
    setComponentGray(button, !!active?.isReceive);
    visible(this.ui.flagGet[card], hasSomethingToClaim(active));
  }

  private OnBtnGet(card: number): void {
    const active = activeCard(card);
    if (!active) getWnd('WndRmbMain').Open();
    else if (active.isReceive) errorTip_strGet(CLAIMED_ALREADY);
    else {
      this.claiming.send(MsgVD.CreateUserMonthCardSignReq(card, Number(!!active.packageID)));
    }
  }
}

const secondsLeft = ({ expiredTime }: MonthCardInfo): number => expiredTime - TimeSeviceGet.Ins.NowSec;

function activeCard(card: number): MonthCardInfo | undefined {
  const info = MonthCardMgr.Ins.GetMonthCardInfo(card);
  return info?.expiredTime && secondsLeft(info) >= 0 ? info : undefined;
}

const hasSomethingToClaim = (active?: MonthCardInfo): boolean => !!active && (!active.isReceive || !!active.packageID);

registerWindow('WndAct_MonthCard', WndAct_MonthCard, parts);
registerActs(LocalAct.monthCard, { page: 'WndAct_MonthCard', dot: () => WndAct_MonthCard.Ins.GetFlag() });
registerEntrance(Func.monthCard, { open: () => getWnd('WndActMain').OpenForAct(LocalAct.monthCard) });
