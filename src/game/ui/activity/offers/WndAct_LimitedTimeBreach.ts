import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncPreShow } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { listedActs } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { breachParts, breachTime, showBreach, showBreachHero } from './breachOffers';
import { OfferPage } from './OfferPage';
import { BREACH_GROUP, Offers } from './offerKinds';
import { TimeLimitedGiftMgr } from './TimeLimitedGiftMgr';

/** The page of an offer that follows a hero's breakthrough. */
export class WndAct_LimitedTimeBreach extends OfferPage<typeof breachParts> {
  static get Ins(): WndAct_LimitedTimeBreach {
    return singleton(this);
  }

  protected readonly spec = this.offerSpec(WND.WndAct_LimitedTimeBreach, listedActs(Offers.breach), breachTime);

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnDtl, () => showBreachHero(this.mActID));
  }

  protected override showOwn(info: ActInfo): void {
    showBreach(this.ui, info, 0);
  }
}

registerWindow('WndAct_LimitedTimeBreach', WndAct_LimitedTimeBreach, breachParts);
registerActs(Offers.breach, { page: 'WndAct_LimitedTimeBreach' });
registerEntrance(Func.breachOffers, {
  open: () => getWnd('WndActMain').OpenWnd(BREACH_GROUP),
  shown: (func) => FuncPreShow(func) && TimeLimitedGiftMgr.Ins.GetBreachEarliestEndTime() > 0,
  end: () => TimeLimitedGiftMgr.Ins.GetBreachEarliestEndTime(),
  heroOffer: () => TimeLimitedGiftMgr.Ins.GetBreachEarliest()?.ActID ?? 0,
});
