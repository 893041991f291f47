/*
 * Draws one package of the recharge offer: its icon, its price, the multiplied diamonds and the
 * mark of recommendation. It decides nothing itself; WndActFourRecharge passes in the row and both
 * flags, and calls `show` again on each update, so every call sets the visibility of both marks
 * anew.
 */
import { strFormat } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { loopWhile } from '#game/ui/common/loopWhile';
import { AND_BONUS, iconOfPackage, listedPriceOf } from '#game/ui/shop/recharge/PackageRow';
import { RechargeMgr } from '#game/ui/shop/recharge/RechargeMgr';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const RECOMMENDED_EFFECT = 'ui_cztj01';

const parts = {
  g_main: UIComponent,
  rmb_icon: Image,
  rmb_num: Label,
  emoney_num: Label,
  g_four: UIComponent,
  /** The mark of the recommended package. */
  g_tj: UIComponent,
  first_eff3: UIComponent,
};

/** A package of the four-fold recharge. */
export class FourFoldPackage extends ComponentEx<typeof parts> {
  show(row: s_rmbpackage_lev_item, { isMultiplied, isRecommended }: { isMultiplied: boolean; isRecommended: boolean }): void {
    const { ui } = this;
    ui.rmb_icon.source = iconOfPackage(row);
    ui.rmb_num.text = listedPriceOf(row);
    // The bonus is what comes on top of the normal amount, hence the minus 1: with 100 diamonds
    // and a multiple of 4, the label has 100 followed by the bonus text for 300.
    if (isMultiplied) ui.emoney_num.text = row.sk_emoney + strFormat(AND_BONUS, row.sk_emoney * (RechargeMgr.Ins.ActMultiple - 1));
    visible(ui.g_four, isMultiplied);
    visible(ui.g_tj, isRecommended);
    loopWhile(isRecommended, ui.first_eff3, RECOMMENDED_EFFECT);
  }
}

registerView('FourFoldPackage', FourFoldPackage, parts, 'FourRecharge_packageSkin');
