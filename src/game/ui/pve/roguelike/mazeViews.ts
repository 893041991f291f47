/** What the windows of the roguelike share. */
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

/** With the number of a camp added: its name. */
const CAMP_NAMES = 420000607;
const PER_CENT = FULL_HP / 100;

export const campName = (camp: number): string => strGet(CAMP_NAMES + camp);

/** Undefined for what has no picture, and for an enemy who is beaten. */
export function gridPicture(grid: Grid): string | undefined {
  const kind = grid.nEventType;
  if (isEnemy(grid)) return isDone(grid) ? undefined : `rlmapObj00${kind}_png`;
  if (isChest(grid)) return `rlmapObj00${kind}_${isDone(grid) ? 2 : 1}_png`;
  return kind === GridKind.station ? `rlmapObj0${kind}_${grid.nExtData1}_png` : undefined;
}

/** A portal swirls; the one that leads out of the camp looks different. */
export function showPortal(anchor: UIComponent, grid: Grid | undefined): void {
  UIEffect.DelSeqAni(anchor);
  if (grid?.nEventType === GridKind.portal)
    UIEffect.AddEffectFront(anchor, tmpEft.get().SetEft(RoguelikeMgr.Ins.IsEndMap() ? 'csm' : 'xcsm'));
}

export const runCardParts = { card_head: Component, bar_hp: ProgressBar, hp: Label, g_inForm: UIComponent };

export function showRunCard(ui: Ui<typeof runCardParts>, card: RoguelikeCardInfo, isChosen = false): void {
  const percent = card.nCardHpPer / PER_CENT;
  // A hero with less than one per cent still stands: only the bar is rounded down.
  showHeroHp({ head: ui.card_head, bar: ui.bar_hp, words: ui.hp }, card, percent);
  ui.bar_hp.value = Math.floor(percent);
  ui.g_inForm.visible = isChosen;
}
