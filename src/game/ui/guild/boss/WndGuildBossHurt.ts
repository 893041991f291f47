/*
 * Lists the guild's members from the ranking guildBossMembers, or an empty notice in place of the
 * list. Opening clears that ranking and asks for it again, and its arrival redraws the list. The
 * window keeps no data of its own and reads everything from ZXToptenzMgr.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { closeWithGuild } from '../home/guildWindows';
import { WndGuildHurtTbl } from './WndGuildHurtTbl';
import { ZXNewGuildBossMgr } from './ZXNewGuildBossMgr';

const parts = { list: rows(WndGuildHurtTbl), mScro: UIComponent, mEmpty: UIComponent };

/** The members of the player's guild by their damage to the bosses. */
export class WndGuildBossHurt extends UIBase<typeof parts> {
  static get Ins(): WndGuildBossHurt {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildBossHurt);
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    const guild = ZXNewGuildBossMgr.Ins.GetMyGuildInfo();
    if (!guild) return;
    // Old rows are dropped first, so the list does not mix them with the new answer.
    ZXToptenzMgr.Ins.ClearData(Ranking.guildBossMembers);
    // The range reaches as far as the guild's level allows members, or to 1 if the level has no
    // table row.
    ZXToptenzMgr.Ins.UpdateData(Ranking.guildBossMembers, 0, s_guild_up.Ins.Query(guild.lev)?.sk_max_member ?? 1);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const members = ZXToptenzMgr.Ins.playersOf(Ranking.guildBossMembers);
    fillList(ui.list, members);
    visible(ui.mEmpty, !members.length);
    visible(ui.mScro, members.length > 0);
    // Each redraw puts the focus back on the first row.
    MoveListFocus(ui.list, 0, 0);
  }
}

registerWindow('WndGuildBossHurt', WndGuildBossHurt, parts, DIALOG);
