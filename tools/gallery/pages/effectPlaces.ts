/*
 * Shows effects that are named by the component marking their place. The first view lets several
 * run with the default settings, while the second sets a play count of 1 and has a button call
 * UpdateEft on that same component to play it again.
 */
import { ZXEftRect } from '#core/controls/bar/ZXEftRect';
import { GameView } from '../game/GameView';
import { named, tiles } from '../game/parts';
import { button, row } from '../look';
import { page } from '../page';

/**
 * The extra properties are spread last, so they can replace the default size.
 */
const place = (EftName: string, more: Partial<ZXEftRect> = {}) =>
  Object.assign(new ZXEftRect(), { EftName, width: 110, height: 110, ...more });

page('Effects in skins', 'A skin marks the place and names the effect. Touches pass through it.', (show) => {
  const names = ['ui_lingqu', 'ui_wpk07', 'ui_wpk11', 'ui_xx2', 'ui_hanhualan', 'bbb13'];
  show(
    'Without end',
    new GameView(290, () =>
      tiles(
        names.map((name) => named(place(name), name)),
        3,
      ),
    ),
  );
  show(
    'Once for each tap',
    new GameView(110, () => {
      const flash = place('ui_xyzp01', { EftPlayCount: 1 });
      return row([button('Play', () => flash.UpdateEft()), flash], { gap: 60, verticalAlign: 'middle' });
    }),
  );
});
