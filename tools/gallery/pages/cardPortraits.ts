/*
 * Draws heroes as card portraits with the game's own skin and parameter code. The first view takes
 * one hero from its lowest star to its highest, and the second takes heroes from the card table at
 * star 0 and level 1. Both read their tables inside the callbacks given to GameView, not while the
 * module loads.
 */
import { s_card } from '#game/data/tables/s_card';
import { s_card_star } from '#game/data/tables/s_card_star';
import { tmpCardParam } from '#game/ui/common/CardParam';
import { CardPortrait } from '#game/ui/common/CardPortrait';
import { GameView } from '../game/GameView';
import { filled, tiles } from '../game/parts';
import { page } from '../page';

/**
 * SetAttr takes the level before the star, the other way round from the parameters here.
 */
const portrait = (type: number, star: number, lev: number) =>
  filled('cardportraitSkin', (control) => CardPortrait.SetParam(control, tmpCardParam.get().SetType(type).SetAttr(lev, star)));

page('Card portraits', 'Heroes as cards, with the frame of their star.', (show) => {
  show(
    'One hero, star by star',
    new GameView(600, () => {
      const table = s_card_star.Ins;
      const [first, last] = [table.QueryMinStar(100110), table.QueryMaxStar(100110)];
      // Both ends count: stars 3 to 5 would give 5 - 3 + 1 = 3 portraits, at levels 20, 40 and 60.
      return tiles(
        Array.from({ length: last - first + 1 }, (_, i) => portrait(100110, first + i, 20 * (i + 1))),
        2,
      );
    }),
  );
  show(
    'Everybody',
    new GameView(600, () => {
      const everybody = Object.keys(s_card.Ins.QueryAll()).map(Number);
      return tiles(
        everybody.filter((type) => type < 102000).map((type) => portrait(type, 0, 1)),
        2,
      );
    }),
  );
});
