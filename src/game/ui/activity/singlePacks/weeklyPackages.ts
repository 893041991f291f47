import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { buyInAct, diamondsThen, hasPackage } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { registerActs } from '../frame/registry';

const ALREADY_BOUGHT = 10000306;

const WEEKLY = 2552;
const AFTER_MERGE = 2553;

/** The first extra names the package, the second the gift that is shown. */
const isOffered = (info: ActInfo): boolean => !!info.i64FlagExtra1 && !!info.i64FlagExtra2;
const isBought = (info?: ActInfo): boolean => !!info?.i64Flag.toNumber();

/** `item1` shows the diamonds. */
const parts = { item1: optional(Component), item: each(optional(Component), 2, 5), btnGet: Button };

/** A package that is bought once a week. The window closes with the purchase. */
abstract class WeeklyPackage extends ActPage<typeof parts> {
  /** The event that is raised when its activity has been updated. */
  protected abstract get updated(): number;

  Open(): void {
    const { info } = this;
    if (!ActInfoMgr.Ins.IsOpen(this.mActID) || !info || !isOffered(info)) return;
    if (isBought(info)) errorTip_strGet(ALREADY_BOUGHT);
    else this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => buyInAct(this.mActID, this.info?.i64FlagExtra1 ?? 0));
  }

  override OnInit(): void {
    this.AddObserver(this.updated, this.closeIfBought);
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    if (!isOffered(info)) this.SimpleClose();
    ui.btnGet.enabled = !isBought(info);
    const { i64FlagExtra1: packageId, i64FlagExtra2: gift } = info;
    if (!hasPackage(packageId)) return;
    ui.btnGet.label = priceOfPack(packageId);
    if (ui.item1) showRewards([ui.item1], diamondsThen(packageId, []));
    showRewards(ui.item, s_gift.Ins.Query(gift));
  }

  private closeIfBought(): void {
    if (isBought(this.info)) this.SimpleClose();
  }
}

export class WndAct_Reopen_Thing extends WeeklyPackage {
  static get Ins(): WndAct_Reopen_Thing {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_Reopen_Thing, act: WEEKLY, countdown: 'end' };

  protected get updated(): number {
    return Evt.activity2552Updated;
  }
}

export class WndAct_Reopen_Merge extends WeeklyPackage {
  static get Ins(): WndAct_Reopen_Merge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_Reopen_Merge, act: AFTER_MERGE, countdown: 'end' };

  protected get updated(): number {
    return Evt.activity2553Updated;
  }
}

registerWindow('WndAct_Reopen_Thing', WndAct_Reopen_Thing, parts, DIALOG);
registerWindow('WndAct_Reopen_Merge', WndAct_Reopen_Merge, parts, DIALOG);
registerActs(WEEKLY, { ownWindow: () => WndAct_Reopen_Thing.Ins.Open() });
registerActs(AFTER_MERGE, { ownWindow: () => WndAct_Reopen_Merge.Ins.Open() });
