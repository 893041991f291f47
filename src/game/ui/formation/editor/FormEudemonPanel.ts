import { strFormat } from '#core/base/strings';
import { LateView } from '#core/ui/LateView';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_team } from '#game/data/tables/s_team';
import { getWnd } from '#game/ui/getWnd';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { PlaceDrag } from '../lineUp/PlaceDrag';
import { EUDEMON_SLOTS, openEudemonSlots } from '../lineUp/placement';
import { eudemonPlaces, type Place, showPlaces } from '../lineUp/places';

const OPENS_AT_LEVEL = 410000514;

const parts = {
  gEudemon: each(UIComponent, 1, EUDEMON_SLOTS),
  slot: each(Component, 1, EUDEMON_SLOTS, 'eudemon#'),
  gLock: each(UIComponent, 2, EUDEMON_SLOTS),
  descLock: each(Label, 2, EUDEMON_SLOTS),
  /** The eudemon that is being dragged. */
  eudemon: Component,
  btnAuto: Button,
  btnCard: Button,
  btnSave: Button,
};

const editor = () => getWnd('WndForm');

/** The five eudemon slots of the formation that the editor has in hand. */
export class FormEudemonPanel extends LateView<typeof parts> {
  readonly drag = new PlaceDrag({
    places: () => this.places().slice(0, openEudemonSlots()),
    ghost: () => this.ui.eudemon,
    dropped: (from, to) => editor().OnSetEudemon(from.id, to.index),
    tapped: ({ id }) => editor().OnSetEudemon(id),
  });

  override OnCreate(): void {
    const { ui, drag } = this;
    this.tap(ui.btnAuto, () => editor().OnBtnAutoEudemon());
    this.tap(ui.btnCard, () => editor().OnBtnEudemon(false));
    this.tap(ui.btnSave, () => editor().OnBtnSave());
    for (const slot of ui.gEudemon) this.AddCtrlLsn(slot, drag.Begin, TouchEvents.BEGIN, drag);
  }

  Refresh(): void {
    const { ui } = this;
    visible(ui.btnAuto, !editor().IsContestTotal);
    for (const [slot, lock] of ui.gLock.entries()) {
      visible(lock, slot > openEudemonSlots());
      ui.descLock[slot].text = strFormat(OPENS_AT_LEVEL, s_team.Ins.QueryEudemonOpenLev(slot));
    }
    showPlaces(this.places());
  }

  private places(): Place[] {
    return eudemonPlaces(editor().mFData, this.ui.gEudemon, this.ui.slot);
  }
}

registerView('FormEudemonPanel', FormEudemonPanel, parts, 'Formation_EudemonsPosSkin');
