import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_void_explore } from '#game/data/tables/s_void_explore';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { showFirstGift } from '../parts/showFirstGift';
import { showQualityStars } from '../voyage/qualities';
import { GetRealBG, voidStarOf } from './exploration';
import { ZXVoidVoyageMgr } from './ZXVoidVoyageMgr';

const ALREADY_SENT = 22000420;
const SLOTS = 6;
const STARS_A_SLOT = 3;

const parts = {
  imgRank: each(UIComponent, 1, SLOTS),
  qua_bg: each(Image, 1, SLOTS),
  /** The event's own picture. */
  picture: each(Image, 1, SLOTS),
  item: each(Component, 1, SLOTS),
  name: each(Label, 1, SLOTS),
  map: each(UIComponent, 1, SLOTS),
  star: each(Image, 1, SLOTS * STARS_A_SLOT),
};

/** The six events on offer. The skin's parts are numbered from 1, the slots of the events from 0. */
export class WndVoidVoyageMaps extends ComponentEx<typeof parts> {
  override OnCreate(): void {
    this.tap(this.ui.imgRank, (n) => this.OnSlot(n - 1));
  }

  OnUpdateUI(): void {
    const { ui } = this;
    for (const { pos, eventID, bDispatch } of ZXVoidVoyageMgr.Ins.GetEventAll().values()) {
      const event = s_void_explore.Ins.Query(eventID);
      const look = event && ZX_GLOBAL.VoidVoyageShowData[event.sk_quality];
      if (!event || !look) continue;
      const n = pos + 1;
      const stars = Array.from({ length: STARS_A_SLOT }, (_, i) => ui.star[STARS_A_SLOT * pos + i + 1]);
      ui.qua_bg[n].source = `ywbg945_${GetRealBG(event.sk_quality)}_png`;
      ui.picture[n].source = `void_event_${eventID}_png`;
      ui.map[n].visible = look.star > 0;
      showQualityStars(stars, look.star, voidStarOf(event.sk_quality));
      showFirstGift(ui.item[n], event.sk_package_id);
      Object.assign(ui.name[n], {
        text: bDispatch ? strGet(ALREADY_SENT) : event.sk_name,
        stroke: look.stroke,
        strokeColor: look.strokecolor,
      });
      MainCommon.setComponentGray(ui.qua_bg[n], bDispatch);
    }
  }

  private OnSlot(pos: number): void {
    const slot = ZXVoidVoyageMgr.Ins.GetEvent(pos);
    if (slot?.bDispatch) errorTip_strGet(ALREADY_SENT);
    else if (slot) getWnd('WndVoidVoyageDetail').Open(pos, slot.eventID);
  }
}

registerView('WndVoidVoyageMaps', WndVoidVoyageMaps, parts, 'Void_ExpeditionSkin');
