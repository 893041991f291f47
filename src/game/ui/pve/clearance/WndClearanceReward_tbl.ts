import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { towerOfGoals } from '../elementTower/towers';
import { stepText } from './steps';

/** What the buttons of a row do. The window handles them. */
export interface StepActions {
  Claim(step: s_achieve_item): void;
  Go(step: s_achieve_item): void;
}

export interface ListedStep {
  readonly step: s_achieve_item;
  readonly actions: StepActions;
}

const SLOTS = 4;
const parts = { chapter: Label, item: each(Component, 0, SLOTS - 1), img_get: Image, btnGo: Button, btnGet: Button };

/** One step with its reward. */
export class WndClearanceReward_tbl extends BaseItemRenderer<typeof parts, ListedStep> {
  /** The element tower that an achievement type belongs to; -1 for none. */
  static GetActMapType(achieveType: number): number {
    return towerOfGoals(achieveType)?.mapType ?? -1;
  }

  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => this.data.actions.Claim(this.data.step));
    this.tap(this.ui.btnGo, () => this.data.actions.Go(this.data.step));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { step } = this.data;
    const state = GetAchiState(step.sk_id, false);
    ui.chapter.text = stepText(step);
    item.SetGifts(step.sk_achieveItem, 'item', SLOTS, this);
    visible(ui.img_get, state === AchiState.claimed);
    visible(ui.btnGo, state === AchiState.running);
    visible(ui.btnGet, state === AchiState.claimable);
    loopWhile(state === AchiState.claimable, ui.btnGet, 'kelingqu');
  }
}

registerView('WndClearanceReward_tbl', WndClearanceReward_tbl, parts, 'ClearanceReward_tblSkin');
