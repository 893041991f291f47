/*
 * Shows what labels can do: sizes, outlines, a running clock, marked-up text with a link, wrapping
 * and alignment. Most are set once; the clock is rewritten on frame events, and the link reports
 * its taps in a second label.
 */
import { Events } from '#platform/events/GameEvent';
import { parseMarkup } from '#platform/text/markup';
import { wallTime } from '#platform/time/clock';
import { Label } from '#platform/ui/Label';
import { colors, column, label, row } from '../look';
import { page } from '../page';

page('Labels', 'Sizes, outlines, runs of several looks, lines that break.', (show) => {
  show('Sizes', column([14, 20, 28, 44].map((size) => label(`Size ${size}`, { size }))));

  show(
    'Outlines',
    column([
      label('Critical hit', { size: 40, textColor: 0xffe9a8, stroke: 3, strokeColor: 0x8a3d00, bold: true }),
      label('Claimed', { size: 28, textColor: 0x44f8ff, stroke: 2, strokeColor: 0x004264 }),
    ]),
  );

  const clock = label('', { size: 34, stroke: 2, strokeColor: 0x30406a });
  const tick = () => {
    // Characters 11 to 18 of the ISO text are the hours, minutes and seconds. They are in UTC,
    // whatever the time zone of the device.
    clock.text = new Date(wallTime()).toISOString().slice(11, 19);
  };
  // Gives the clock its text at once, so the row does not start with an empty label before the
  // first frame event.
  tick();
  const numbers = row(
    [
      clock,
      label('12,345', { size: 34, textColor: colors.accent }),
      label('+7.5%', { size: 34, bold: true, textColor: colors.green }),
      label('x 99', { size: 34, italic: true }),
    ],
    { gap: 30 },
  );
  clock.addEventListener(Events.ENTER_FRAME, tick);
  show('Numbers, put together from shared digits', numbers);

  const linked = label('', { size: 22 });
  const heard = label('Tap the underlined word.', { textColor: colors.quiet });
  linked.textFlow = parseMarkup(
    'Gain <font color=0x4EFE00 size=30>+120</font> attack and <a href="event:frost"><u><font color=0x00E4FF>Frost</font></u></a>',
  );
  // The listener sits on the whole label, and the data of the event tells which link was meant.
  linked.addEventListener(Events.LINK, (e) => {
    heard.text = `Link: ${e.data}`;
  });
  show('Runs and links', column([linked, heard]));

  // The English part can break at spaces, while the Chinese part has none and must be broken
  // between characters.
  const story =
    'The gate stood open. Nobody had seen it open before, and nobody wished to be the first to go through. 勇者们来到了古老的城门前。';
  show('Broken lines', Object.assign(new Label(), { text: story, percentWidth: 100, lineSpacing: 6, wordWrap: true }));
  // Labels and column both take the full width. A label only as wide as its text would look the
  // same under all three alignments.
  show(
    'Aligned',
    Object.assign(column((['left', 'center', 'right'] as const).map((textAlign) => label(textAlign, { textAlign, percentWidth: 100 }))), {
      percentWidth: 100,
    }),
  );
});
