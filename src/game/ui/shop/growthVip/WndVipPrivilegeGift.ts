import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_growth_vip } from '#game/data/tables/s_growth_vip';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { VipPrivilegeFlag } from '#game/flag/shop/VipPrivilegeFlag';
import { getTimeday } from '#game/model/timeTexts';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { MonthCardMgr } from '#game/ui/activity/monthCard/MonthCardMgr';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { leadTo } from '#game/ui/leadTo';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { LocalAct } from '#wire/LocalAct';
import { giftWaits, growthLevel, hasMonthCard, MONTH_CARD } from './growthLadder';
import { ZxGrowthVipGitfMgr } from './ZxGrowthVipGitfMgr';

const CARD_DAYS_LEFT = 410000041;
const FREE_GIFT_OF = 410000042;
const CARD_GIFT_OF = 410000052;
const FROM_LEVEL = 410000043;
const NEEDS_MONTH_CARD = 410000046;
const GO = 410000037;
/** Text ids of the button, by how many of today's gifts the player has not received yet. */
const LABELS = [410000045, 410000049, 410000044];

/** Each of the two levels has four slots: two for its free gift, then two for that of the month card. */
const [SLOTS_A_GIFT, SLOTS_A_LEVEL] = [2, 4];
const slots = <T extends object>(cls: new () => T) => each(cls, 0, 2 * SLOTS_A_LEVEL - 1);

const parts = {
  txt_days: Label,
  btnAddRmb: Button,
  g_level: each(UIComponent, 0, 1),
  txt_free: each(Label, 0, 1),
  txt_card: each(Label, 0, 1),
  txt_needs: each(Label, 0, 1),
  btnGet: each(Button, 0, 1),
  flag: each(UIComponent, 0, 1),
  g_item: slots(UIComponent),
  item: slots(Component),
  img_mask: slots(UIComponent),
  img_got: slots(UIComponent),
  img_lock: slots(UIComponent),
};

/** The daily gifts of the player's growth-VIP level and of the next: a free one, and one for holders of the month card. */
export class WndVipPrivilegeGift extends UIBase<typeof parts> {
  static get Ins(): WndVipPrivilegeGift {
    return singleton(this);
  }

  private readonly receiving = new ClaimGuard(Evt.growthVipGiftChanged);

  OpenWindow(): void {
    DailyFirstLoginTimeFlag.Ins.SetFirstLoginBit(DailyFlag.growthVipGiftOpened, true);
    VipPrivilegeFlag.Ins.Notify();
    UIMgr.Ins.OpenWindow(WND.WndVipPrivilegeGift);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, (place) => this.OnBtnGet(this.mArrShow[place]));
    this.tap(this.ui.btnAddRmb, () => MainCommon.OpenAddRmb());
  }

  override OnInit(): void {
    this.AddObserver(Evt.monthCardGiftsChanged, this.OnUpdateUI);
    this.AddObserver(Evt.growthVipChanged, this.PartUI_Gifts);
    this.AddObserver(Evt.growthVipGiftChanged, this.PartUI_Gifts);
  }

  override OnUpdateUI(): void {
    const leftS = (MonthCardMgr.Ins.GetMonthCardInfo(MONTH_CARD)?.expiredTime ?? 0) - TimeSeviceGet.Ins.NowSec;
    this.ui.txt_days.text = hasMonthCard() ? strFormat(CARD_DAYS_LEFT, getTimeday(leftS * SECOND_MS)) : '';
    visible(this.ui.btnAddRmb, !hasMonthCard());
    this.PartUI_Gifts();
  }

  /** The two levels that are shown. */
  private get mArrShow(): readonly number[] {
    const first = (ZxGrowthVipGitfMgr.Ins.GetVipGiftInfo() && growthLevel()) || 1;
    return [first, first + 1];
  }

  private PartUI_Gifts(): void {
    for (const [place, level] of this.mArrShow.entries()) this.showLevel(place, level);
  }

  private showLevel(place: number, level: number): void {
    const { ui } = this;
    const row = s_growth_vip.Ins.Query(level);
    visible(ui.g_level[place], !!row);
    if (!row) return;
    const gifts = ZxGrowthVipGitfMgr.Ins.GetVipGiftInfo();
    const isReached = growthLevel() >= level;
    ui.txt_free[place].text = strFormat(FREE_GIFT_OF, level);
    ui.txt_card[place].text = strFormat(CARD_GIFT_OF, level);
    ui.txt_needs[place].text = strFormat(FROM_LEVEL, level);
    visible(ui.txt_needs[place], !isReached);

    const open = gifts ? Number(!gifts.nFreeRecv) + Number(!gifts.nMonthCardRecv) : 0;
    const isHeldBack = open === 1 && IsPayClosed() && !hasMonthCard();
    visible(ui.btnGet[place], isReached);
    ui.btnGet[place].label = strGet(LABELS[isHeldBack ? 0 : open]);
    ui.btnGet[place].enabled = open > 0 && !isHeldBack;
    MainCommon.setComponentGray(ui.btnGet[place], isHeldBack);
    visible(ui.flag[place], isReached && giftWaits());

    const first = place * SLOTS_A_LEVEL;
    this.showGift(first, row.sk_free_package, isReached && !!gifts?.nFreeRecv, false);
    this.showGift(first + SLOTS_A_GIFT, row.sk_package_id, isReached && !!gifts?.nMonthCardRecv, !hasMonthCard());
  }

  private showGift(firstSlot: number, gift: number, isReceived: boolean, isLocked: boolean): void {
    const { ui } = this;
    for (let i = 0; i < SLOTS_A_GIFT; i++) {
      const [slot, entry] = [firstSlot + i, s_gift.Ins.Query(gift).at(i)];
      visible(ui.g_item[slot], !!entry);
      if (entry) item.SetBase(ui.item[slot], entry);
      visible(ui.img_got[slot], isReceived);
      visible(ui.img_lock[slot], isLocked);
      visible(ui.img_mask[slot], isReceived || isLocked);
    }
  }

  /** Each request gives one gift: first the free one, and then that of the month card. */
  private OnBtnGet(level: number): void {
    const gifts = ZxGrowthVipGitfMgr.Ins.GetVipGiftInfo();
    if (giftWaits()) this.receiving.send(MsgVD.CreateGrowthVipGiftReceiveReq(level));
    else if (gifts && !gifts.nMonthCardRecv)
      tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(strGet(NEEDS_MONTH_CARD))
        .SetBtnYesStr(strGet(GO))
        .SetCbFunc(this.goToMonthCard, this)
        .OpenWnd();
  }

  private goToMonthCard(): void {
    leadTo(() => getWnd('WndActMain').OpenForAct(LocalAct.monthCard));
  }
}

registerWindow('WndVipPrivilegeGift', WndVipPrivilegeGift, parts, DIALOG);
