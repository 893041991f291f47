import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import type { Heard } from '#game/msg/EventData';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { goodsParts, showGoods } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { breachParts, breachTime, showBreach, showBreachHero } from './breachOffers';
import { buyOffer } from './OfferPage';
import { goodsOfOffer, isBoughtOut } from './offerKinds';

const parts = { ...breachParts, ...goodsParts, btnBuy: Button };

/** Pops up with the offer that follows a hero's breakthrough. It sells one step of it, and closes when that is bought. */
export class WndLimitedTimeBreach extends ActPage<typeof parts> {
  static get Ins(): WndLimitedTimeBreach {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndLimitedTimeBreach,
    countdown: { ...breachTime, to: (info) => (info && !isBoughtOut(info) ? msUntil(info.endTime) : 0) },
  };

  /** The offer that the player has left for a look at its hero. */
  private leftAct = 0;

  Open(actId: number): void {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    this.leftAct = 0;
    if (info && !isBoughtOut(info)) this.OpenWnd(actId);
  }

  /** Called when the hero window has closed. */
  OpenTmp(): void {
    if (this.leftAct) this.Open(this.leftAct);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => buyOffer(this.info));
    this.tap(this.ui.btnDtl, () => this.OnBtnDtl());
  }

  override OnInit(): void {
    this.AddObserver(Evt.activityChanged, this.OnActChanged);
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    showGoods(ui, goodsOfOffer(info, info.curPrg));
    showBreach(ui, info, info.curPrg);
    ui.btnBuy.label = priceOfPack(info.u32Param2);
  }

  ReloginClearData(): void {
    this.leftAct = 0;
  }

  private OnActChanged({ data: actId }: Heard<'activityChanged'>): void {
    if (actId === this.mActID) this.SimpleClose();
  }

  private OnBtnDtl(): void {
    showBreachHero(this.mActID);
    this.leftAct = this.mActID;
    this.SimpleClose();
  }
}

registerWindow('WndLimitedTimeBreach', WndLimitedTimeBreach, parts, { need_black: true, ani: true, opensByItself: true });
