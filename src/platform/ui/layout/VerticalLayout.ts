/*
 * Hands axisY to LinearLayout before axisX, so that elements follow each other downwards, and
 * registers the class.
 */
import { registerComponent } from '../properties';
import { axisX, axisY } from './Axis';
import { LinearLayout } from './LinearLayout';

/** Places elements one below the other. */
export class VerticalLayout extends LinearLayout {
  constructor() {
    super(axisY, axisX);
  }
}

registerComponent('VerticalLayout', VerticalLayout);
