/*
 * Fills a card from a saint's table row and the player's own record of that saint, if there is
 * one. `OnDataChg` asks the subclass for the choice and the dot while it fills the card, so a
 * change of either shows once the data is set again. A tap ends in the subclass's `choose`.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { wearerOf } from './saintRules';
import { ZxGodAreaMgr } from './ZxGodAreaMgr';

const NOBODY_WEARS_IT = 420000510;

const parts = {
  g_tbl: Group,
  saint: Image,
  quality: Image,
  lock: Group,
  choose: Image,
  star: Label,
  card_name: Label,
  wear_name: Label,
  flag: Image,
  lvup: Group,
};

/** The card of a saint. The hero bag and the hero window each have a subclass, which decides about the choice and the red dot. */
export abstract class SaintCardTbl extends BaseItemRenderer<typeof parts, s_saint_skin_item> {
  protected abstract get isChosen(): boolean;
  protected abstract get hasDot(): boolean;
  protected abstract choose(): void;

  override OnCreateTbl(): void {
    this.tap(this.ui.g_tbl, () => this.choose());
  }

  OnDataChg(): void {
    const { ui, data: row } = this;
    // A saint that the player doesn't own has no record. Its stars then read 0, the same as for an
    // owned saint without stars, and the lock is what tells the two apart.
    const owned = ZxGodAreaMgr.Ins.GetSaintInfo(row.sk_id);
    ui.saint.source = row.sk_icon;
    ui.quality.source = `ywbg660_${row.sk_quality}_png`;
    ui.lock.visible = !owned;
    ui.choose.visible = this.isChosen;
    ui.star.text = String(owned?.nStar ?? 0);
    ui.card_name.text = row.sk_name;
    ui.wear_name.text = wearerOf(row.sk_id) ?? strGet(NOBODY_WEARS_IT);
    ui.flag.visible = this.hasDot;
  }
}

registerView('SaintCardTbl', SaintCardTbl, parts, 'Saint_Lvup_sainttbl');
