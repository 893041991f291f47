/*
 * Draws one talent of the learn list and makes it the window's choice when tapped. The window owns
 * the choice, and the row only asks `IsSel` whether to show its edge, so the mark moves when the
 * window redraws its rows.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { talentName, talentParam } from './talentViews';

const parts = { g_mytbl: Group, comp_talent: Component, lab_talent: Label, img_edg: Image };

/**
 * Fetched through `getWnd`, since importing the window here would make the two modules import each
 * other.
 */
const owner = () => getWnd('WndTalentLearn');

/** A talent that the hero could learn. */
export class WndTalentLearnTbl extends BaseItemRenderer<typeof parts, UserTalentInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_mytbl, () => owner().SetSel(this.data));
  }

  OnDataChg(): void {
    const { ui, data: talent } = this;
    ui.lab_talent.text = talentName(talent.nType, talent.u8Quality);
    item.SetParam(ui.comp_talent, talentParam(talent));
    // Set in both directions, because a redrawn row may have shown the edge before.
    ui.img_edg.visible = owner().IsSel(talent);
  }
}

registerView('WndTalentLearnTbl', WndTalentLearnTbl, parts, 'Talentlearn_tblSkin');
