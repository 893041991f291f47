import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';
import { showHeroHead } from './heroHead';
import type { Offer } from './partyRules';

export interface HeroChooser {
  SetSel(idCard: number): void;
  CheckSel(idCard: number): boolean;
}

export interface ChoiceEntry extends Offer {
  readonly chooser: HeroChooser;
}

const parts = { card_head: Component, g_sel: UIComponent };

/** A hero in one of the two lists of a `HeroChoiceWindow`. A tap chooses him; if he is chosen already, it removes him. */
abstract class HeroChoiceRow extends BaseItemRenderer<typeof parts, ChoiceEntry> {
  protected abstract readonly marksChosen: boolean;

  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.data.chooser.SetSel(this.data.card.idCard));
  }

  OnDataChg(): void {
    const { card, isLent, chooser } = this.data;
    showHeroHead(this.ui.card_head, card, isLent);
    visible(this.ui.g_sel, this.marksChosen && chooser.CheckSel(card.idCard));
  }
}

/** A row in the list of all heroes on offer. */
export class WndMSExpeditionSelCard_Tbl_Top extends HeroChoiceRow {
  protected readonly marksChosen = true;
}

/** A row in the list of the chosen heroes. */
export class WndMSExpeditionSelCard_Tbl_Bottom extends HeroChoiceRow {
  protected readonly marksChosen = false;
}

const SKIN = 'ms_Expedition_SelCardSkinTbl';
registerView('WndMSExpeditionSelCard_Tbl_Top', WndMSExpeditionSelCard_Tbl_Top, parts, SKIN);
registerView('WndMSExpeditionSelCard_Tbl_Bottom', WndMSExpeditionSelCard_Tbl_Bottom, parts, SKIN);
