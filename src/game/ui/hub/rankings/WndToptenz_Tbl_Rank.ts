import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { Label } from '#platform/ui/Label';
import type { PlayerPlace } from './hallRows';
import { lookOf } from './rankLooks';

const REACHED = 30000295;

const parts = { Rank: Label, Name: Label, Lev: Label, RankDesc: Label, RankVal: Label };

/** A row of the plain list. Only rankings by stages or floors show how far a player is. */
export class WndToptenz_Tbl_Rank extends BaseItemRenderer<typeof parts, PlayerPlace> {
  OnDataChg(): void {
    const { ui } = this;
    const { topType, info } = this.data;
    const reached = lookOf(topType).score?.(info.val);
    SetRankPosFlag(ui.Rank, info.pos);
    ui.Name.text = info.name;
    ui.Lev.text = String(info.lev);
    ui.RankDesc.text = reached ? strGet(REACHED) : '';
    ui.RankVal.text = reached ?? '';
  }
}

registerView('WndToptenz_Tbl_Rank', WndToptenz_Tbl_Rank, parts, 'wushuang_pk_top_tbl');
