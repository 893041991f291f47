/*
 * Shows the picture, name and tiers of one gem suit, coloured by whether a given god weapon
 * fulfils them. `Open` stores the suit and the weapon and then opens the window, and `OnUpdateUI`
 * reads them back.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showSuitTiers } from './gemViews';

/**
 * There is room for three tiers: a suit with fewer has the spare lines hidden, and further tiers
 * would not be shown.
 */
const parts = { icon: Image, artifact_name: Label, suit_num: each(Label, 1, 3), suit_attr: each(Label, 1, 3) };

/** The tiers of a suit of gems, lit where a god weapon fulfils them. */
export class WndTipGroupGem extends UIBase<typeof parts> {
  static get Ins(): WndTipGroupGem {
    return singleton(this);
  }

  private Type = 0;
  /** The type of the god weapon. */
  private maitemType = 0;

  Open(suitType: number, godWeapon: number): void {
    // Both fields are overwritten on each opening, so nothing is reset when the window hides.
    this.Type = suitType;
    this.maitemType = godWeapon;
    UIMgr.Ins.OpenWindow(WND.WndTipGroupGem);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.icon.source = s_gem_suit.Ins.QueryImgByType(this.Type);
    ui.artifact_name.text = s_gem_suit.Ins.QueryNameByType(this.Type);
    // The weapon is passed even if it is 0, which draws the tiers grey.
    showSuitTiers(this.Type, ui.suit_num, ui.suit_attr, this.maitemType);
  }
}

registerWindow('WndTipGroupGem', WndTipGroupGem, parts, DIALOG);
