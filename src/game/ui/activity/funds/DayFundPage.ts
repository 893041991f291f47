import { strGet } from '#core/base/strings';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { FrmTimeToStr2 } from '#game/model/timeTexts';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActPage } from '../frame/page/ActPage';
import { ActWndCloseMgr } from '../frame/page/ActWndCloseMgr';
import type { CountdownSpec } from '../frame/page/Countdown';
import { priceOfPack } from '../frame/page/packs';
import { endOfSale, hasFreeFundDay } from './fundDays';

export const dayFundParts = {
  btnBuy: Button,
  descBtn: Label,
  imgDesc: Image,
  getTime: Label,
  gDescBuy: UIComponent,
  buyTime: Label,
  btnRule: Button,
};

/** A fund as it stands for the player. */
export interface FundSale {
  readonly packageId: number;
  readonly isBought: boolean;
  /** Milliseconds until the sale ends; undefined when it does not. */
  readonly msLeftToBuy?: number;
}

/** The page of a fund that pays once a day. */
export abstract class DayFundPage<P extends Parts = NoParts> extends ActPage<P & typeof dayFundParts> {
  /** The text id for the buy button when the fund is bought. */
  protected abstract readonly boughtText: number;
  protected abstract saleOf(info: ActInfo): FundSale;

  abstract OnBtnBuy(): void;

  GetFlag(actId: number): boolean {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    return !!info && this.saleOf(info).isBought && hasFreeFundDay(info);
  }

  /** In milliseconds, to be compared with `now`. */
  EndBuyDate(info: ActInfo): number {
    return endOfSale(info);
  }

  override OnCreateWindow(): void {
    this.tap(this.common.btnBuy, () => this.OnBtnBuy());
  }

  /** Counts down to the fund's end in days, hours and minutes, and to the end of its sale by the second. */
  protected countdownOfFund(): CountdownSpec {
    return { to: 'end', label: 'getTime', form: (left) => FrmTimeToStr2(left, false, 3, true), onTick: () => this.showSaleTime() };
  }

  protected showSale(): void {
    if (!this.info) return;
    const { btnBuy, descBtn } = this.common;
    const { packageId, isBought } = this.saleOf(this.info);
    visible(descBtn, !isBought);
    btnBuy.enabled = !isBought;
    btnBuy.label = isBought ? strGet(this.boughtText) : priceOfPack(packageId);
  }

  private showSaleTime(): void {
    const left = this.info && this.saleOf(this.info).msLeftToBuy;
    visible(this.common.gDescBuy, left !== undefined);
    if (left === undefined) return;
    if (left > 0) this.common.buyTime.text = FrmTimeToStr2(left, false, 4);
    else ActWndCloseMgr.Ins.DoClose(this.spec.window);
  }

  private get common(): Ui<typeof dayFundParts> {
    return this.ui as Ui<typeof dayFundParts>;
  }
}
