import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CalcuEmoney } from '#game/ui/common/main/rewards';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { buyInAct } from '../frame/page/offers';
import { claimAll } from '../frame/page/requests';

const BUYS_LEFT = 22000300;
const FROM_VIP = 22000227;
const NONE_LEFT = 22000228;
const VIP_TOO_LOW = 22000229;
const FREE = 714400001;

/** Packs that are claimed, not bought. */
export const FREE_PACKS: readonly number[] = [624, 625, 626];

export interface DailyPack {
  /** The price as it is shown. */
  readonly rmb: string;
  readonly emoney: number;
  readonly actInfo: ActInfo;
}

function buysLeft({ ActID, ArrActItem, curPrg }: ActInfo): number {
  return FREE_PACKS.includes(ActID) ? Number(!ActInfoMgr.Ins.QueryIsDone(ActID)) : Math.max(0, ArrActItem.length - curPrg);
}

/** A VIP pack needs the VIP level that has the same number as its package. */
const lacksVipLevel = ({ ActID, u32Param2 }: ActInfo): boolean =>
  ActID >= 20001 && ActID <= 20099 && ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) < u32Param2;

const isDiamonds = ({ itemType }: ItemBase): boolean => itemType === Item.diamonds;

/** `p` shows the diamonds, `p0` to `p2` the other items. */
const parts = { title: Label, desc: Label, p: Component, others: each(Component, 0, 2, 'p#'), btn_do: Button };

/** A pack of the day. Its button turns grey when it cannot be had, and then says why. */
export class WndAct_CyclicEeveryDayPay_tbl extends BaseItemRenderer<typeof parts, DailyPack> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_do, () => this.OnBtnDo());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { actInfo, rmb, emoney } = this.data;
    const items = CalcuEmoney(actInfo.ArrActItem.at(0)?.ArrItem ?? [], emoney);
    const left = buysLeft(actInfo);
    ui.title.text = lacksVipLevel(actInfo) ? strFormat(FROM_VIP, actInfo.u32Param2) : strFormat(BUYS_LEFT, left);
    ui.desc.text = actInfo.title;
    showRewards([ui.p], items.filter(isDiamonds));
    showRewards(
      ui.others,
      items.filter((one) => !isDiamonds(one)),
    );
    ui.btn_do.label = FREE_PACKS.includes(actInfo.ActID) ? strGet(FREE) : rmb;
    setComponentGray(ui.btn_do, !left || lacksVipLevel(actInfo));
  }

  private OnBtnDo(): void {
    const { actInfo } = this.data;
    if (!buysLeft(actInfo)) errorTip_strGet(NONE_LEFT);
    else if (lacksVipLevel(actInfo)) errorTip_strGet(VIP_TOO_LOW);
    else if (FREE_PACKS.includes(actInfo.ActID)) claimAll(actInfo.ActID);
    else buyInAct(actInfo.ActID, actInfo.u32Param2);
  }
}

registerView('WndAct_CyclicEeveryDayPay_tbl', WndAct_CyclicEeveryDayPay_tbl, parts, 'CyclicAct_Dailypackage_tblSkin');
