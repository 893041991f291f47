/*
 * Shows text inputs with different settings, and a label that repeats what the first one reports.
 */
import { Events } from '#platform/events/GameEvent';
import { TextInput } from '#platform/ui/TextInput';
import { button, colors, column, label } from '../look';
import { page } from '../page';

/**
 * The given settings come after the width, so a sample may override 380.
 */
const input = (more: Partial<TextInput>) => Object.assign(new TextInput(), { width: 380, ...more });

page('Text inputs', 'A real field of the page lies over each while it has the focus.', (show) => {
  const name = input({ prompt: 'Your name', maxChars: 12 });
  const heard = label('Nothing written yet.', { textColor: colors.quiet });
  // Reports while the text changes; the next listener replaces this message once the entry is
  // confirmed.
  name.addEventListener(Events.CHANGE, () => {
    heard.text = `Written: ${name.text}`;
  });
  name.addEventListener(Events.ENTER, () => {
    heard.text = `Entered: ${name.text}`;
  });
  show('A line of at most 12 characters', column([name, heard]));
  // Gives the focus to the first field from code, without a touch on the field itself.
  show(
    'Opened from elsewhere',
    button('Write a name', () => name.focus()),
  );
  show('Password', input({ prompt: 'Password', displayAsPassword: true }));
  show('Telephone keys', input({ prompt: 'Number', keyboard: 'tel' }));
  show('Several lines', input({ prompt: 'Tell your guild', multiline: true, height: 120, verticalAlign: 'top' }));
});
