import { NumFixed } from '#core/base/numbers';
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_talent_fetter } from '#game/data/tables/s_talent_fetter';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { showNeededTalent, tipNeededTalent } from './talentSets';

const USED_BY = 320000369;

const parts = { lbl_name: Label, use_num: Label, needTalnet: each(Component, 0, 3), talent_name: each(Label, 0, 3) };

export interface SetInUse {
  readonly fetter: number;
  readonly idCard: number;
  readonly percent: number;
}

/** One master set, and how often players use it compared with the other sets of this hero. */
export class WndTalentMasterShowTbl extends BaseItemRenderer<typeof parts, SetInUse> {
  override OnCreateTbl(): void {
    this.tap(this.ui.needTalnet, (n) => tipNeededTalent(this.data.idCard, this.data.fetter, n + 1));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { fetter, idCard, percent } = this.data;
    ui.lbl_name.text = s_talent_fetter.Ins.Query(fetter)?.sk_fetter_name ?? '';
    ui.use_num.text = strFormat(USED_BY, NumFixed(percent, 2));
    ui.use_num.textColor = ZX_GLOBAL.GetMasterShowColor(percent);
    for (const [n, icon] of ui.needTalnet.entries()) showNeededTalent(icon, ui.talent_name[n], idCard, fetter, n + 1);
  }
}

registerView('WndTalentMasterShowTbl', WndTalentMasterShowTbl, parts, 'TalentMaster_showtblSkin');
