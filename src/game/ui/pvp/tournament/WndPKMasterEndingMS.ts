/*
 * Lists eight places with name, head, level and server. The base class calls showHolders on every
 * full update and when new standings, figures or rankings arrive, and each call writes all places
 * anew, so nothing of an earlier holder stays behind.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { GetShowGs } from '#game/net/GetShowGs';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { hallParts } from '../guessing/hallParts';
import { StandingsPage } from './StandingsPage';

const NOBODY = 320000129;

const parts = { ...hallParts, pos_name: each(Label, 1, 8), head: each(Image, 1, 8), pos_lev: each(Label, 1, 8), pos_gs: each(Label, 1, 8) };

/** The best eight players in the tournament of all servers. */
export class WndPKMasterEndingMS extends StandingsPage<typeof parts> {
  static get Ins(): WndPKMasterEndingMS {
    return singleton(this);
  }

  protected get window(): number {
    return WND.WndPKMasterEndingMS;
  }

  protected showHolders(): void {
    const { ui } = this;
    // The heads supply the place numbers, and the same number picks the other parts. All four
    // groups therefore need the same range, 1 to 8.
    for (const [place, picture] of ui.head.entries()) {
      // The empty object stands in for a place without an entry: the holder is then undefined,
      // which leads to the NOBODY text, empty labels and a hidden head.
      const { idUser = 0, PData: holder } = this.data.GetAllPosInfo().get(place) ?? {};
      MainCommon.SetUserNameWithGrowthVip(ui.pos_name[place], holder?.name ?? strGet(NOBODY), holder?.growthVip);
      ui.pos_lev[place].text = holder ? String(holder.lev) : '';
      ui.pos_gs[place].text = holder ? GetShowGs(holder.nGsId) : '';
      picture.visible = !!holder;
      if (holder) head.SetImg(picture, tmpHeadParam.get().SetCardType(holder.lookface).SetPlayerID(idUser).SetSvip(holder.vip));
    }
  }
}

registerWindow('WndPKMasterEndingMS', WndPKMasterEndingMS, parts);
