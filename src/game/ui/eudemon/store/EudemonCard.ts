/*
 * Fills one card with a eudemon's head, score, attributes and skills, in a look that the caller
 * picks. `show` can be called again for another eudemon: it sets each state anew, hidden or
 * visible, so nothing depends on what the card showed before. The eudemon is remembered only for
 * taps on the skill icons.
 */
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import { setComponentGray } from '#game/ui/common/main/colours';
import { OnEudemonSkill, SetEudemonCulture, SetFuseEudemonCulture } from '#game/ui/common/main/eudemons';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showHead } from './display';
import type { EudemonInfo } from './EudemonInfo';
import { EudemonSkill } from './EudemonSkill';
import { isPlaced } from './ZxEudemonMgr';

const parts = {
  bg: Image,
  cardHead: Component,
  score: Label,
  mainPet: Group,
  img_battle: Group,
  eudArena: Button,
  showSkill: each(EudemonSkill, 1, 3),
  // An attribute: its bar, its value, and the arrow for "better".
  bar: each(ProgressBar, 0, 4),
  max: each(Label, 0, 4),
  up: each(Image, 0, 4),
};

const GROUND = { main: 'ywbg307_4_1_png', other: 'ywbg307_4_png' };

export interface CardLook {
  /** The eudemon for which others are being chosen. */
  readonly isMain?: boolean;
  /** Base values only, as a fusion counts them. */
  readonly forFusion?: boolean;
  /** Arrows mark where it is better than this one. */
  readonly compared?: EudemonInfo;
}

/** A eudemon at a glance: head, score, attributes and skills. */
export class EudemonCard extends ComponentEx<typeof parts> {
  private eudemon?: EudemonInfo;

  override OnCreate(): void {
    // Until the first `show` there is no eudemon, and a tap on a skill does nothing.
    this.tap(this.ui.showSkill, (kind) => this.eudemon && OnEudemonSkill(this.eudemon, kind));
  }

  show(eudemon: EudemonInfo, { isMain = false, forFusion = false, compared }: CardLook = {}): void {
    const { ui } = this;
    // The main eudemon is never marked as taken, even if it stands in a formation; the others are
    // greyed and get the battle sign.
    const isTaken = !isMain && isPlaced(eudemon.idEudemon);
    this.eudemon = eudemon;
    // Clears the arrows left from the last eudemon. It has to come before the next call, which
    // receives `compared`, or it would hide arrows set there.
    for (const arrow of ui.up) visible(arrow, false);
    (forFusion ? SetFuseEudemonCulture : SetEudemonCulture)(this, eudemon, compared);
    ui.bg.source = isMain ? GROUND.main : GROUND.other;
    // The fusion score, from base values and skills, is used only when both flags are set. A
    // candidate in a fusion still shows its ordinary score, although its attributes go through the
    // fusion variant.
    ui.score.text = NumValFormate(isMain && forFusion ? eudemon.GetFuseScore() : eudemon.GetScore());
    showHead(ui.cardHead, eudemon);
    setComponentGray(ui.cardHead, isTaken);
    visible(ui.img_battle, isTaken);
    visible(ui.mainPet, isMain);
    ActData_EudemonArena.SetButton(ui.eudArena, eudemon.idEudemon);
  }
}

registerView('EudemonCard', EudemonCard, parts, 'EudemonCardSkin');
