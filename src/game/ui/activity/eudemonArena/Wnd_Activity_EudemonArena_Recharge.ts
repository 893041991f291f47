import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { msUntil } from '#game/model/packedTimes';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { DAY_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { isClaimableLine } from '../frame/page/lines';
import { diamondsOfPack, goodsParts, hasPackage, type LineOffer, showGoods, showOfferBtn, takeOffer } from '../frame/page/offers';
import { registerActs } from '../frame/registry';
import { DAILY_PACKS } from './arenaActs';

const parts = { ...goodsParts, g_item99: Group, item99: Component, itemName99: Label, img_done: UIComponent, btnBuy: Button };

/** The arena's pack of the day. It is bought, and then claimed. */
export class Wnd_Activity_EudemonArena_Recharge extends ActPage<typeof parts> {
  static get Ins(): Wnd_Activity_EudemonArena_Recharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.Wnd_Activity_EudemonArena_Recharge,
    act: DAILY_PACKS,
    countdown: { to: 'midnight', label: 'lbl_time' },
  };

  Open(): void {
    this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.today && takeOffer(this.today));
  }

  override OnUpdateUI(): void {
    const { ui, today } = this;
    if (!today || !hasPackage(today.packageId)) return;
    const isDone = !!this.info?.i64FlagExtra1 && !isClaimableLine(today);
    visible(ui.img_done, isDone);
    visible(ui.btnBuy, !isDone);
    showOfferBtn(ui.btnBuy, today);
    item.SetBase(ui.item99, diamondsOfPack(today.packageId));
    ui.itemName99.text = `${item.GetName(Item.diamonds)} x${diamondsOfPack(today.packageId, true).itemNum}`;
    visible(ui.g_item99, true);
    showGoods(ui, today.AItem.ArrItem);
  }

  /** Days count from the activity's start, not from midnight. */
  private get today(): LineOffer | undefined {
    const { info } = this;
    const AItem = info?.ArrActItem[Math.floor(-msUntil(info.startTime) / DAY_MS)];
    return AItem && { ActID: DAILY_PACKS, AItem, packageId: AItem.u32Param2 };
  }
}

registerWindow('Wnd_Activity_EudemonArena_Recharge', Wnd_Activity_EudemonArena_Recharge, parts);
registerActs(DAILY_PACKS, { page: 'Wnd_Activity_EudemonArena_Recharge' });
