import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { playerLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { holderStanding } from './fortRewards';

const MEDALS = 3;

const parts = { imgBg: Image, pos: Label, Name: Label, guildName: Label, score: Label, desc: Label, reward: Label };

/** Somebody who has held a fort, and the reward that this earns him. */
export class WndGuildFortRank_tbl_time extends BaseItemRenderer<typeof parts, { topType: number; holder: ToptenzUserInfo }> {
  OnDataChg(): void {
    const { ui } = this;
    const { topType, holder } = this.data;
    const { fallsShort, reward } = holderStanding(topType, holder.pos, holder.val);
    showRankLine(this, { ...playerLine(holder), score: String(holder.val) });
    ui.imgBg.source = holder.pos <= MEDALS ? `ywbg675_${holder.pos}_png` : 'ywbg307_4_png';
    ui.guildName.text = holder.guildName;
    visible(ui.desc, fallsShort);
    ui.reward.text = reward;
  }
}

registerView('WndGuildFortRank_tbl_time', WndGuildFortRank_tbl_time, parts, 'GuildFortress_Ranking_tbl_timeSkin');
