import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { countdownText } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { PieceRequests } from './PieceRequests';
import { WickedEquipMgr } from './WickedEquipMgr';
import { levelBadge, showClaimCost, showUnclaimed } from './wickedViews';
import { POPUP_WITH_ITEMS } from './wickedWindows';

const TIME_LEFT = 440000691;

const parts = {
  img_wicked_lev: Image,
  equip_name: Label,
  equip_item: Component,
  costnum: Label,
  time: Label,
  btnGet: Button,
  btnGratis: Button,
};

/** A time-limited piece with its countdown. The player can claim it, for free or for a price. */
export class WndTipWickedEquipDrop extends UIBase<typeof parts> {
  static get Ins(): WndTipWickedEquipDrop {
    return singleton(this);
  }

  private mItemType = 0;
  private mIDEquip = 0;
  private readonly subscriptions = new Subscriptions(this);

  OpenTip(itemType: number, idEquip: number): void {
    this.mItemType = itemType;
    this.mIDEquip = idEquip;
    UIMgr.Ins.OpenWindow(WND.WndTipWickedEquipDrop);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => PieceRequests.Ins.claimByPaying(this.mIDEquip, this.thenClose()));
    this.tap(this.ui.btnGratis, () => PieceRequests.Ins.claimForFree(this.mIDEquip, this.thenClose()));
  }

  override OnInit(): void {
    this.ui.time.text = '';
    this.subscriptions.every(SECOND_MS, this.OnTimer);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const row = s_wicked_equip.Ins.Query(this.mItemType);
    if (!row) return;
    ui.img_wicked_lev.source = levelBadge(row.sk_lev);
    ui.equip_name.text = s_item_type.Ins.QueryName(this.mItemType);
    showUnclaimed(ui.equip_item, this.mItemType);
    showClaimCost(ui.costnum, row);
  }

  override OnHideWindow(): void {
    this.mItemType = this.mIDEquip = 0;
  }

  private OnTimer(): void {
    const left = (WickedEquipMgr.Ins.GetWEInfo(this.mIDEquip)?.expireTime ?? 0) - TimeSeviceGet.Ins.NowRelSec2;
    if (left > 0) this.ui.time.text = strFormat(TIME_LEFT, countdownText(left));
    else this.SimpleClose();
  }
}

registerWindow('WndTipWickedEquipDrop', WndTipWickedEquipDrop, parts, POPUP_WITH_ITEMS);
