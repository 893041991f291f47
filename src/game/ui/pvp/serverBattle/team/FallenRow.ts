import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { showHeroHead } from '#game/ui/pve/expedition/party/heroHead';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Item } from '#wire/Item';
import type { ServerBattleCardRecord } from '../records';

const parts = { card: Component, btn: Button };

/** A fallen hero, and the points that it costs to revive him. */
export class FallenRow extends BaseItemRenderer<typeof parts, ServerBattleCardRecord> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn, () => getWnd('WndServerBattleResurrection').OnBtnRelive(this.data));
  }

  OnDataChg(): void {
    const { ui, data } = this;
    showHeroHead(ui.card, data);
    ui.btn.icon = IconInfoMgr.Ins.QueryItem(Item.serverWarFeather);
    ui.btn.label = String(ZX_GLOBAL.RECOVER_HERO_ITEM_COST(data.u32Star));
  }
}

registerView('FallenRow', FallenRow, parts, 'ServerBattle_ResurrectiontblSkin');
