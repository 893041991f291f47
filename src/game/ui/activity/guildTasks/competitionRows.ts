import { NumFormat } from '#core/base/numbers';
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { loopWhile } from '#game/ui/common/loopWhile';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { wearSkin } from '#game/ui/common/wearSkin';
import type { ToptenzGuildInfo } from '#game/ui/pvp/rankings/ToptenzData';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import type { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Ranking } from '#wire/Ranking';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { type ActLine, LineState } from '../frame/page/lines';
import { FOUNDER_TASKS, GetObj } from './competition';

const CLAIM = 30000065;
const NOBODY = 320000129;
const FEWEST_GUILDS = 3;

const taskParts = { hasGet: UIComponent, g_prg: Group, extra_title: Label };

/** A guild task: a row of the lists, and with `isAlone` one of the page's single tasks. */
export class WndAct_OpenServerGuild_Tbl extends ActLineTbl<typeof taskParts, ActLine & { readonly isAlone?: boolean }> {
  override OnDataChg(): void {
    const { ui, button } = this;
    const isClaimed = this.state === LineState.claimed;
    super.OnDataChg();
    visible(ui.hasGet, isClaimed);
    visible(ui.g_prg, !isClaimed);
    visible(button, !isClaimed);
    visible(ui.extra_title, !!this.data.isAlone && FOUNDER_TASKS.includes(this.data.ActID));
  }

  protected override get progress(): number {
    return super.progress || GetObj(this.data.ActID).value;
  }

  protected override showButton(button: Button): void {
    const isClaimable = this.state === LineState.claimable;
    loopWhile(isClaimable, button, 'kelingqu');
    if (isClaimable || !this.isReachedByGuild) super.showButton(button);
    else {
      button.label = strGet(CLAIM);
      button.enabled = true;
      wearSkin(button, ButtonSkin.main, () => {});
    }
  }

  protected override OnBtnDo(): void {
    // The server keeps no progress for a player whom the task is not meant for.
    if (this.isReachedByGuild && !super.progress) errorTip_strGet(GetObj(this.data.ActID).tip);
    else super.OnBtnDo();
  }

  private get isReachedByGuild(): boolean {
    return GetObj(this.data.ActID).value >= this.data.AItem.maxPrg;
  }
}

registerView('WndAct_OpenServerGuild_Tbl', WndAct_OpenServerGuild_Tbl, taskParts, 'Activity_OpenServiceGuild_tblSkin');

interface GuildPlace {
  readonly topType: number;
  readonly info: Pick<ToptenzGuildInfo, 'pos' | 'guildName' | 'val' | 'extVal'>;
}

/** The places of a ranking, at least three. Empty until the ranking has arrived. */
export function guildPlacesOf(topType: number): GuildPlace[] {
  if (!ZXToptenzMgr.Ins.GetTData(topType)) return [];
  const guilds = ZXToptenzMgr.Ins.guildsOf(topType);
  return Array.from({ length: Math.max(FEWEST_GUILDS, guilds.length) }, (_, i) => ({
    topType,
    info: guilds[i] ?? { pos: i + 1, guildName: strGet(NOBODY), val: 0, extVal: 0 },
  }));
}

/** The texts of a guild's value and of its second value. */
const VALUE_TEXTS: Readonly<Record<number, readonly number[]>> = {
  [Ranking.guildBoss]: [320000247, 320000248],
  [Ranking.guildLevel]: [22000447, 22000448],
};

const placeParts = { pos: Label, pos_bg: Image, guild_name: Label, damage: Label, kill_num: Label };

export class WndAct_OpenServerGuild_ToptenzTbl extends BaseItemRenderer<typeof placeParts, GuildPlace> {
  OnDataChg(): void {
    const { ui } = this;
    const { pos, guildName, val, extVal } = this.data.info;
    const [value, secondValue] = VALUE_TEXTS[this.data.topType];
    SetRankPosFlag(ui.pos, pos);
    ui.pos_bg.source = `ywbg421_${pos <= FEWEST_GUILDS ? pos : 0}_png`;
    ui.guild_name.text = guildName;
    ui.damage.text = strFormat(value, NumFormat(val));
    ui.kill_num.text = strFormat(secondValue, extVal);
  }
}

registerView(
  'WndAct_OpenServerGuild_ToptenzTbl',
  WndAct_OpenServerGuild_ToptenzTbl,
  placeParts,
  'Activity_OpenServiceGuild_ToptenztblSkin',
);
