import { strGet } from '#core/base/strings';
import { each, type NoParts, optional, type Parts, type Ui } from '#core/ui/parts';
import type { ActInfo } from '#game/model/ActInfo';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ActPage } from '../frame/page/ActPage';
import { buyInAct, hasPackage, packOfLines } from '../frame/page/offers';
import { buysLeftOf, itemsOfPack, type Pack, priceOfPack } from '../frame/page/packs';

const BOUGHT_OUT = 10000343;

export const countedPackParts = { item: each(optional(Component), 0, 3), btnBuy: Button, left_time: Label };

/** A window that sells one package as many times as its activity has lines. It closes at the activity's end. */
export abstract class CountedPackPage<P extends Parts = NoParts> extends ActPage<P & typeof countedPackParts> {
  Open(): void {
    this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.common.btnBuy, () => this.OnBtnBuy());
  }

  override OnUpdateUI(): void {
    const { pack } = this;
    if (!pack) return;
    const { item: slots, btnBuy } = this.common;
    showRewards(slots, itemsOfPack(pack));
    btnBuy.enabled = buysLeftOf(pack) > 0;
    btnBuy.label = btnBuy.enabled ? priceOfPack(pack.packageId) : strGet(BOUGHT_OUT);
  }

  protected abstract packageOf(info: ActInfo): number;

  /** The pack that is sold. Undefined until the activity and its package are known. */
  protected get pack(): Pack | undefined {
    const { info } = this;
    const first = info?.ArrActItem.at(0);
    if (!info || !first || !hasPackage(this.packageOf(info))) return undefined;
    return { ...packOfLines(info, this.packageOf(info)), items: first.ArrItem };
  }

  private OnBtnBuy(): void {
    const { pack } = this;
    if (pack && buysLeftOf(pack) > 0) buyInAct(this.mActID, pack.packageId);
  }

  private get common(): Ui<typeof countedPackParts> {
    return this.ui as Ui<typeof countedPackParts>;
  }
}
