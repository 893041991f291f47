import type { Point } from '#core/base/geometry';
import { RandRange } from '#core/base/random';
import { singleton } from '#core/host/singleton';
import type { UIBase } from '#core/window/UIBase';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { Flight, FlightMgr, type FlightPars } from './Flight';

export interface OfflinePars extends FlightPars {
  readonly itemType: number;
  readonly itemNum: number;
  /** The scale of the flying icon, set when it starts. */
  scaleX?: number;
  scaleY?: number;
}

/** Where the screen shows how much the player has of an item. The flight ends at the control's corner or in its middle. */
interface Home {
  readonly scale: number;
  readonly window: () => Pick<UIBase, 'GetTouchCtrl'>;
  readonly control: string;
  readonly isMiddle?: boolean;
}

const hud = () => getWnd('WndBattleInfo');
const diamonds: Home = { scale: 42 / 94, window: hud, control: 'img_emoney' };

/** Where items fly to, by item type. Types that are missing here do not fly. */
const HOMES: Readonly<Record<number, Home>> = {
  [Item.teamExperience]: { scale: 42 / 115, window: hud, control: 'player_head', isMiddle: true },
  [Item.information]: { scale: 42 / 95, window: () => getWnd('WndBarrageTalkBattle'), control: 'btnVoyage', isMiddle: true },
  [Item.ore]: diamonds,
  [Item.diamonds]: diamonds,
  [Item.gold]: { scale: 0.42, window: hud, control: 'img_money' },
};

/** Icons of what came in while the player was away. They fly to where the main screen counts such items. */
export class FlyOfflineMgr extends FlightMgr<OfflinePars> {
  static get Ins(): FlyOfflineMgr {
    return singleton(this);
  }

  protected override get flightClass() {
    return FlyOffline;
  }

  protected override onAllLanded(): void {
    getWnd('WndBattleInfo').PartUI_GettingAniEnd();
  }
}

export class FlyOffline extends Flight<OfflinePars> {
  protected override get mgr(): FlyOfflineMgr {
    return FlyOfflineMgr.Ins;
  }

  protected override makeHolder(pars: OfflinePars): UIComponent | undefined {
    const home = HOMES[pars.itemType];
    if (!home) return undefined;
    const icon = new Image(IconInfoMgr.Ins.QueryItem(pars.itemType));
    icon.scaleX = icon.scaleY = pars.scaleX = pars.scaleY = home.scale;
    return icon;
  }

  protected override findTarget({ itemType }: OfflinePars): Point {
    const { window, control: name, isMiddle } = HOMES[itemType];
    const control = window().GetTouchCtrl(name);
    if (!control) return { x: 0, y: 0 };
    return isMiddle ? control.localToGlobal(control.width / 2, control.height / 2) : control.localToGlobal();
  }

  protected override get lastingMs(): number {
    return RandRange(ZX_GLOBAL.FLY_OFFLINE_LAST_MIN, ZX_GLOBAL.FLY_OFFLINE_LAST_MAX);
  }

  override Release(): void {
    super.Release();
    if (this.mPars) getWnd('WndBattleInfo').PartUI_GettingAni(this.mPars.itemType);
  }
}
