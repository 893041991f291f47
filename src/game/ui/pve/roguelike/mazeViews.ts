/** Helpers for all windows of the roguelike. */
import { strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { showHeroHp } from '../expedition/party/heroHead';
import { FULL_HP, type Grid, GridKind, isChest, isDone, isEnemy } from './maze';
import { RoguelikeMgr } from './RoguelikeMgr';
import type { RoguelikeCardInfo } from './records';

/** Text ids of the camps' names are this number plus the camp. */
const CAMP_NAMES = 420000607;
const PER_CENT = FULL_HP / 100;

export const campName = (camp: number): string => strGet(CAMP_NAMES + camp);

/** Undefined for beaten enemies and for grids without a picture. */
export function gridPicture(grid: Grid): string | undefined {
  const kind = grid.nEventType;
  if (isEnemy(grid)) return isDone(grid) ? undefined : `rlmapObj00${kind}_png`;
  if (isChest(grid)) return `rlmapObj00${kind}_${isDone(grid) ? 2 : 1}_png`;
  return kind === GridKind.station ? `rlmapObj0${kind}_${grid.nExtData1}_png` : undefined;
}

/** Shows the effect of a portal. The one at the end of the camp's last map looks different. */
export function showPortal(anchor: UIComponent, grid: Grid | undefined): void {
  UIEffect.DelSeqAni(anchor);
  if (grid?.nEventType === GridKind.portal)
    UIEffect.AddEffectFront(anchor, tmpEft.get().SetEft(RoguelikeMgr.Ins.IsEndMap() ? 'csm' : 'xcsm'));
}

export const runCardParts = { card_head: Component, bar_hp: ProgressBar, hp: Label, g_inForm: UIComponent };

export function showRunCard(ui: Ui<typeof runCardParts>, card: RoguelikeCardInfo, isChosen = false): void {
  const percent = card.nCardHpPer / PER_CENT;
  // The text may show less than 1 %, since such a hero is still alive; only the bar needs a whole number.
  showHeroHp({ head: ui.card_head, bar: ui.bar_hp, words: ui.hp }, card, percent);
  ui.bar_hp.value = Math.floor(percent);
  ui.g_inForm.visible = isChosen;
}
