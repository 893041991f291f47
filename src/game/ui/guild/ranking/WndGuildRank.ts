/*
 * Shows the leading guilds in order of rank, with the player's own guild on a line below.
 * AskServer requests the top of the list and the player's guild record, and the observers set in
 * OnInit redraw when an answer arrives. Until then OnUpdateUI draws what ZXGuildMgr already holds.
 * The own line can also be redrawn alone, since its record arrives separately.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Evt } from '#wire/Evt';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { showRankedGuild, WndTopten_Tbl_Guild } from './WndTopten_Tbl_Guild';

/** A tab of a ranking window. */
export interface RankTotalInfo {
  readonly nType: number;
  readonly strId: number;
}

/** The ranking type that stands for the list of guilds. */
export const GUILD_RANKING = 2_000_000;
const TABS: readonly RankTotalInfo[] = [{ nType: GUILD_RANKING, strId: 510000372 }];

const parts = { list: rows(WndTopten_Tbl_Guild), myRank: Component };

/** The best twenty guilds, and the player's own. */
export class WndGuildRank extends UIBase<typeof parts> {
  static get Ins(): WndGuildRank {
    return singleton(this);
  }

  private readonly m_per_page_count = 20;
  private m_rank_type = GUILD_RANKING;

  OpenFor(rankType: number): void {
    // Stored before the window opens, so that ChangeRankType can tell a new tab from the one
    // already shown.
    this.m_rank_type = rankType;
    UIMgr.Ins.OpenWindow(WND.WndGuildRank);
  }

  GetALLTotalRankTbl(): readonly RankTotalInfo[] {
    return TABS;
  }

  ChangeRankType({ nType }: RankTotalInfo): void {
    // Choosing the current tab again neither scrolls the list back nor sends a request.
    if (nType === this.m_rank_type) return;
    this.m_rank_type = nType;
    MoveListFocus(this.ui.list, 0, 0);
    this.AskServer();
    // Draws the guilds already held at once; the answer to the request causes another redraw
    // later.
    this.OnUpdateUI();
  }

  override OnInit(): void {
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
    this.AddObserver(Evt.guildListArrived, this.OnUpdateUI);
    // A change of the own record leaves the list alone and redraws only the line below it.
    this.AddObserver(Evt.guildRecordChanged, this.PartUI_MyRank);
    MoveListFocus(this.ui.list, 0, 0);
  }

  override AskServer(): void {
    // Both positions are zero-based and the last one is included, so 0 to 19 asks for twenty
    // guilds.
    MsgGuild.CreateMSGGUILD_GET_GUILDLIST_REQ(0, this.m_per_page_count - 1).send();
    MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
  }

  override OnUpdateUI(): void {
    const guilds = ZXGuildMgr.Ins.GetGuildList().sort((a, b) => a.pos - b.pos);
    fillList(this.ui.list, guilds);
    this.PartUI_MyRank();
  }

  private PartUI_MyRank(): void {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    // A player without a guild has no own line.
    visible(this.ui.myRank, !!guild);
    if (guild) showRankedGuild(this.ui.myRank, guild);
  }
}

registerWindow('WndGuildRank', WndGuildRank, parts, DIALOG);
