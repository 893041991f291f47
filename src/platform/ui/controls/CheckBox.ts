import { registerComponent } from '../properties';
import { State } from '../skin/State';
import { inState, PlainSkin, wearPlainSkin } from './PlainSkin';
import { ToggleButton } from './ToggleButton';

/** A check box with a text beside it. It works like a toggle button. */
export class CheckBox extends ToggleButton {
  protected override wearPlainSkin(): void {
    wearPlainSkin(this, PlainCheckBoxSkin);
  }
}

/** A box that contains a smaller one when it is ticked. */
export class PlainCheckBoxSkin extends PlainSkin {
  constructor(round = 0) {
    super();
    const corners = (size: number) => ({ ellipseWidth: size * round, ellipseHeight: size * round });
    this.rect('box', {
      width: 30,
      height: 30,
      verticalCenter: 0,
      fillColor: 0xffffff,
      strokeColor: 0x3a6ea5,
      strokeWeight: 3,
      ...corners(30),
    });
    this.rect('tick', { x: 8, width: 14, height: 14, verticalCenter: 0, fillColor: 0x3a6ea5, visible: false, ...corners(14) });
    this.label('labelDisplay', { horizontalCenter: Number.NaN, left: 38 });
    this.states = [
      new State('up'),
      new State('selected', [inState('tick', 'visible', true)]),
      new State('disabled', [inState('box', 'alpha', 0.5)]),
      new State('selectedDisabled', [inState('box', 'alpha', 0.5), inState('tick', 'visible', true)]),
    ];
  }
}

registerComponent('CheckBox', CheckBox);
