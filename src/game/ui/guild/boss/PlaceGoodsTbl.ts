import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { Label } from '#platform/ui/Label';
import { fillList } from '../home/guildWindows';
import { GoodsTbl, type ShownGoods } from './GoodsTbl';

const FROM_TO = 10000365;

export interface PlaceGoods {
  readonly places: { readonly sk_high_pos: number; readonly sk_low_pos: number };
  readonly goods: readonly ShownGoods[];
}

const parts = { topPos: Label, pos: Label, list: rows(GoodsTbl) };

/** What some places of a ranking of guilds bring. */
export class PlaceGoodsTbl extends BaseItemRenderer<typeof parts, PlaceGoods> {
  OnCreateTbl(): void {}

  OnDataChg(): void {
    const { sk_high_pos, sk_low_pos } = this.data.places;
    const isOne = sk_high_pos === sk_low_pos;
    visible(this.ui.topPos, isOne);
    SetRankPosFlag(this.ui.topPos, sk_low_pos);
    this.ui.pos.text = isOne ? '' : strFormat(FROM_TO, sk_high_pos, sk_low_pos);
    fillList(this.ui.list, this.data.goods);
  }
}

registerView('PlaceGoodsTbl', PlaceGoodsTbl, parts, 'Guild_BOSS_Ranking_tblSkin2');
