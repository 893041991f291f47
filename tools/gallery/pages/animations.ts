/*
 * Registers a page with skeleton figures, clips, a bitmap font and a clip that is played on
 * demand. The elements and counters are created inside the callback, so they start afresh whenever
 * the gallery builds the page.
 */
import { MovieClip } from '#platform/anim/MovieClip';
import { skeletons } from '#platform/anim/skeleton/SkeletonFactory';
import { Events } from '#platform/events/GameEvent';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { area, button, colors, column, label, row } from '../look';
import { page } from '../page';
import { digits, effect, effects, heroes } from '../samples';

page('Animations', 'Figures on skeletons, effects picture by picture, letters that are pictures.', (show) => {
  const figures = heroes.flatMap((name, i) => {
    const figure = skeletons.build('armatureName', name);
    // A figure that can't be built is left out, but its place stays empty because x comes from the
    // index: 70, 200, 330.
    return figure ? [Object.assign(figure, { x: 70 + i * 130, y: 200 })] : [];
  });
  // The first figure's animations stand for all of them. Without any figure the list is empty, and
  // playing its missing first name does nothing.
  const names = figures[0]?.animation.names ?? [];
  const play = (name: string) => {
    for (const figure of figures) figure.gotoAndPlay(name);
  };
  play(names[0]);
  const buttons = names.map((name) => button(name, () => play(name), { width: 122, height: 44 }));
  // Three buttons to a row: 7 buttons give 3 rows, the last with a single one.
  const rows = Array.from({ length: Math.ceil(buttons.length / 3) }, (_, i) => row(buttons.slice(i * 3, i * 3 + 3)));
  show('Skeletons', column([area(400, 230, ...figures), ...rows]));

  const clips = effects.map((name, i) => {
    const clip = Object.assign(new MovieClip(), { x: 70 + i * 130 - 600, y: 90 - 600, movieClipData: effect(name) });
    clip.gotoAndPlay(1, -1);
    return clip;
  });
  show('Clips', area(400, 180, ...clips));

  const damage = Object.assign(new BitmapLabel(), { font: digits, text: '-1250' });
  // The label already shows one hit, so the first tap raises this to 2 and shows -2500.
  let hits = 1;
  show('Bitmap font', column([damage, button('Hit', () => Object.assign(damage, { text: `-${1250 * ++hits}` }))]));

  const once = Object.assign(new MovieClip(), { x: 60 - 600, y: 60 - 600, movieClipData: effect('hit') });
  const state = label('', { textColor: colors.quiet });
  let ends = 0;
  once.addEventListener(Events.COMPLETE, () => {
    state.text = `Ended ${++ends} times.`;
  });
  show(
    'Played once',
    column([area(120, 120, once), row([button('Play', () => once.gotoAndPlay(1, 1)), state], { verticalAlign: 'middle' })]),
  );
});
