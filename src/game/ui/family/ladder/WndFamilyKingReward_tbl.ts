/*
 * Fills one row of the daily reward list from its award entry: the entry gives the rung and the
 * gift, and the rung leads on to the job's name, picture and medal icon.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_league_job } from '#game/data/tables/s_league_job';
import { s_league_job_buff } from '#game/data/tables/s_league_job_buff';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { bg: Image, pos_name: Label, icon_bg: Image, icon: Image, item: each(Component, 0, 2) };

/** The daily reward of one rung. */
export class WndFamilyKingReward_tbl extends BaseItemRenderer<typeof parts, s_pk_daypos_award_item> {
  OnDataChg(): void {
    const { ui } = this;
    const { sk_high_pos: rung, sk_gift } = this.data;
    const job = s_league_job.Ins.Query(rung);
    // The mark isn't part of the row's data but is read from the window, so the window must know
    // its rung before the rows are filled.
    ui.bg.source = rung === getWnd('WndFamilyKingReward').GetFocusPos() ? 'ywbg307_4_1_png' : 'ywbg307_4_png';
    ui.pos_name.text = job?.sk_name ?? '';
    // Without a job for the rung, both icons are set to undefined and the name to an empty text.
    ui.icon_bg.source = job && `ywbg421_${job.sk_pos}_png`;
    ui.icon.source = job && s_league_job_buff.Ins.QueryIcon(job.sk_medal_lev);
    // The 3 matches the item parts 0 to 2 declared above.
    item.SetGifts(sk_gift, 'item', 3, this);
  }
}

registerView('WndFamilyKingReward_tbl', WndFamilyKingReward_tbl, parts, 'family_KingReward_tblSkin');
