import type { Parts } from '#core/ui/parts';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { actRange, registerActs } from '../frame/registry';
import { knownActsIn } from './tierLines';

/** Redraws at a change of any activity, as each may belong to the range. */
export const rangeSpec = (window: number): PageSpec => ({ window, redraw: { acts: 'any' } });
export const dailySpec = (window: number): PageSpec => ({ ...rangeSpec(window), countdown: { to: 'midnight', label: 'lbl_time' } });

/** A window that sells the packages of a range of activities, one after the other. */
export abstract class RangePage<P extends Parts = Parts> extends ActPage<P> {
  protected mBeginAct = 0;
  protected mEndAct = 0;

  /** Opens nothing while the function `getway` is closed. The player is told why. */
  Open(begin: number, end = 0, getway = 0): void {
    if (!FuncOpen(getway, true)) return;
    this.mBeginAct = begin;
    this.mEndAct = end || this.defaultEnd(begin);
    super.OpenWnd(begin);
  }

  /** The opening that hubs call: they give the first activity of the range, and no last one. */
  override OpenWnd(actId = 0, _flag = false, extra?: unknown): void {
    this.Open(actId, 0, typeof extra === 'number' ? extra : 0);
  }

  /** Whether a range has something to show. A bound of 0 stands for the page's own. */
  abstract GetIsHaveAct(begin?: number, end?: number): boolean;

  GetAllActInfo(begin = 0, end = 0): ActInfo[] {
    return knownActsIn(begin || this.mBeginAct, end || this.mEndAct);
  }

  ReloginClearData(): void {
    this.mBeginAct = this.mEndAct = 0;
  }

  protected defaultEnd(begin: number): number {
    return begin;
  }
}

/** Registers a range of activities. Its button in the city belongs to the first of them. */
export function registerRange(page: { readonly Ins: Pick<RangePage, 'Open' | 'GetIsHaveAct'> }, begin: number, end = begin): void {
  registerActs(begin, {
    ownWindow: () => page.Ins.Open(begin, end, Func.rechargeGifts),
    entrance: {
      shown: () => FuncOpen(Func.rechargeGifts) && page.Ins.GetIsHaveAct(begin, end),
      dot: () => actRange(begin, end).some((actId) => ActInfoMgr.Ins.QueryIsCanGet(actId)),
    },
  });
}
