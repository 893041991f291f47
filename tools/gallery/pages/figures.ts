/*
 * Stands a row of heroes in places of one size and lets buttons change what they all do. The
 * places are made once and kept beside their hero ids; the act function then sets the model of
 * every place again with the chosen action, both for the first showing and for later taps.
 */
import { ActionTag } from '#game/battle/role/roleConst';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { GameView } from '../game/GameView';
import { named, tiles } from '../game/parts';
import { button, column, row } from '../look';
import { page } from '../page';

/**
 * Scaled by 0.7, a place covers 224 by 259 on the page.
 */
const PLACE = { width: 320, height: 370, scaleX: 0.7, scaleY: 0.7 };
const heroes = [101000, 100110, 101100, 101001, 101003, 101002];

page('Figures', 'Heroes stand on the lower edge of the places that skins leave them.', (show) => {
  show(
    'Heroes',
    new GameView(760, () => {
      const places = heroes.map((hero) => ({ hero, place: Object.assign(new UIMapRole(), PLACE) }));
      const act = (action: string) => {
        // The parameters are fetched and filled again for each hero, since hero and action travel
        // together in one SetModel call.
        for (const { hero, place } of places) UIEffect.SetModel(place, tmpMdParams.get().CardType(hero).Act(action));
      };
      const all = tiles(
        places.map(({ hero, place }) => named(place, item.GetName(hero))),
        2,
      );
      // Without this first call the places would have no model until a button is tapped.
      act(ActionTag.show);
      const actions = [ActionTag.show, ActionTag.stand, ActionTag.attack];
      return column([row(actions.map((action) => button(action, () => act(action), { width: 115 }))), all]);
    }),
  );
});
