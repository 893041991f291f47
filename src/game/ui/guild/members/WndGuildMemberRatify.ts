import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Evt } from '#wire/Evt';
import { GuildCode } from '#wire/GuildCode';
import type { GuildJoinInfo } from '../home/guildRecords';
import { closeWithGuild } from '../home/guildWindows';
import { isFull } from '../home/membership';
import { ShowGuildErrCode } from '../home/ShowGuildErrCode';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { byPromise } from './memberRules';
import { WndGuildMemberRatifyTbl } from './WndGuildMemberRatifyTbl';

const parts = { list: rows(WndGuildMemberRatifyTbl), g_none: Group, btnNO: Button, btnAgreeAll: Button };

/** The applications that wait for a decision. */
export class WndGuildMemberRatify extends UIBase<typeof parts> {
  static get Ins(): WndGuildMemberRatify {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildMemberRatify);
  }

  /** While there is any room, all are sent: the server refuses those who no longer fit. */
  Approve(applicants: readonly GuildJoinInfo[]): void {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild) return;
    if (isFull(guild)) ShowGuildErrCode(GuildCode.full);
    else for (const { idTarget } of applicants) MsgGuild.CreateMSGGUILD_ALLOWJOIN_REQ(idTarget).send();
  }

  Refuse(applicants: readonly GuildJoinInfo[]): void {
    for (const { idTarget } of applicants) MsgGuild.CreateMSGGUILD_CANCELJOIN_REQ(idTarget).send();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAgreeAll, () => this.Approve(ZXGuildMgr.Ins.GetJoinList()));
    this.tap(this.ui.btnNO, () => this.Refuse(ZXGuildMgr.Ins.GetJoinList()));
  }

  override OnInit(): void {
    closeWithGuild(this);
    for (const event of [Evt.guildJoinApproved, Evt.guildJoinRefused, Evt.guildJoinListChanged]) this.AddObserver(event, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgGuild.CreateMSGGUILD_GET_JOINLIST_REQ().send();
  }

  override OnUpdateUI(): void {
    const applicants = ZXGuildMgr.Ins.GetJoinList().sort(byPromise);
    fillList(this.ui.list, applicants);
    visible(this.ui.g_none, !applicants.length);
    for (const button of [this.ui.btnNO, this.ui.btnAgreeAll]) button.enabled = applicants.length > 0;
  }
}

registerWindow('WndGuildMemberRatify', WndGuildMemberRatify, parts, DIALOG);
