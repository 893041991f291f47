/*
 * Puts push buttons, a toggle, check boxes and radio buttons on one gallery page. Both push
 * buttons get the same handler, which writes to a counter that lives in the page callback, so the
 * count starts again from zero whenever that callback runs.
 */
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { RadioButton } from '#platform/ui/controls/RadioButton';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { button, column, label, row } from '../look';
import { page } from '../page';

page('Buttons', 'Tap them; a finger that leaves lets go.', (show) => {
  let taps = 0;
  const counter = label('0 taps');
  const count = () => {
    // The increment comes before the text is built, so the first tap shows 1.
    counter.text = `${++taps} taps`;
  };
  show('Plain and disabled', column([row([button('Fight', count), button('Closed', count, { enabled: false })]), counter]));
  show('Toggle', Object.assign(new ToggleButton(), { label: 'Auto battle' }));
  show(
    'Check boxes',
    column(['Music', 'Sounds'].map((text) => Object.assign(new CheckBox(), { label: text, selected: text === 'Music' }))),
  );
  show(
    'One of several',
    row(['Easy', 'Normal', 'Hard'].map((text) => Object.assign(new RadioButton(), { label: text, selected: text === 'Normal' }))),
  );
});
