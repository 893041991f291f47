/*
 * Draws a tab that shows, for one selected type of gems, the book's best gem at each of six
 * positions, the attributes of the picked one and the tiers of the type's suit. The selected type
 * and position are the state that drawing reads. A change of type redraws everything, while a tap
 * on a position redraws just the gems, because the type list and the suit do not depend on it.
 */
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { gemPicture } from '#game/ui/common/items/pictures';
import { loopWhile } from '#game/ui/common/loopWhile';
import { UIEffect } from '#game/ui/common/UIEffect';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { TabPanel } from '../godWeapon/TabPanel';
import { type GemRow, GemTypeTbl } from './gemRows';
import { showGemAttributes, showSuitTiers } from './gemViews';

/**
 * The parts numbered from 1 to 6 use the gem position itself as their index. The preview and suit
 * labels are taken in order by the helpers that fill them, so their first number does not matter.
 */
const parts = {
  list_type: rows(GemTypeTbl),
  sname: Label,
  gbtn: each(Group, 1, 6),
  map_icon: each(Image, 1, 6),
  pick: each(Image, 1, 6),
  gem_ani: each(Group, 1, 6),
  preview_icon: each(Image, 1, 3),
  preview_Attr: each(Label, 1, 3),
  suit_num: each(Label, 0, 2),
  suit_attr: each(Label, 0, 2),
};

/**
 * Object keys are strings, so they are turned back into numbers to compare equal to `seltype`.
 * JavaScript lists integer keys in ascending order, which puts the lowest type first.
 */
const bookTypes = () => Object.keys(s_gem_star.Ins.AllBook()).map(Number);

/** The tab of the god weapon window that shows the best gems of each type, and their suit. */
export class WndGodWeaponGemBook extends TabPanel<typeof parts> {
  private seltype = 0;
  private selpos = 1;
  private readonly types = new ArrayCollection<GemRow>();

  SelTypeInfo(gemType: number): void {
    // Tapping the type already shown keeps the picked position; another type starts again at
    // position 1.
    if (gemType === this.seltype) return;
    this.seltype = gemType;
    this.selpos = 1;
    this.OnUpdateUI();
  }

  protected OnBind(): void {
    this.ui.list_type.dataProvider = this.types;
    this.tap(this.ui.gbtn, (position) => {
      this.selpos = position;
      this.PartUI_Gems();
    });
  }

  protected OnBuild(): void {
    // An empty book leaves type 0 selected.
    this.seltype = bookTypes()[0] ?? 0;
    this.selpos = 1;
  }

  protected OnUpdateUI(): void {
    // The rows are built anew on each full drawing, since `isPicked` is a fixed value in the row
    // and would otherwise stay on the old type.
    this.types.source = bookTypes().map((id) => ({ id, isPicked: id === this.seltype, onTap: () => this.SelTypeInfo(id) }));
    showSuitTiers(this.seltype, this.ui.suit_num, this.ui.suit_attr);
    this.PartUI_Gems();
  }

  protected OnEmpty(): void {
    this.types.removeAll();
    // The looping glows are removed along with the rows, so none is left on the groups once the
    // tab is emptied.
    for (const glow of this.ui.gem_ani) UIEffect.DelSeqAni(glow);
  }

  private PartUI_Gems(): void {
    const { ui } = this;
    const best = s_gem_star.Ins.QueryMaxBookByType(this.seltype);
    ui.sname.text = s_gem_suit.Ins.QueryNameByType(this.seltype);
    for (const [position, picture] of ui.map_icon.entries()) {
      // A position without a gem in the book has its picture cleared and its glow condition false,
      // so nothing of the type shown before remains.
      picture.source = best[position] ? gemPicture(best[position]) : undefined;
      ui.pick[position].visible = position === this.selpos;
      loopWhile(!!best[position], ui.gem_ani[position], 'fwzb', 'd_show');
    }
    showGemAttributes(best[this.selpos], ui.preview_icon, ui.preview_Attr);
  }
}

registerView('WndGodWeaponGemBook', WndGodWeaponGemBook, parts, 'Artifact_map_watchSkin');
