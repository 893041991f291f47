import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_config } from '#game/data/tables/s_config';
import { s_void_explore } from '#game/data/tables/s_void_explore';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { showFirstGift } from '../parts/showFirstGift';
import { showSailor } from '../voyage/heroPicker';
import { showQualityStars } from '../voyage/qualities';
import { showPriced } from '../voyage/voyageRules';
import { GetRealBG, voidStarOf } from './exploration';
import type { VoidVoyageInfo } from './ZXVoidVoyageMgr';

const FINISH_FOR = 22000060;
const FINISHED = 320000030;
const TOO_FEW_DIAMONDS = 10000173;

const parts = {
  qua_bg: Image,
  qua_desc: Label,
  star: each(Image, 0, 2),
  voyage_name: Label,
  item: Component,
  card1: Component,
  time_desc: Label,
  time_bar: ProgressBar,
  btnSpeed: Button,
  flagfinish: UIComponent,
};

/** A mission of the void voyages. */
export class Wnd_VoidVoyageListTbl extends BaseItemRenderer<typeof parts, VoidVoyageInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnSpeed, () => this.OnBtnSpeed());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { eventID, quality, arrCard } = this.data;
    const event = s_void_explore.Ins.Query(eventID);
    const look = ZX_GLOBAL.VoidVoyageShowData[quality];
    if (!event || !look) return;
    ui.voyage_name.text = event.sk_name;
    ui.qua_desc.text = look.desc;
    ui.qua_bg.source = `ywbg942_${GetRealBG(quality)}_png`;
    showQualityStars([...ui.star], look.star, voidStarOf(quality));
    showFirstGift(ui.item, event.sk_package_id);
    showSailor(ui.card1, arrCard);
    this.OnUpdateTime();
  }

  OnUpdateTime(): void {
    const { ui, secondsToGo, cost } = this;
    const runTime = s_void_explore.Ins.Query(this.data.eventID)?.sk_run_time;
    ui.flagfinish.visible = !secondsToGo;
    ui.time_desc.text = secondsToGo ? countdownText(secondsToGo) : strGet(FINISHED);
    ui.time_bar.value = secondsToGo && runTime ? (100 * secondsToGo) / runTime : 100;
    if (secondsToGo) showPriced(ui.btnSpeed, strFormat(FINISH_FOR, cost), Item.diamonds);
    else showPriced(ui.btnSpeed, strGet(FINISHED));
  }

  private get secondsToGo(): number {
    return Math.max(0, this.data.time - TimeSeviceGet.Ins.NowSec);
  }

  /** The price in diamonds for finishing the mission now. A minute that has begun costs nothing. */
  private get cost(): number {
    return s_config.Ins.QueryVal('VOID_SPEED_COST_EMONEY') * Math.floor(this.secondsToGo / 60);
  }

  private OnBtnSpeed(): void {
    const { cost } = this;
    const voyages = getWnd('Wnd_VoidVoyage');
    if (!this.secondsToGo) voyages.Complete(this.data.id);
    else if (cost > amountHeld(Item.diamonds)) errorTip_strGet(TOO_FEW_DIAMONDS);
    else if (voyages.Tip) getWnd('WndSpeedConfirm').Open(this.data.id, cost);
    else voyages.Complete(this.data.id, true);
  }
}

registerView('Wnd_VoidVoyageListTbl', Wnd_VoidVoyageListTbl, parts, 'Void_VoyageList_tblSkin');
