import { strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { PowerFormate } from '#game/data/text/numberTexts';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { showBond } from '../bonds/showBond';
import type { FormData } from '../lineUp/FormData';
import { cardPlace, type Place, showPlaces } from '../lineUp/places';
import { showStyle } from '../styles/showStyle';

const FIELD_NAMES = [440000681, 440000682, 440000683, 440000684, 440000685];

const parts = {
  form_name: Label,
  power: Label,
  /** The open positions, in the order of the style. */
  g_pos: each(UIComponent, 0, 4),
  pos: each(Component, 0, 4),
  btnStyle: Button,
  btnGay: Button,
  btnEdit: Button,
};

/** One field of the editor's overview, with its heroes in a row. */
export class ContestField extends ComponentEx<typeof parts> {
  Show(field: number, data: FormData): void {
    const { ui } = this;
    ui.form_name.text = strGet(FIELD_NAMES[field]);
    ui.power.text = PowerFormate(data.power);
    showStyle(ui.btnStyle, data.style);
    showBond(ui.btnGay, data.arrCardType);
    showPlaces(this.placesOf(data));
  }

  placesOf(data: FormData): Place[] {
    return data.openPositions.map((position, slot) => cardPlace(data, position, this.ui.g_pos[slot], this.ui.pos[slot]));
  }
}

registerView('ContestField', ContestField, parts, 'Formation_3V3tblSkin');
