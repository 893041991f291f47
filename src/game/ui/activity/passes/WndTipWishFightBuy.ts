/*
 * Prepares the offer of one of two passes for the shared totals window. OpenWnd notes which pass
 * is meant, and `sale` reads that to choose the pass with its tasks, find the package through the
 * pass's activity and mark which paid gifts are already reached.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { PassTask } from '#game/data/bases/PassTasks';
import { s_combat_fight_order_task } from '#game/data/tables/s_combat_fight_order_task';
import { s_gift } from '#game/data/tables/s_gift';
import { s_wish_fight_order_task } from '#game/data/tables/s_wish_fight_order_task';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { WND } from '#game/ui/windows';
import { diamondsOfPack, hasPackage } from '../frame/page/offers';
import { type PassSale, soldAs, TOTALS_WINDOW, TotalsWindow, TotalTbl, totalsParts } from '../ladder/TotalsWindow';
import { totalsOf } from '../ladder/totals';
import { ZxQuickFightMgr, ZxWishFightMgr } from './orderPasses';

export enum TipPass {
  wish = 0,
  combat = 1,
}

export class WndTipWishFightButTbl extends TotalTbl {}

const parts = { ...totalsParts, DataList0: rows(WndTipWishFightButTbl), DataList1: rows(WndTipWishFightButTbl) };

/** Sells the paid track of the wish pass or the combat pass. */
export class WndTipWishFightBuy extends TotalsWindow {
  static get Ins(): WndTipWishFightBuy {
    return singleton(this);
  }

  private type = TipPass.wish;

  OpenWnd(type = TipPass.wish): void {
    // Must be set before the window opens, because `sale` depends on it.
    this.type = type;
    UIMgr.Ins.OpenWindow(WND.WndTipWishFightBuy);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndTipWishFightBuy);
  }

  /**
   * The window is a singleton, so the chosen pass would otherwise outlast the login.
   */
  ReloginClearData(): void {
    this.type = TipPass.wish;
  }

  protected get sale(): PassSale | undefined {
    const isWish = this.type === TipPass.wish;
    const [pass, tasks] = isWish ? [ZxWishFightMgr.Ins, s_wish_fight_order_task.Ins] : [ZxQuickFightMgr.Ins, s_combat_fight_order_task.Ins];
    const packageId = ActInfoMgr.Ins.QueryActInfo(pass.mActID)?.u32Param2 ?? 0;
    // Without a package there is nothing to sell, and the result is undefined.
    if (!hasPackage(packageId)) return undefined;
    // The combat pass has a step for each quick fight.
    const isReached = (task: PassTask, position: number) => (isWish ? !pass.IsLock(task) : position < pass.TaskValue);
    // For the combat pass the position in the table counts: a `TaskValue` of 3 reaches positions
    // 0, 1 and 2. The rows must therefore come in the order of the steps.
    const steps = tasks.GetArr().map((task, i) => ({ items: s_gift.Ins.Query(task.sk_pay_gift), isReached: isReached(task, i) }));
    // The package's diamonds are passed apart from the steps, since they depend on no progress.
    return { ...soldAs(packageId, pass.mActID), totals: totalsOf([diamondsOfPack(packageId)], steps), isBought: pass.IsBuy };
  }
}

registerView('WndTipWishFightButTbl', WndTipWishFightButTbl, {});
registerWindow('WndTipWishFightBuy', WndTipWishFightBuy, parts, TOTALS_WINDOW);
