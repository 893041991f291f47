/*
 * Offers the configured recharge packages and starts the purchase of the one that is tapped.
 * `OnUpdateUI` pairs each package id with a panel, hands the panel its table row and flags, and
 * ties its tap to `AddRmbByLev`. That method buys the recommended package at once and puts a
 * confirmation before the others. The countdown's tick also watches the activity's info and closes
 * the window.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getWnd } from '#game/ui/getWnd';
import { RechargeMgr } from '#game/ui/shop/recharge/RechargeMgr';
import { WND } from '#game/ui/windows';
import { Act } from '#wire/Act';
import { ConfirmKey } from '#wire/ConfirmKey';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { FourFoldPackage } from './FourFoldPackage';

const REALLY_A_SMALLER_ONE = 440000592;

/**
 * The last id in the configured list is the recommended one, so the order of that list matters.
 * With an empty list `at(-1)` is undefined and no package matches.
 */
const isRecommended = (packageId: number): boolean => packageId === ZX_GLOBAL.FOUR_RECHARGE_LEV.at(-1);

const parts = { recharge: each(FourFoldPackage, 1, 4) };

/** The packages of which the player may buy one with its diamonds multiplied. It closes when he has. */
export class WndActFourRecharge extends ActPage<typeof parts> {
  static get Ins(): WndActFourRecharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActFourRecharge,
    act: Act.fourFoldRecharge,
    countdown: { to: 'end', onTick: () => this.info?.i64FlagExtra1 && this.CloseWnd() },
  };

  Open(): void {
    if (ActInfoMgr.Ins.IsOpen(Act.fourFoldRecharge)) this.OpenWnd();
  }

  /** Whether a package would be multiplied. */
  isOpenFour(packageId: number): boolean {
    return RechargeMgr.Ins.CheckActFourRate(packageId);
  }

  override OnUpdateUI(): void {
    if (!this.info) return;
    // The panels count from 1 and the list from 0, so entry 0 goes to `recharge[1]` and entry 3 to
    // `recharge[4]`.
    for (const [i, packageId] of ZX_GLOBAL.FOUR_RECHARGE_LEV.entries()) this.SetRmbRechargeInfo(this.ui.recharge[i + 1], packageId);
  }

  private SetRmbRechargeInfo(panel: FourFoldPackage, packageId: number): void {
    const row = s_rmbpackage_lev.Ins.Query(packageId);
    // An id without a table row leaves its panel as it was and adds no tap.
    if (!row) return;
    panel.show(row, { isMultiplied: this.isOpenFour(packageId), isRecommended: isRecommended(packageId) });
    this.tap(panel.ui.g_main, () => this.AddRmbByLev(packageId));
  }

  /** The offer can be used only once. A player who would use it for a smaller package is asked first. */
  private AddRmbByLev(packageId: number): void {
    const buy = () => getWnd('WndAddrmb').OnAddrmb(packageId);
    if (isRecommended(packageId)) buy();
    else
      tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(strGet(REALLY_A_SMALLER_ONE))
        .SetCostWarn(true)
        .SetCheckType(ConfirmKey.fourFoldRecharge)
        .SetCbFunc(buy)
        .OpenWnd();
  }
}

registerWindow('WndActFourRecharge', WndActFourRecharge, parts, DIALOG);
