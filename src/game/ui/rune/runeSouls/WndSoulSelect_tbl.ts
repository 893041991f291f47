/*
 * Draws one row of the soul list and passes its taps on. The row's entry carries both the player's
 * soul and its table row, so neither drawing nor loading has to look the table up again. The
 * button hands the whole entry to WndSoulSelect, which decides about requests and questions.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_soul_item } from '#game/data/tables/s_soul';
import { getWnd } from '#game/ui/getWnd';
import type { UserSoulInfo } from '#game/ui/hero/souls/ZXUserHeroSoulMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { openSoulSkill, showSoul, wearerOfSoul } from './soulViews';

/** A soul that the player owns, and its row in `s_soul`. */
export interface SoulEntry {
  /**
   * Its idOwner is the id of the rune that holds the soul, not of a hero; 0 means that it is free.
   */
  readonly soul: UserSoulInfo;
  readonly row: s_soul_item;
}

const parts = { skill: Component, icon: Image, soulName: Label, heroName: Label, loaded: Group, star: each(Image, 0, 5), btnLoad: Button };

/** A hero soul that can be put into a rune, and the hero who has it now. */
export class WndSoulSelect_tbl extends BaseItemRenderer<typeof parts, SoulEntry> {
  override OnCreateTbl(): void {
    this.tap(this.ui.skill, () => openSoulSkill(this.data.row));
    this.tap(this.ui.btnLoad, () => getWnd('WndSoulSelect').Load(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { soul, row } = this.data;
    showSoul(row, { skill: ui.skill, icon: ui.icon, name: ui.soulName, stars: ui.star });
    ui.heroName.text = wearerOfSoul(soul);
    // Depends on the rune alone. A soul in a rune that no hero wears is marked as loaded while the
    // hero's name stays empty.
    visible(ui.loaded, !!soul.idOwner);
  }
}

registerView('WndSoulSelect_tbl', WndSoulSelect_tbl, parts, 'Rune_Soul_Select_tblSkin');
