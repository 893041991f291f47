import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

const FROM_TO = 21001692;
const ALL_OTHERS = 560015671;
/** A range that reaches this place has no end. */
const LAST_PLACE = 9999;
const LAST_MEDAL = 3;

/** What a range of places brings. */
export interface Prize {
  readonly from: number;
  readonly to: number;
  readonly gift: number;
  /** The least value, and the words above it. */
  readonly need?: string;
  readonly needDesc?: string;
  /** Whether all ranges are written like "4~10", even the last one. One that begins with a medal only shows this. */
  readonly hasTilde?: boolean;
}

export const prizeOf = ({ sk_high_pos, sk_low_pos, sk_gift }: s_pk_daypos_award_item): Prize => ({
  from: sk_high_pos,
  to: sk_low_pos,
  gift: sk_gift,
});

/** The place whose medal or number stands for the range; 0 if the range is written out. */
const shownPlace = ({ from, to, hasTilde }: Prize): number => (from === to || (hasTilde && from <= LAST_MEDAL) ? from : 0);

function rangeText({ from, to, hasTilde }: Prize): string {
  if (hasTilde) return `${from}~${to}`;
  return to >= LAST_PLACE ? strGet(ALL_OTHERS) : strFormat(FROM_TO, from, to);
}

const parts = { topPos: Label, pos: Label, rank_desc: Label, rank_need: Label, item: each(Component, 0, 3) };

/** The reward row of the ranking activities and the year boss: that of all rankings, with a condition. */
export class PrizeTbl extends BaseItemRenderer<typeof parts, Prize> {
  OnDataChg(): void {
    const { ui } = this;
    const { gift, need = '', needDesc = '' } = this.data;
    const place = shownPlace(this.data);
    SetRankPosFlag(ui.topPos, place);
    visible(ui.topPos, place > 0);
    ui.pos.text = place ? '' : rangeText(this.data);
    ui.rank_desc.text = needDesc;
    ui.rank_need.text = need;
    visible(ui.rank_desc, !!needDesc);
    showRewards(ui.item, s_gift.Ins.Query(gift));
  }
}

registerView('PrizeTbl', PrizeTbl, parts, 'Activity_LoopReward_tblSkin');
