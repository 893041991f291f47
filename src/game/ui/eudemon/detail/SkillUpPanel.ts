import { strFormat, strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { skillUpOf } from '../picker/materials';
import { showCost, showHead } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { EudemonSkill } from '../store/EudemonSkill';
import type { SkillKind } from '../store/traits';

export const HELD_OF_COST = 410000535;
const SUCCESS_RATE = 410000533;
const FALL_BACK_RATE = 410000534;
const CHOSEN_OF_NEEDED = 410000555;
const PROTECTED = 320000608;
const UNPROTECTED = 320000609;

/** The item that keeps a skill from losing levels. Undefined if it cannot lose any, or nothing protects it. */
export function protectionOf(eudemon: EudemonInfo, kind: SkillKind): { itemType: number; itemNum: number } | undefined {
  const canFallBack = !!skillUpOf(eudemon, kind)?.sk_failback_rate;
  return canFallBack ? ZX_GLOBAL.GetEudemonUpSkillCostProtectNum(kind, eudemon.GetSkillLev(kind)) : undefined;
}

const parts = {
  /** The skill as it is, and a level higher. */
  upSkill: each(EudemonSkill, 0, 1),
  text_suc: Label,
  g_skill_fail: Group,
  text_fail: Label,
  protect_fail: Image,
  skillRule: Button,
  // The materials.
  addItem: Component,
  add: Button,
  materialNum: Label,
  // The protection.
  g_skill_protect: Group,
  protect_item: Component,
  protect_num: Label,
  checkProtect: CheckBox,
  protect_desc: Label,
  // The price.
  gCost: Group,
  costType: Image,
  costNum: Label,
  btnSkillUp: Button,
};

/** The next level of a power or passive skill: its chances and what it takes. Its window answers the taps. */
export class SkillUpPanel extends ComponentEx<typeof parts> {
  show(eudemon: EudemonInfo, kind: SkillKind, chosen: number, isProtecting: boolean): void {
    const { ui } = this;
    const row = skillUpOf(eudemon, kind);
    const needed = row?.sk_eudemon_num ?? 0;
    for (const [ahead, icon] of ui.upSkill.entries()) icon.show(eudemon, kind, ahead);
    ui.text_suc.text = strFormat(SUCCESS_RATE, (row?.sk_suc_rate ?? 0) / 100);
    ui.text_fail.text = strFormat(FALL_BACK_RATE, (row?.sk_failback_rate ?? 0) / 100);
    visible(ui.g_skill_fail, !!row?.sk_failback_rate);

    showHead(ui.addItem, eudemon);
    MainCommon.setComponentGray(ui.addItem, chosen < needed);
    ui.materialNum.text = strFormat(CHOSEN_OF_NEEDED, chosen, needed);
    MainCommon.SetCommonTextColor(ui.materialNum, chosen >= needed);

    visible(ui.gCost, !!row);
    if (row) showCost(ui.costType, ui.costNum, row.sk_item_type, row.sk_item_num, HELD_OF_COST);
    this.showProtection(protectionOf(eudemon, kind), isProtecting);
  }

  private showProtection(seal: ReturnType<typeof protectionOf>, isOn: boolean): void {
    const { ui } = this;
    visible(ui.g_skill_protect, !!seal);
    visible(ui.protect_fail, !!seal && isOn);
    if (!seal) return;
    ui.checkProtect.selected = isOn;
    ui.protect_desc.text = strGet(isOn ? PROTECTED : UNPROTECTED);
    item.SetType(ui.protect_item, seal.itemType);
    item.SetCost(ui.protect_num, seal.itemType, seal.itemNum);
    MainCommon.setComponentGray(ui.protect_item, !MainCommon.CheckItemNum(seal.itemType, seal.itemNum));
  }
}

registerView('EudemonSkillUpPanel', SkillUpPanel, parts, 'EudemonsMain_skillSkin');
