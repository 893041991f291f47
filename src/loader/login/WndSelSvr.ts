/*
 * Lets the player pick a server in two steps, a range on the left and then a server on the right.
 * The left rows call SetSelLIndex, which refills the right list, and the right rows call choose,
 * which stores the server in ZXAccMgr and closes the window. Both kinds of row reach the window
 * through its singleton. The ranges are computed from the servers known so far and again when the
 * full list arrives, while the played servers come from a separate request at each opening.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { MoveListFocus } from '#core/ui/listFocus';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { registerWindow } from '#core/window/WND_INFO';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { List } from '#platform/ui/list/List';
import { UIComponent } from '#platform/ui/UIComponent';
import type { s_serverIp } from '../account/s_serverIp';
import { ZXAccMgr } from '../account/ZXAccMgr';
import { ZXServerIpMgr } from '../account/ZXServerIpMgr';
import { GameClubButton } from './GameClubButton';
import { UpdateSerIcon } from './serverIcons';
import { linesOf, readRanges, type ServerLine, type ServerRange, serversInRange } from './serverRanges';
import { WndLogin } from './WndLogin';

/**
 * The id of the text on the left entry for the played servers.
 */
const RECENT = 620;
/**
 * The id of the message for a server that SDKCanSelSvr refuses.
 */
const NOT_CHOOSABLE = 83;

/** The index of the left entry with the servers on which the player has played. The ranges follow it. */
const HISTORY = 0;

const parts = { DataListL: List, DataList: List };

/** The choice of a server. The ranges are on the left, and the servers of the chosen range on the right, with the newest first. */
export class WndSelSvr extends UIBase<typeof parts> {
  static get Ins(): WndSelSvr {
    return singleton(this);
  }

  /**
   * The chosen left entry: 0 is the history, and n from 1 on is ranges[n - 1]. It starts at 1, the
   * newest range.
   */
  private mLIndex = 1;
  private ranges: ServerRange[] = [];
  /** The ids of the played servers, with the latest first. */
  private mHistroySers: readonly number[] = [];
  /**
   * The account to which mHistroySers belongs. After a change of account the old list counts as
   * empty.
   */
  private historyOf = '';
  private readonly left = new ArrayCollection<string>();
  private readonly right = new ArrayCollection<ServerLine>();

  override OnCreateWindow(): void {
    this.mLIndex = 1;
    // Uses the servers that are already known, so the lists have content before the request below
    // is answered.
    this.UpdateRanges();
    const servers = ZXServerIpMgr.Ins;
    if (servers.GetServerData().length === servers.GetGSNum()) return;
    servers.ReqAllInfo(() => {
      // The ranges depend on the loaded servers and have to be computed before the lists are
      // filled again.
      this.UpdateRanges();
      this.OnUpdateUI();
    });
  }

  UpdateRanges(): void {
    const servers = ZXServerIpMgr.Ins;
    // If the newest server is not known, its index is undefined and readRanges leaves out no range
    // for being too new.
    const newest = servers.Get_s_serverip(servers.LastID);
    // Only with beginSvr set are ranges dropped that contain none of the loaded servers.
    const offered = gGameCfg.beginSvr ? servers.GetServerData() : undefined;
    this.ranges = readRanges(gGameCfg.GetSvrRanges(), gGameCfg.GetSvrNames(), newest?.sk_index, offered);
  }

  override OnInit(): void {
    super.OnInit();
    this.InitTbl('DataList', SelSvrTbl, this.right);
    this.InitTbl('DataListL', SelSvrLTbl, this.left);
    MoveListFocus(this.ui.DataList, 0, 0);
    MoveListFocus(this.ui.DataListL, 0, 0);
    const { UID } = ZXAccMgr.Ins;
    // An answer that comes after the account has changed is ignored, as it would otherwise be
    // stored under the new UID.
    ZXServerIpMgr.Ins.ReqHistory((history) => UID === ZXAccMgr.Ins.UID && this.OnGetHistory(history));
  }

  override OnUpdateUI(): void {
    this.AddList();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    GameClubButton.Ins.update(0);
  }

  // ---- history

  /** The servers that this account has played on. */
  GetHistorySers(): ReadonlySet<number> {
    return new Set(this.historyOf === ZXAccMgr.Ins.UID ? this.mHistroySers : []);
  }

  OnGetHistory(history: readonly number[] | null): void {
    // Null leaves the earlier history as it is.
    if (!history) return;
    this.mHistroySers = history;
    this.historyOf = ZXAccMgr.Ins.UID;
    if (this.mLIndex === HISTORY) this.AddRList();
  }

  // ---- the lists

