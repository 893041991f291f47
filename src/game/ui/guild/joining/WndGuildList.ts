import { strFormat, strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { VipLev } from '#game/flag/check';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import type { Heard } from '#game/msg/EventData';
import { MsgGuild } from '#game/msg/MsgGuild';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { Evt } from '#wire/Evt';
import { GUILD_NAME_LEN } from '#wire/sizes';
import type { GuildListInfo } from '../home/guildRecords';
import { closeForHome } from '../home/guildWindows';
import { isFull, isLeaveCooledDown, isStrongEnoughFor } from '../home/membership';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { APPLIED, applyToGuild, askToJoin } from './askToJoin';
import { WndGuildCreate } from './WndGuildCreate';
import { WndGuildList_tbl } from './WndGuildList_tbl';

const PAGE_OF_PAGES = 500000589;
const SEARCH = 22000350;
const CANCEL = 22000351;
const NOT_FOUND = 20004005;
const VIP_TO_FOUND = 20004051;
const WAIT_TO_FOUND = 600000031;
const WAIT_TO_JOIN = 600000030;
const REALLY_WITHDRAW = 20004023;
const GUILD_FULL = 20004024;
const NONE_FITS = 550010824;
const GUILDS_A_PAGE = 5;
const LAST_POSITION = 999;

const parts = {
  list: rows(WndGuildList_tbl),
  g_noneGuild: Group,
  g_page: Group,
  page: Label,
  btnPrev: Button,
  btnNext: Button,
  EditGuildName: TextInput,
  btnSearch: Button,
  btnNoMax: CheckBox,
  btnCreateGuild: Button,
  btnOneKeyJoin: Button,
};

/** The guilds of the server, for a player who has none. */
export class WndGuildList extends UIBase<typeof parts> {
  static get Ins(): WndGuildList {
    return singleton(this);
  }

  private mCurPage = 1;
  private mLogOpen = false;
  /** Whether the list shows the results of a search. The search button then leads back to all guilds. */
  private isSearched = false;
  /** The guild that was found, as long as the list shows it alone. */
  private found?: GuildListInfo;

  Open(): void {
    if (!this.mLogOpen) GuildFlag.Ins.Notify();
    this.mLogOpen = true;
    UIMgr.Ins.OpenWindow(WND.WndGuildList);
  }

  OnBtnApply(guild: GuildListInfo): void {
    if (!isLeaveCooledDown(WAIT_TO_JOIN)) return;
    if (guild.bIsSendJoin) askThen(strHtmlFormat(REALLY_WITHDRAW, guild.guildName), () => this.withdraw(guild));
    else if (isFull(guild)) errorTip_strGet(GUILD_FULL);
    else askToJoin(guild);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.EditGuildName.maxChars = GUILD_NAME_LEN;
    ui.EditGuildName.verbatim = true;
    this.tap(ui.btnPrev, () => this.turnPage(-1));
    this.tap(ui.btnNext, () => this.turnPage(1));
    this.tap(ui.btnSearch, () => this.OnBtnSearch());
    this.tap(ui.btnCreateGuild, () => this.OnBtnCreate());
    this.tap(ui.btnOneKeyJoin, () => this.OnBtnOneKeyJoin());
    this.AddCtrlLsn(ui.btnNoMax, () => this.requestList(ui.btnNoMax.selected), Events.CHANGE);
  }

  override OnInit(): void {
    this.AddObserver(Evt.guildListArrived, this.OnUpdateUI);
    this.AddObserver(Evt.guildSearchAnswered, this.OnFound);
    this.AddObserver(Evt.guildJoinAnswered, () => this.requestList());
    closeForHome(this);
    this.showAll();
    this.ui.btnNoMax.selected = false;
    this.ui.EditGuildName.text = '';
  }

  override AskServer(): void {
    MsgGuild.CreateMSGGUILD_GET_GUILDLIST_REQ(0, LAST_POSITION, Number(this.ui.btnNoMax.selected)).send();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const guilds = ZXGuildMgr.Ins.GetGuildList();
    const first = (this.mCurPage - 1) * GUILDS_A_PAGE;
    visible(ui.btnCreateGuild, !ZXGuildMgr.Ins.GetMyGuildInfo());
    visible(ui.g_page, guilds.length > 0);
    visible(ui.g_noneGuild, !guilds.length);
    ui.page.text = strFormat(PAGE_OF_PAGES, this.mCurPage, pageCount());
    fillList(ui.list, this.found ? [this.found] : guilds.slice(first, first + GUILDS_A_PAGE), this.mCurPage);
    this.PartUI_Search();
  }

  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }

  ReloginClearData(): void {
    this.mLogOpen = false;
  }

  /** What the player types for his next search does not turn the button. */
  private PartUI_Search(): void {
    this.isSearched &&= !!this.ui.EditGuildName.text;
    this.ui.btnSearch.label = strGet(this.isSearched ? CANCEL : SEARCH);
  }

  private requestList(notFull = false): void {
    this.showAll();
    this.ui.btnNoMax.selected = notFull;
    this.AskServer();
  }

  private showAll(): void {
    this.mCurPage = 1;
    this.isSearched = false;
    this.found = undefined;
  }

  private turnPage(by: number): void {
    const page = this.mCurPage + by;
    if (page < 1 || page > pageCount()) return;
    this.mCurPage = page;
    this.found = undefined;
    this.OnUpdateUI();
  }

  private OnBtnSearch(): void {
    const field = this.ui.EditGuildName;
    this.mCurPage = 1;
    if (this.isSearched) {
      field.text = '';
      this.requestList();
    } else MsgGuild.CreateMSGGUILD_FINDGUILDBYNAME_REQ(field.text).send();
  }

  private OnFound({ data }: Heard<'guildSearchAnswered'>): void {
    MoveListFocus(this.ui.list, 0, 0);
    this.isSearched = true;
    this.found = data?.guildInfo;
    if (!this.found) errorTip_strGet(NOT_FOUND);
    this.OnUpdateUI();
  }

  private OnBtnCreate(): void {
    const vipLevel = s_config.Ins.QueryVal('GUILD_CREATE_CHANGE_VIP_LEV');
    if (!VipLev(vipLevel).bOpen) errorTip_strFormat(VIP_TO_FOUND, vipLevel);
    else if (isLeaveCooledDown(WAIT_TO_FOUND)) WndGuildCreate.Ins.Open();
  }

  private OnBtnOneKeyJoin(): void {
    if (!isLeaveCooledDown(WAIT_TO_JOIN)) return;
    const guild = ZXGuildMgr.Ins.GetGuildList().find((one) => !isFull(one) && isStrongEnoughFor(one));
    if (guild) applyToGuild(guild.idGuild, () => successTip_strGet(APPLIED));
    else errorTip_strGet(NONE_FITS);
  }

  /** A withdrawal is not answered, so the list is asked for again. */
  private withdraw({ idGuild }: GuildListInfo): void {
    MsgGuild.CreateMSGGUILD_CANCELMYJOIN_REQ(idGuild).send();
    this.requestList();
  }
}

const pageCount = () => Math.ceil(ZXGuildMgr.Ins.GetGuildList().length / GUILDS_A_PAGE);

registerWindow('WndGuildList', WndGuildList, parts);
