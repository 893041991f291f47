import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { ActionTag } from '#game/battle/role/roleConst';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { neededText } from '#game/data/text/numberTexts';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { difficultyLetter, isPassed, lacksAnything, lacksFor } from './dungeons';

const NEEDS_LEVEL = 500000714;
const NEEDS_POWER = 500000713;

const parts = { role: UIMapRole, img_pass: Image, g_open: Group, condition: each(Label, 0, 2), dif: Label };

/** One difficulty in the carousel: the monster that guards it, and what the player still lacks for it. */
export class WndDailyBattleTbl_Comp extends BaseItemRenderer<typeof parts, s_sgmap_item> {
  OnDataChg(): void {
    const { ui, data: map } = this;
    const role = RoleInfoMgr.Ins.Query(map.sk_lookface);
    if (role) UIEffect.SetModel(ui.role, tmpMdParams.get().CardType(map.sk_lookface).Act(ActionTag.stand).Scale(role.scaleUID2));
    else UIEffect.DelModel(ui.role);
    ui.dif.text = difficultyLetter(this.itemIndex);
    ui.img_pass.visible = isPassed(map);

    const lacks = lacksFor(map);
    const conditions = [
      lacks.level ? strFormat(NEEDS_LEVEL, map.sk_need_lev) : '',
      lacks.power ? strFormat(NEEDS_POWER, neededText(map.sk_battle_power, 1)) : '',
      lacks.map,
    ];
    for (const [n, text] of conditions.entries()) {
      ui.condition[n].text = text;
      visible(ui.condition[n], !!text);
    }
    ui.g_open.visible = !isPassed(map) && lacksAnything(lacks);
  }
}

registerView('WndDailyBattleTbl_Comp', WndDailyBattleTbl_Comp, parts, 'Daily_Battle_tbl_componentSkin');
