/** The packs for what a player has achieved in the towers, in the biographies and against a boss. */
import { singleton } from '#core/host/singleton';
import { each, type NoParts, type Parts } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { s_order_act } from '#game/data/tables/s_order_act';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { setComponentGray } from '#game/ui/common/main/colours';
import { towerOfType } from '#game/ui/pve/elementTower/towers';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { LocalAct } from '#wire/LocalAct';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { OfferPage } from './OfferPage';
import { Offers } from './offerKinds';

abstract class Act_PassMapGiftMain<P extends Parts = NoParts> extends OfferPage<P> {
  protected passMapSpec(window: number, act?: PageSpec['act']): PageSpec {
    return this.offerSpec(window, act, { label: 'leftTime', form: 'clock' });
  }
}

export class WndActTimeLimitBoss extends Act_PassMapGiftMain {
  static get Ins(): WndActTimeLimitBoss {
    return singleton(this);
  }

  protected readonly spec = this.passMapSpec(WND.WndActTimeLimitBoss);
}

export class WndActHeroicBiographyMain extends Act_PassMapGiftMain {
  static get Ins(): WndActHeroicBiographyMain {
    return singleton(this);
  }

  protected readonly spec = this.passMapSpec(WND.WndActHeroicBiographyMain);
}

const towerParts = { img_bg: Image, btnTab: each(ToggleButton, 1, 4) };

/** The gifts of the four towers, with a tab for each tower. */
export class WndActElementTowerMain extends Act_PassMapGiftMain<typeof towerParts> {
  static get Ins(): WndActElementTowerMain {
    return singleton(this);
  }

  /** The offer that the hub asks for may be over while those of other towers go on. */
  protected readonly spec = this.passMapSpec(WND.WndActElementTowerMain, (given) =>
    given !== LocalAct.elementTower && ActInfoMgr.Ins.IsOpen(given) ? given : this.GetActId(),
  );

  /** The first offer that the player has; 0 for none. */
  GetActId(): number {
    return Offers.elementTower.find(isOffered) ?? 0;
  }

  IsOpen(): boolean {
    return !!this.GetActId();
  }

  /** The camp of an offer, from 1; 0 if the player doesn't have the offer. */
  GetCamp(actId: number): number {
    return isOffered(actId) ? campOf(actId) : 0;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnTab, (camp) => {
      this.mActID = this.offerOfCamp(camp) ?? this.mActID;
      this.redraw();
    });
  }

  protected override showOwn(): void {
    const shown = campOf(this.mActID);
    if (shown) this.ui.img_bg.source = `yw060_${shown}_jpg`;
    for (const [camp, tab] of this.ui.btnTab.entries()) {
      tab.selected = camp === shown;
      tab.enabled = !!this.offerOfCamp(camp);
      setComponentGray(tab, !tab.enabled);
    }
  }

  private offerOfCamp(camp: number): number | undefined {
    return Offers.elementTower.find((actId) => this.GetCamp(actId) === camp);
  }
}

const isOffered = (actId: number): boolean => ActInfoMgr.Ins.IsOpen(actId) && !!ActInfoMgr.Ins.QueryActInfo(actId);

function campOf(actId: number): number {
  const floor = s_sgmap.Ins.Query(s_order_act.Ins.Query(actId)?.sk_lev ?? 0);
  return towerOfType(floor?.sk_activity_type ?? 0).camp;
}

registerWindow('WndActTimeLimitBoss', WndActTimeLimitBoss, {});
registerWindow('WndActHeroicBiographyMain', WndActHeroicBiographyMain, {});
registerWindow('WndActElementTowerMain', WndActElementTowerMain, towerParts);
registerActs([...Offers.trialTower, ...Offers.bossDamage], { page: 'WndActTimeLimitBoss' });
registerActs(Offers.biography, { page: 'WndActHeroicBiographyMain' });
registerActs(Offers.elementTower, { page: 'WndActElementTowerMain', sharedTab: true, dot: () => false });
registerActs(LocalAct.elementTower, { page: 'WndActElementTowerMain', hasTab: () => WndActElementTowerMain.Ins.IsOpen() });
