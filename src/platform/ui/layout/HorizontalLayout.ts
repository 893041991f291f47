import { registerComponent } from '../properties';
import { axisX, axisY } from './Axis';
import { LinearLayout } from './LinearLayout';

/** Places elements side by side, from left to right. */
export class HorizontalLayout extends LinearLayout {
  constructor() {
    super(axisX, axisY);
  }
}

registerComponent('HorizontalLayout', HorizontalLayout);
