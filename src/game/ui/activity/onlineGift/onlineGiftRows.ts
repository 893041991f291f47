/** The rows of both lists of gifts for time in the game. */
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { FrmTimeToStr } from '#game/model/timeTexts';
import { setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { showGiftSlot } from '../frame/page/giftSlot';
import { type ActLine, LineState, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';

const LINE_CLAIMED_ALREADY = 20010602;
const GIFT_CLAIMED_ALREADY = 500000420;
const EARLIER_GIFT_FIRST = 310000100;

const parts = { g_gift: UIComponent, gift: Component, eft: UIComponent, hasGet: UIComponent, canGet: UIComponent, needed: Label };

function showMarks(ui: Ui<typeof parts>, seconds: number, isClaimable: boolean, isClaimed: boolean): void {
  ui.needed.text = FrmTimeToStr(seconds, true);
  visible(ui.canGet, isClaimable);
  visible(ui.hasGet, isClaimed);
}

export class WndFestivalOnLineTbl extends BaseItemRenderer<typeof parts, ActLine> {
  override OnCreateTbl(): void {
    this.tap(this, () => this.OnBtnGift());
  }

  OnDataChg(): void {
    const { ArrItem, maxPrg } = this.data.AItem;
    const state = stateOfLine(this.data);
    const isClaimable = state === LineState.claimable;
    showGiftSlot(this.ui.gift, ArrItem[0], { shines: isClaimable, hasTip: !isClaimable, holder: this.ui.eft });
    showMarks(this.ui, maxPrg, isClaimable, state === LineState.claimed);
  }

  private OnBtnGift(): void {
    const state = stateOfLine(this.data);
    if (state === LineState.claimable) claimLine(this.data.AItem.id);
    else if (state === LineState.claimed) errorTip_strGet(LINE_CLAIMED_ALREADY);
  }
}

export class WndOnLineGift_tbl extends BaseItemRenderer<typeof parts, s_achieve_item> {
  override OnCreateTbl(): void {
    this.tap(this, () => this.OnBtnGift());
  }

  OnDataChg(): void {
    const { sk_id, sk_achieveItem, sk_goalVal } = this.data;
    const state = GetAchiState(sk_id);
    const shines = state === AchiState.claimable || state === AchiState.blocked;
    const gift = s_gift.Ins.QueryFirstItem(sk_achieveItem);
    if (!gift) return;
    showGiftSlot(this.ui.gift, gift, { shines, hasTip: state === AchiState.running, holder: this.ui.eft });
    showMarks(this.ui, sk_goalVal, state === AchiState.claimable, state === AchiState.claimed);
    setComponentGray(this.ui.g_gift, state === AchiState.claimed);
  }

  private OnBtnGift(): void {
    const state = GetAchiState(this.data.sk_id);
    if (state === AchiState.claimable) getWnd('WndOnLineGift').Claim(this.data.sk_id);
    else if (state === AchiState.claimed) errorTip_strGet(GIFT_CLAIMED_ALREADY);
    else if (state === AchiState.blocked) errorTip_strGet(EARLIER_GIFT_FIRST);
  }
}

registerView('WndFestivalOnLineTbl', WndFestivalOnLineTbl, parts, 'Activity_Festival_OnLinetblSkin');
registerView('WndOnLineGift_tbl', WndOnLineGift_tbl, parts, 'OnLineGift_tblSkin');
