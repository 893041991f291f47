/*
 * Checks bindings through a small component and its skin: values flow from the host's data, or
 * from one element, into properties of the elements. The cases change the data, the stage, the
 * state or the layout, then read the targets. Changes of state and layout are read only after
 * `testHost.frame()`.
 */
import { describe, expect, it } from 'vitest';
import { Stage } from '../../display/Stage';
import { testHost } from '../../host/testing/TestHost';
import { Component } from '../Component';
import { UIComponent } from '../UIComponent';
import { Binding } from './Binding';
import { Skin } from './Skin';
import { SetStateProperty, State } from './State';

class Row extends Component {
  data?: { name?: string; lev?: number };
}

class RowSkin extends Skin {
  constructor() {
    super();
    const [label, twin] = [new UIComponent(), new UIComponent()];
    Object.assign(this.members, { label, twin });
    this.elementsContent = [label, twin];
    // No `hostComponent` is set yet, so the chain watches that property of the skin and follows
    // the rest once it is assigned.
    new Binding(this, ['hostComponent.data.name'], [0], label, 'name');
    // A missing `lev` joins as an empty text: "Lv.7" without it, "Lv.37" when it is 3.
    new Binding(this, ['Lv.', 'hostComponent.data.lev', 7], [1], twin, 'name');
    this.states = [new State('big', [new SetStateProperty('twin', 'scaleX', ['label.scaleX'], [0])])];
  }
}

function makeRow(): { row: Row; label: UIComponent; twin: UIComponent } {
  const row = new Stage().addChild(new Row());
  row.skinName = RowSkin;
  return { row, label: row.parts.label ?? row.skin?.members.label, twin: row.skin?.members.twin } as ReturnType<typeof makeRow>;
}

describe('bindings', () => {
  it('follow a chain through members that come, change and go', () => {
    const { row, label, twin } = makeRow();
    expect([label.name, twin.name]).toEqual(['', 'Lv.7']);
    const data = { name: 'Ada', lev: 3 };
    row.data = data;
    expect([label.name, twin.name]).toEqual(['Ada', 'Lv.37']);
    data.name = 'Eve';
    expect(label.name).toBe('Eve');
    row.data = { name: 'Kim' };
    // The chain now watches the new record, so the old one has no listener left.
    data.name = 'nobody hears this';
    expect([label.name, twin.name]).toEqual(['Kim', 'Lv.7']);
    row.data = undefined;
    // A single path that leads nowhere gives back the name from before the binding.
    expect(label.name).toBe('');
  });

  it('leave records as they found them, and hold none for a view off the stage', () => {
    const { row, label } = makeRow();
    const data = { name: 'Ada' };
    const untouched = Object.getOwnPropertyDescriptors(data);
    row.data = data;
    const stage = row.stage as Stage;
    stage.removeChild(row);
    expect(Object.getOwnPropertyDescriptors(data)).toEqual(untouched);
    data.name = 'Eve';
    expect(label.name).toBe('Ada');
    stage.addChild(row);
    // The binding missed this change while asleep and reads the path afresh on waking.
    expect(label.name).toBe('Eve');
  });

  it('hold in one state only, and hear of sizes that the layout gives', () => {
    const { row, label, twin } = makeRow();
    label.scaleX = 3;
    row.currentState = 'big';
    testHost.frame();
    label.scaleX = 2;
    expect(twin.scaleX).toBe(2);
    row.currentState = '';
    testHost.frame();
    label.scaleX = 5;
    // Leaving the state ends its binding and restores the earlier scale.
    expect(twin.scaleX).toBe(1);

    new Binding(row.skin as Skin, ['label.width'], [0], twin, 'height');
    Object.assign(label, { percentWidth: 50, scaleX: 1 });
    row.width = 300;
    testHost.frame();
    // Half of 300; nobody sets `label.width`, so the change is heard through the label's events.
    expect(twin.height).toBe(150);
  });
});
