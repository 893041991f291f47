import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { tellSoldOut } from '#game/ui/shop/goods/ShopTill';
import { SurprisedGiftMgr } from '#game/ui/shop/packs/SurprisedGiftMgr';
import type { UserSurprisedGiftInfo } from '#game/ui/shop/packs/UserSurprisedGiftInfo';
import { WND } from '#game/ui/windows';
import { WndActBack } from '../frame/WndActBack';
import { type OfferTab, WndActSuprisedTbl } from './WndActSuprisedTbl';
import { WndActSurprisedGift } from './WndActSurprisedGift';

/** The first row of this group gives the tabs their look. */
const GROUP = 19;

const parts = { TypeList: rows(WndActSuprisedTbl) };

/** The surprise offers that can be bought, as tabs above the page of the chosen one. */
export class WndActSurprisedGiftMain extends UIBase<typeof parts> {
  static get Ins(): WndActSurprisedGiftMain {
    return singleton(this);
  }

  /** The `idGift` of the chosen offer; without it the first is shown. */
  private mDefaultSel?: number;

  /** The button on the map stays until the offers end, so they may all be sold out. */
  OpenWnd(offer?: Pick<UserSurprisedGiftInfo, 'idGift'>): void {
    if (!SurprisedGiftMgr.Ins.GetAllShowAct().length) {
      tellSoldOut();
      return;
    }
    this.mDefaultSel = offer?.idGift ?? this.mDefaultSel;
    UIMgr.Ins.OpenWindow(WND.WndActSurprisedGiftMain);
  }

  SetFocused({ data }: OfferTab): void {
    this.mDefaultSel = data.idGift;
    this.OnUpdateUI();
  }

  override OnUpdateUI(): void {
    const info = s_activity_config.Ins.QueryArr(GROUP).at(0);
    const offers = info ? this.offers : [];
    const shown = offers.find(({ idGift }) => idGift === this.mDefaultSel) ?? offers.at(0);
    this.mDefaultSel = shown?.idGift;
    fillList(
      this.ui.TypeList,
      offers.map((data) => ({ info, data, bSel: data === shown })),
    );
    if (shown) UIMgr.Ins.OpenPage(() => WndActSurprisedGift.Ins.OpenWnd(shown));
    // The back button is needed even without an offer, or there would be no way out.
    WndActBack.Ins.OpenWnd(WND.WndActSurprisedGiftMain);
  }

  override OnHideWindow(): void {
    this.mDefaultSel = undefined;
    WndActSurprisedGift.Ins.CloseWnd();
  }

  override OnNeverShown(): void {
    this.mDefaultSel = undefined;
  }

  /**
   * The offers that can be bought. One that is sold out or over stays until the player turns to another, or a dearer one would slide under
   * his finger.
   */
  private get offers(): UserSurprisedGiftInfo[] {
    const open = SurprisedGiftMgr.Ins.GetAllShowAct();
    const chosen = SurprisedGiftMgr.Ins.GetByGiftId(this.mDefaultSel ?? 0);
    return chosen && !open.includes(chosen) ? [...open, chosen].sort((a, b) => a.idGift - b.idGift) : open;
  }
}

registerWindow('WndActSurprisedGiftMain', WndActSurprisedGiftMain, parts);
