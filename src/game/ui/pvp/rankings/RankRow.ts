import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { type RankLine, showRankLine } from './rankLines';

const parts = { pos: Label, head: Component, Name: Label, namecard: Image, power: Label, score: Label };

/** The usual row of a ranking. Declare the list as `rows(RankRow)`, and fill it with `playersOf(topType).map(playerLine)`. */
export class RankRow extends BaseItemRenderer<typeof parts, RankLine> {
  OnDataChg(): void {
    showRankLine(this, this.data);
  }
}

registerView('RankRow', RankRow, parts, 'Rank_tblSkin');