  GetSelLIndex(): number {
    return this.mLIndex;
  }

  SetSelLIndex(index: number): void {
    // A second tap on the chosen entry must not scroll the right list back to its top.
    if (this.mLIndex === index) return;
    this.mLIndex = index;
    MoveListFocus(this.ui.DataList, 0, 0);
    // Draws the left rows again, so that the previous entry loses its selection. The rows read
    // mLIndex, which therefore has to be set before.
    this.left.refresh();
    this.AddRList();
  }

  AddList(): void {
    this.AddLList();
    this.AddRList();
  }

  AddLList(): void {
    // The history takes position 0, which moves each range one place down.
    this.left.source = [strGet(RECENT), ...this.ranges.map((range) => range.name)];
  }

  AddRList(): void {
    this.right.source = linesOf(this.shownServers());
  }

  private shownServers(): s_serverIp[] {
    const servers = ZXServerIpMgr.Ins;
    if (this.mLIndex === HISTORY) {
      const played = [...this.GetHistorySers()].map((id) => servers.Get_s_serverip(id));
      return played.filter((server) => server !== undefined).reverse();
    }
    // The ranges can become fewer when they are computed again. With three ranges, index 3 is
    // still valid, and index 4 falls back to the newest range.
    if (this.mLIndex > this.ranges.length) this.mLIndex = 1;
    return serversInRange(servers.GetServerData(), this.ranges[this.mLIndex - 1]);
  }

  /** Called when the player has tapped a server. */
  choose(server: s_serverIp): void {
    // A refused server leaves both the window and the earlier choice as they are.
    if (!ZXServerIpMgr.Ins.SDKCanSelSvr(server)) {
      errorTip_strGet(NOT_CHOOSABLE);
      return;
    }
    ZXAccMgr.Ins.SetSelSvr(server);
    this.SimpleClose();
    // Comes after SetSelSvr, so that the login window is updated with the new choice in place.
    WndLogin.Ins.OnUpdateUI();
  }
}

registerWindow('WndSelSvr', WndSelSvr, parts, { needSkins: ['server_list_l_tblSkin', 'server_list_r_tblSkin'] });

const leftParts = { sevrA: ToggleButton, sevrB: ToggleButton };

/** A row with a range, or with the history, which looks different. */
export class SelSvrLTbl extends BaseItemRenderer<typeof leftParts, string> {
  override OnCreateTbl(): void {
    for (const button of [this.ui.sevrA, this.ui.sevrB]) this.tap(button, () => this.choose());
  }

  private choose(): void {
    WndSelSvr.Ins.SetSelLIndex(this.itemIndex);
    // If the entry was already chosen, SetSelLIndex returns early and refreshes nothing, so the
    // row puts its own button back to selected.
    this.OnDataChg();
  }

  override OnDataChg(): void {
    const { sevrA, sevrB } = this.ui;
    // Each row has both buttons and shows one: sevrA for the history, sevrB for a range.
    const isHistory = this.itemIndex === HISTORY;
    visible(sevrA, isHistory);
    visible(sevrB, !isHistory);
    for (const button of [sevrA, sevrB]) {
      button.label = this.data;
      button.selected = this.itemIndex === WndSelSvr.Ins.GetSelLIndex();
    }
  }
}

registerView('SelSvrLTbl', SelSvrLTbl, leftParts, 'server_list_l_tblSkin');

const rightParts = {
  g: each(Group, 1, 2),
  R: each(Label, 1, 2),
  Name: each(Label, 1, 2),
  State: each(Image, 1, 2),
  ip: each(UIComponent, 1, 2),
};

/** A row with two servers. */
export class SelSvrTbl extends BaseItemRenderer<typeof rightParts, ServerLine> {
  override OnCreateTbl(): void {
    // The handler gets the number of the tapped cell, 1 or 2. The second cell of the last line can
    // be without a server.
    this.tap(this.ui.ip, (cell) => {
      const server = this.serverOf(cell);
      if (server) WndSelSvr.Ins.choose(server);
    });
  }

  private serverOf(cell: number): s_serverIp | null {
    return cell === 1 ? this.data.info1 : this.data.info2;
  }

  override OnDataChg(): void {
    const { g, R, Name, State } = this.ui;
    for (const cell of [1, 2]) {
      const server = this.serverOf(cell);
      visible(g[cell], !!server);
      // An empty cell is only hidden; its labels and its icon keep their old content.
      if (!server) continue;
      R[cell].text = server.sk_region;
      Name[cell].text = server.sk_name;
      UpdateSerIcon(State[cell], server);
    }
  }
}

registerView('SelSvrTbl', SelSvrTbl, rightParts, 'server_list_r_tblSkin');
