import { LateView } from '#core/ui/LateView';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { PowerFormate } from '#game/data/text/numberTexts';
import { getWnd } from '#game/ui/getWnd';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { FieldFamily, familyOf, MOST_FIELDS } from '../lineUp/fieldFamilies';
import { PlaceDrag } from '../lineUp/PlaceDrag';
import { mayChange } from '../lineUp/placement';
import { ContestField } from './ContestField';

const parts = {
  show_scroller: Scroller,
  contest_comp: each(ContestField, 0, MOST_FIELDS - 1),
  contest_power: Label,
  btnSaveContest: Button,
  btnTeamSwitch01: Button,
  btnTeamSwitch12: Button,
  btnTeamSwitch23: Button,
  btnTeamSwitch34: Button,
};

const editor = () => getWnd('WndForm');

/** All fields of a fight below each other. Heroes can be dragged within a field, and from one to another. */
export class ContestOverview extends LateView<typeof parts> {
  readonly drag = new PlaceDrag({
    places: () => editor().fields.flatMap((data, field) => this.ui.contest_comp[field].placesOf(data)),
    ghost: () => editor().ui.pick_card,
    scroller: () => this.ui.show_scroller,
    mayPick: ({ data }) => editor().CheckOwnSide() && mayChange(data),
    dropped: (from, to) => editor().OnPosDrop(from, to),
    tapped: ({ id }) => editor().OnSetCard(id),
  });

  /** Each button lies below the field with its index, and exchanges it with the next one. */
  private get switches(): Button[] {
    const { ui } = this;
    return [ui.btnTeamSwitch01, ui.btnTeamSwitch12, ui.btnTeamSwitch23, ui.btnTeamSwitch34];
  }

  override OnCreate(): void {
    this.tap(this.ui.btnSaveContest, () => editor().OnBtnSave());
    for (const [field, button] of this.switches.entries()) this.tap(button, () => editor().OnBtnContestSwitch(field, field + 1));
    this.AddCtrlLsn(this, this.drag.Begin, TouchEvents.BEGIN, this.drag);
  }

  Refresh(): void {
    const { ui } = this;
    const { fields } = editor();
    for (const [field, view] of ui.contest_comp.entries()) {
      visible(view, field < fields.length);
      if (field < fields.length) this.showField(view, field);
    }
    const canSwitch = familyOf(editor().GetInitForm()) === FieldFamily.voidTower;
    for (const [field, button] of this.switches.entries()) visible(button, canSwitch && field + 1 < fields.length);
    ui.contest_power.text = PowerFormate(fields.reduce((sum, data) => sum + data.power, 0));
  }

  private showField(view: ContestField, field: number): void {
    view.Show(field, editor().fields[field]);
    view.tap(view.ui.btnEdit, () => editor().OnBtnContestEdit(field));
    view.tap(view.ui.btnGay, () => editor().OnBtnGay2(field));
    view.tap(view.ui.btnStyle, () => editor().OnBtnStyle2(field));
  }
}

registerView('ContestOverview', ContestOverview, parts, 'Formation_Contest3v3Skin');
