import { strFormat } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_eudemon_skill_transfer, type s_eudemon_skill_transfer_item } from '#game/data/tables/s_eudemon_skill_transfer';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showCost, showHead } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { EudemonSkill } from '../store/EudemonSkill';
import { SkillKind } from '../store/traits';
import { HELD_OF_COST } from './SkillUpPanel';

const SUCCESS_RATE = 410000558;
const LOSS_RATE = 410000559;

/** What it costs to hand on the active skill of a eudemon. */
export const transferOf = (source?: EudemonInfo): s_eudemon_skill_transfer_item | undefined =>
  source?.u32ActiveSkill ? s_eudemon_skill_transfer.Ins.Query(source.u32ActiveSkill) : undefined;

const parts = {
  // 0 is the receiver, 1 the source.
  activeItem: each(Component, 0, 1),
  activeSkill: each(EudemonSkill, 0, 1),
  gNoActive: each(Group, 0, 1),
  activeAdd: Button,
  activeNum: Label,
  activeRule: Button,
  gActiveRate: Group,
  active_suc: Label,
  active_fail: Label,
  gActiveCost: Group,
  activeCostType: Image,
  activeCostNum: Label,
  btnTransfer: Button,
};

/** A eudemon and the one whose active skill it is to take over. Its window answers the taps. */
export class TransferPanel extends ComponentEx<typeof parts> {
  show(receiver: EudemonInfo, chosen?: EudemonInfo): void {
    const { ui } = this;
    const source = chosen?.u32ActiveSkill ? chosen : undefined;
    const row = transferOf(source);
    for (const [n, eudemon] of [receiver, source].entries()) {
      visible(ui.activeItem[n], !!eudemon);
      visible(ui.activeSkill[n], !!eudemon);
      visible(ui.gNoActive[n], !eudemon?.u32ActiveSkill);
      if (!eudemon) continue;
      showHead(ui.activeItem[n], eudemon);
      ui.activeSkill[n].show(eudemon, SkillKind.active);
    }
    visible(ui.activeAdd, !source);
    ui.activeNum.text = source ? '1/1' : '';
    visible(ui.gActiveRate, !!row);
    visible(ui.gActiveCost, !!row);
    if (!row) return;
    ui.active_suc.text = strFormat(SUCCESS_RATE, row.sk_suc_rate / 100);
    ui.active_fail.text = strFormat(LOSS_RATE, row.sk_faildel_rate / 100);
    visible(ui.active_fail, row.sk_faildel_rate > 0);
    showCost(ui.activeCostType, ui.activeCostNum, row.sk_item_type, row.sk_item_num, HELD_OF_COST);
  }
}

registerView('EudemonTransferPanel', TransferPanel, parts, 'EudemonsMain_activeSkin');
