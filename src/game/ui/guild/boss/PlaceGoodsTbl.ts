/*
 * Draws one row of a reward list: the span of places through showPlaces, and the goods for them in
 * a nested list of GoodsTbl. Both are redrawn from the data whenever it changes, so the row keeps
 * no state.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { showPlaces } from '#game/ui/pvp/rankings/placeRewards';
import { Label } from '#platform/ui/Label';
import { GoodsTbl, type ShownGoods } from './GoodsTbl';

/**
 * The places are a span with two ends.
 */
export interface PlaceGoods {
  readonly places: { readonly sk_high_pos: number; readonly sk_low_pos: number };
  readonly goods: readonly ShownGoods[];
}

const parts = { topPos: Label, pos: Label, list: rows(GoodsTbl) };

/** What some places of a ranking of guilds bring. */
export class PlaceGoodsTbl extends BaseItemRenderer<typeof parts, PlaceGoods> {
  OnDataChg(): void {
    showPlaces(this, this.data.places);
    fillList(this.ui.list, this.data.goods);
  }
}

registerView('PlaceGoodsTbl', PlaceGoodsTbl, parts, 'Guild_BOSS_Ranking_tblSkin2');
