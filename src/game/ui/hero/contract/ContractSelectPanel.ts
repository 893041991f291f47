import { strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_godking_contract_group } from '#game/data/tables/s_godking_contract_group';
import { tmpCardParam } from '#game/ui/common/CardParam';
import { CardPortrait } from '#game/ui/common/CardPortrait';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { currentContract } from './contractRules';

const FULFILLED = 320000675;
const CHOOSE = 320000676;
const SEALED = 320000677;
const FULFIL_FIRST = 320000678;

const parts = {
  select_name: Label,
  select_desc: Label,
  card: each(Component, 0, 5),
  g_card: each(Group, 0, 5),
  choose: each(Image, 0, 5),
  g_select_tab: Group,
  selectTab: each(ToggleButton, 2, 6),
  btnSelect: Button,
};

/** The god kings of a contract's group. One of the current group can be chosen; the other groups can be looked at. */
export class ContractSelectPanel extends ComponentEx<typeof parts> {
  /** The chosen god king; 0 for none. */
  chosen = 0;
  private mSelGroup = 0;

  override OnCreate(): void {
    this.tap(this.ui.selectTab, (group) => this.view(group));
    this.tap(this.ui.g_card, (slot) => {
      if (this.mSelGroup !== currentContract().mGroup) return;
      this.chosen = s_godking_contract_group.Ins.Query(this.mSelGroup)?.arrCard[slot] ?? 0;
      this.OnUpdateUI();
    });
  }

  view(group: number): void {
    this.mSelGroup = group;
    this.OnUpdateUI();
  }

  OnUpdateUI(): void {
    const { ui, mSelGroup: viewed } = this;
    const current = currentContract().mGroup;
    const row = s_godking_contract_group.Ins.Query(viewed);
    const texts = viewed === current ? [CHOOSE] : viewed < current ? [FULFILLED] : [SEALED, FULFIL_FIRST];
    ui.select_name.text = row?.sk_name ?? '';
    ui.select_desc.text = texts.map((id) => strGet(id)).join(' ');
    visible(ui.btnSelect, viewed === current);
    for (const [slot, portrait] of ui.card.entries()) {
      const cardType = row?.arrCard[slot] ?? 0;
      visible(ui.g_card[slot], !!cardType);
      visible(ui.choose[slot], !!cardType && viewed === current && cardType === this.chosen);
      if (cardType) CardPortrait.SetParam(portrait, tmpCardParam.get().SetType(cardType).SetLev(0));
    }
    visible(ui.g_select_tab, current > 1);
    for (const [group, tab] of ui.selectTab.entries()) {
      tab.selected = group === viewed;
      visible(tab, !!s_godking_contract_group.Ins.Query(group));
      MainCommon.setComponentGray(tab, group !== current);
    }
  }
}

registerView('ContractSelectPanel', ContractSelectPanel, parts, 'ContractSelectPanelSkin');
