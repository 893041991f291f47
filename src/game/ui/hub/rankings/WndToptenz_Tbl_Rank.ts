/*
 * Draws one player of the plain list: place, head, name, level and, where the ranking defines a
 * score text, how far he has come. The row gets all it needs from its PlayerPlace and takes the
 * ranking's peculiarities from lookOf and formOf.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { SetHead } from '#game/ui/common/playerHeads';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import type { PlayerPlace } from './hallRows';
import { formOf, lookOf } from './rankLooks';

const REACHED = 30000295;

const parts = { Rank: Label, head: Component, Name: Label, Lev: Label, RankDesc: Label, RankVal: Label };

/** A row of the plain list. Only rankings by stages or floors show how far a player is. */
export class WndToptenz_Tbl_Rank extends BaseItemRenderer<typeof parts, PlayerPlace> {
  OnDataChg(): void {
    const { ui } = this;
    const { topType, info } = this.data;
    // A look without a score function gives undefined here. Both texts are then set to empty,
    // because a list reuses its rows and the former player's text would remain.
    const reached = lookOf(topType).score?.(info.val);
    SetRankPosFlag(ui.Rank, info.pos);
    SetHead(ui.head, tmpHeadParam.get().SetRankInfo(info).SetPlayerID(info.idRole).SetForm(formOf(topType)));
    ui.Name.text = info.name;
    ui.Lev.text = String(info.lev);
    ui.RankDesc.text = reached ? strGet(REACHED) : '';
    ui.RankVal.text = reached ?? '';
  }
}

registerView('WndToptenz_Tbl_Rank', WndToptenz_Tbl_Rank, parts, 'wushuang_pk_top_tbl');
