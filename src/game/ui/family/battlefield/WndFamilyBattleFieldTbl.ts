/*
 * Draws one battle of the carousel: two pictures, a title, a description and a dot. When the list
 * hands it an entry, the entry's number selects the settings record and the title text. A tap
 * passes the same number back to the window, which turns the carousel.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMapMgr } from '#game/ui/guild/storage/ZXGuildMapMgr';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

/** The text with an entry's title has this id plus the entry's number. */
const TITLES = 550010710;

/**
 * The numbers matter: they serve as carousel positions, keys of the battle data and offsets of
 * title ids. Fortress is 2, so its title is 550010710 + 2 = 550010712.
 */
export enum Battlefield {
  maps,
  boss,
  fortress,
  world,
}

const parts = { img1: Image, img2: Image, title: Label, desc: Label, Flag: UIComponent };

/** One entry of the carousel. A tap brings it to the front. */
export class WndFamilyBattleFieldTbl extends BaseItemRenderer<typeof parts, { readonly entry: Battlefield }> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    // With the children left out, a tap on a picture or label counts as a tap on the entry.
    this.touchChildren = false;
    this.tap(this, () => getWnd('WndFamilyBattleField').TurnIndex(this.data.entry));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { entry } = this.data;
    const { img1, img2, desc } = ZX_GLOBAL.GetFamilyBattleData(entry);
    this.anchorOffsetX = this.width / 2;
    this.anchorOffsetY = this.height / 2;
    ui.img1.source = img1;
    ui.img2.source = img2;
    ui.desc.text = desc;
    ui.title.text = strGet(TITLES + entry);
    visible(ui.Flag, entry === Battlefield.maps && ZXGuildMapMgr.Ins.HasAnyMapBoxGiftGet());
  }
}

registerView('WndFamilyBattleFieldTbl', WndFamilyBattleFieldTbl, parts, 'family_Battlefield_tblSkin');
