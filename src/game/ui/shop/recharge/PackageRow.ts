import { strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev, type s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { sk_relRmb } from '#game/ui/common/money';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { RechargeMgr } from './RechargeMgr';

const FOUR_FOLD = 320000058;
const TWO_FOLD = 320000084;
/** The text for a bonus: after "60" it adds "+240". */
export const AND_BONUS = 320000059;

/** Channels with coins of their own, and the text ids of the coins' names. Ten coins are worth one unit of money. */
const COINS: Readonly<Record<number, number | undefined>> = { 157: 10400008, 117: 10410015 };
const FIRST_PURCHASE_BONUS = 4;

/** Lists of packages are redrawn after these events. */
export const PACKAGE_EVENTS = [Evt.playerFlagsChanged, Evt.rechargePackagesRedraw, Evt.rechargeLogArrived];

export const listedPackages = (): number[] => s_rmbpackage_lev.Ins.QueryArr().flatMap((row) => (row.sk_hide ? [] : [row.sk_lev_id]));

export const iconOfPackage = ({ sk_lev_id }: s_rmbpackage_lev_item): string => `ywmain001_21_${sk_lev_id}_png`;

export function listedPriceOf(row: s_rmbpackage_lev_item): string {
  const coins = COINS[gGameCfg.sdkType];
  return coins ? 10 * Math.floor(row.sk_rmb / 100) + strGet(coins) : sk_relRmb(row);
}

export const packageRowParts = {
  g_main: UIComponent,
  rmb_icon: Image,
  rmb_num: Label,
  emoney_num: Label,
  g_mult: UIComponent,
  mult_num: Label,
  g_four: UIComponent,
  g_extra: UIComponent,
  g_icon: UIComponent,
  extra_icon: Image,
  extra_num: Label,
};

/** A package of diamonds, by its id, with its price and its bonus. */
export abstract class PackageRow extends BaseItemRenderer<typeof packageRowParts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_main, () => this.buy());
    this.tap(this.ui.extra_icon, () => {
      const row = s_rmbpackage_lev.Ins.Query(this.data);
      const extra = row && this.extraOf(row);
      if (extra) getWnd('WndTipItemInfo').OpenFor(extra.itemType, false);
    });
  }

  OnDataChg(): void {
    const { ui } = this;
    const row = s_rmbpackage_lev.Ins.Query(this.data);
    if (!row) return;
    ui.rmb_icon.source = iconOfPackage(row);
    ui.rmb_num.text = listedPriceOf(row);
    this.showBonus(row);

    const extra = this.extraOf(row);
    visible(ui.g_extra, !!s_gift.Ins.QueryFirstItem(row.sk_guild_gift_id));
    visible(ui.g_icon, !!extra);
    if (!extra) return;
    ui.extra_icon.source = IconInfoMgr.Ins.QueryItem(extra.itemType);
    ui.extra_num.text = String(extra.itemNum);
  }

  protected abstract buy(): void;
  /** The extra item that is shown beside the package. */
  protected abstract extraOf(row: s_rmbpackage_lev_item): ItemBase | undefined;
  /** Whether to show that the first purchase gives four times as much. */
  protected abstract isFourFold(row: s_rmbpackage_lev_item): boolean;
  protected abstract withBonus(diamonds: number, bonus: number): string;

  /** A text with the multiplied diamonds, while the four-fold recharge is running. Undefined leaves the number as it is. */
  protected multiplied(_diamonds: number): string | undefined {
    return undefined;
  }

  private showBonus(row: s_rmbpackage_lev_item): void {
    const { ui } = this;
    const { sk_lev_id: id, sk_emoney: diamonds } = row;
    const bought = RechargeMgr.Ins.GetRechargeCount(id);
    const isFirst = !bought && this.isFourFold(row);
    const hasBonus = isFirst || bought < row.sk_extra_emoney_times;
    const isMultiplied = RechargeMgr.Ins.CheckActFourRate(id);
    const usual = hasBonus ? this.withBonus(diamonds, isFirst ? FIRST_PURCHASE_BONUS * diamonds : diamonds) : String(diamonds);

    ui.emoney_num.text = (isMultiplied && this.multiplied(diamonds)) || usual;
    ui.mult_num.text = strGet(isFirst ? FOUR_FOLD : TWO_FOLD);
    visible(ui.g_mult, hasBonus && !isMultiplied);
    visible(ui.g_four, isMultiplied);
  }
}
