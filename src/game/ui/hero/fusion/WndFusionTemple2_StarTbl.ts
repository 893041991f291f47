/*
 * Draws one star-up candidate in the temple's list and reports taps on it. The row data carries
 * both the candidate and its chooser: the chooser is told of the tap, and is asked during drawing
 * whether this candidate is the selected one. The counts come ready-made from the star-up rules.
 */
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { ChoiceRow } from '../choose/ChoiceItemTbl';
import { isReady, type StarUpCandidate } from './starUpRules';

const parts = { cardHead: Component, numBar: ZXProgressBar, ratio: Label, img_edg: Image, flagStarUp: Image };

/** A hero as he would be with one more star, and how many of the heroes needed for it the player has. */
export class WndFusionTemple2_StarTbl extends BaseItemRenderer<typeof parts, ChoiceRow<StarUpCandidate>> {
  override OnCreateTbl(): void {
    this.ui.numBar.ZXslideDuration = 0;
    this.touchEnabled = true;
    // Makes the row itself the target of a tap wherever it lands, be it on the head or on the bar.
    this.touchChildren = false;
    this.tap(this, () => this.data.chooser.OnSel(this.data.item));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { item: candidate, chooser } = this.data;
    const { cardtype, star, hasNum, needNum } = candidate;
    item.SetParam(
      ui.cardHead,
      tmpItemParam
        .get()
        .SetItemType(cardtype)
        .SetStarLev(star + 1)
        .SetTipNone(),
    );
    // Rounding down keeps the bar below 100 until the heroes suffice: 3 of 4 gives 75. The raised
    // hero counts in `needNum`, so it is at least 1 and the division is sound.
    ui.numBar.value = Math.floor((hasNum / needNum) * 100);
    ui.ratio.text = `${hasNum}/${needNum}`;
    visible(ui.img_edg, chooser.IsSel(candidate));
    // Needs the items as well as the heroes, so a full bar can appear without this flag.
    visible(ui.flagStarUp, isReady(candidate));
  }
}

registerView('WndFusionTemple2_StarTbl', WndFusionTemple2_StarTbl, parts, 'FusionTemple_tblSkin');
