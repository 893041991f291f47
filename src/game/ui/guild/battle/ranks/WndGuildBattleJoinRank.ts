import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { guildLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { closeWithGuild } from '../../home/guildWindows';
import { ZXGuildMgr } from '../../home/ZXGuildMgr';
import { GuildLineTbl, ownGuildLine } from './GuildLineTbl';

const parts = { list: rows(GuildLineTbl), my_tbl: Component };

/** The guilds that have registered for the battle. */
export class WndGuildBattleJoinRank extends UIBase<typeof parts> {
  static get Ins(): WndGuildBattleJoinRank {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleJoinRank);
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
    MoveListFocus(this.ui.list, 0, 0);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.guildBattleEntry);
  }

  override OnUpdateUI(): void {
    const [ranks, topType] = [ZXToptenzMgr.Ins, Ranking.guildBattleEntry];
    const ranked = ranks.GetGuildInfoByPos(topType, ranks.GetMyPos(topType));
    fillList(this.ui.list, ranks.guildsOf(topType));
    showRankLine(
      this.ui.my_tbl,
      ranked ? guildLine(ranked) : ownGuildLine(topType, ZXGuildMgr.Ins.GetMyGuildInfo()?.u8JoinGuildMemberNum ?? 0),
    );
  }
}

registerWindow('WndGuildBattleJoinRank', WndGuildBattleJoinRank, parts, DIALOG);
