import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { firstOpenAct, type PageSpec } from '../frame/page/ActPage';
import { diamondsOfPack } from '../frame/page/offers';
import { buysLeftOf, itemsOfPack } from '../frame/page/packs';
import { registerActs } from '../frame/registry';
import { Offers } from '../offers/offerKinds';
import { CountedPackPage, countedPackParts } from './CountedPackPage';

const parts = { ...countedPackParts, left_num: Label, nRate: Label };

/** A pack with several times the diamonds of its price. */
export class WndAct_SurpriseOrder extends CountedPackPage<typeof parts> {
  static get Ins(): WndAct_SurpriseOrder {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_SurpriseOrder,
    act: firstOpenAct(Offers.surpriseOrder),
    countdown: { to: 'end', form: 'clock' },
  };

  /** Whether it is bought out. */
  IsBuy(actId: number): boolean {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    return !!info && info.curPrg >= info.ArrActItem.length;
  }

  isAct(actId: number): boolean {
    return Offers.surpriseOrder.includes(actId);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    const { ui, pack } = this;
    if (!pack) return;
    const own = diamondsOfPack(pack.packageId).itemNum;
    ui.left_num.text = String(buysLeftOf(pack));
    ui.nRate.text = own ? String(itemsOfPack(pack)[0].itemNum / own) : '';
  }

  protected packageOf({ u32Param4 }: ActInfo): number {
    return u32Param4;
  }
}

registerWindow('WndAct_SurpriseOrder', WndAct_SurpriseOrder, parts, DIALOG);
registerActs(Offers.surpriseOrder, { page: 'WndAct_SurpriseOrder', onlyDot: (actId) => !WndAct_SurpriseOrder.Ins.IsBuy(actId) });
