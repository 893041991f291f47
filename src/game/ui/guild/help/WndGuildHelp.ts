import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_achieve } from '#game/data/tables/s_achieve';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgGuild } from '#game/msg/MsgGuild';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { Chests } from '#game/ui/hub/gains/Chests';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { postCodedLine } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { List } from '#platform/ui/list/List';
import type { AnyClass } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { OnGetRet } from '#wire/MsgAchieve2';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import {
  boxPercent,
  freeHelps,
  type GuildHelpInfo,
  hasUnclaimed,
  helpsGiven,
  mostHelps,
  mostRequests,
  needsHelp,
  nextHelpPrice,
} from './helpRules';
import { WndGuildHelpChoose } from './WndGuildHelpChoose';
import { WndGuildHelpLogTbl } from './WndGuildHelpLogTbl';
import { showHelpProgress, WndGuildHelpTbl } from './WndGuildHelpTbl';
import { ZXGuildHelp } from './ZXGuildHelp';

const RULES = 10000274;
const NO_GUILD = 10000383;
const NOT_HELPED = 320000288;
const NOT_CLAIMED = 320000289;
const FREE_HELPS_LEFT = 320000290;
const PAID_HELPS_LEFT = 320000291;
const NO_HELPS_LEFT = 320000292;
const CLAIM = 320000293;
const ASK = 320000294;
const FULFILLED = 320000295;
const ASKED_JUST_NOW = 320000296;
const ASKED = 320000297;
const ASK_GAP_MS = 10_000;
const ROW_STEP = 144;

enum Tab {
  help,
  logs,
}

const two = <T extends object>(cls: AnyClass<T>) => each(cls, 0, 1);

const parts = {
  btnTab: two(ToggleButton),
  flag_tab0: UIComponent,
  btnRule: Button,
  g_page_help: Group,
  g_page_log: Group,
  btnBox: two(Button),
  box_eft: two(Group),
  box_bar: ProgressBar,
  box_num: Label,
  list_help: rows(WndGuildHelpTbl),
  g_help_none: Group,
  help_num: Label,
  reward_item: two(Component),
  reward_name: two(Label),
  flag_reward: two(UIComponent),
  btnRewardAdd: two(Button),
  reward_pro_bar: two(ProgressBar),
  reward_pro_num: two(Label),
  reward_get_num: two(Label),
  btnReward: two(Button),
  list_mylog: rows(WndGuildHelpLogTbl),
  list_otherlog: rows(WndGuildHelpLogTbl),
  g_mylog_none: Group,
  g_otherlog_none: Group,
};

/** Guild help: the boxes for helping, the other members' requests, the player's own, and the logs. */
export class WndGuildHelp extends UIBase<typeof parts> {
  static get Ins(): WndGuildHelp {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly chests: Chests = new Chests(this, 'box_eft', (box) => 2 + 2 * box);
  private readonly helping = new RequestGuard(Evt.guildHelpAnswered);
  private readonly claiming = new ClaimGuard(Evt.guildHelpClaimAnswered);
  private readonly claimingBox = new ClaimGuard(OnGetRet);
  private mTab = Tab.help;
  private focusHelp = 0;
  private askedAt = Number.NEGATIVE_INFINITY;

  /** `idHelp` is a request that the list is to point out. */
  Open(idHelp = 0): void {
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) {
      errorTip_strGet(NO_GUILD);
      return;
    }
    this.mTab = Tab.help;
    this.focusHelp = idHelp;
    UIMgr.Ins.OpenWindow(WND.WndGuildHelp);
  }

  GetFocusHelp(): number {
    return this.focusHelp;
  }

  Help(idHelp: number): void {
    const price = nextHelpPrice();
    if (!CheckItemNum(Item.diamonds, price, true)) return;
    this.helping.send(MsgGuild.CreateGuildHelp(idHelp).costing(Item.diamonds, price), (ok) => ok || this.OnNotHelped());
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnBox, (box) => this.OnBtnBox(box));
    this.tap(ui.box_eft, (box) => this.OnBtnBox(box));
    this.tap(ui.btnReward, (slot) => this.OnBtnReward(slot));
    this.tap(ui.btnRewardAdd, () => this.OnBtnRewardAdd());
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.guildHelpRequestsChanged, this.PartUI_HelpList);
    this.AddObserver(Evt.ownGuildHelpChanged, this.PartUI_HelpReward);
    this.AddObserver(Evt.guildHelpLogChanged, this.PartUI_Logs);
    this.AddObserver(Evt.ownGuildHelpLogChanged, this.PartUI_Logs);
    this.subscriptions.on(AttrObser, Attr.guildHelpsGiven, this.OnHelpsGiven);
    this.subscriptions.on(AchieveObserver, AchieveType.guildHelpBoxes, this.OnBoxesChanged);
    this.subscriptions.onFlag(GuildFlag.Ins, this.OnFlag);
    for (const list of this.lists) MoveListFocus(list, 0, 0);
  }

  override AskServer(): void {
    if (this.mTab === Tab.help) ZXGuildHelp.Ins.QueryInfoMsg();
    else ZXGuildHelp.Ins.QueryLogMsg();
  }

  override OnUpdateUI(): void {
    const { ui, mTab } = this;
    visible(ui.g_page_help, mTab === Tab.help);
    visible(ui.g_page_log, mTab === Tab.logs);
    if (mTab === Tab.help) {
      this.PartUI_HelpBox();
      this.PartUI_HelpList();
      ui.help_num.text = helpsLeftText(helpsGiven(), freeHelps(), mostHelps());
      this.PartUI_HelpReward();
    } else this.PartUI_Logs();
    selectOnly(ui.btnTab, mTab);
    this.OnFlag();
  }

  override OnHideWindow(): void {
    this.chests.forget();
    this.empty();
  }

  ReloginClearData(): void {
    this.askedAt = Number.NEGATIVE_INFINITY;
  }

  private get lists(): List[] {
    return [this.ui.list_help, this.ui.list_mylog, this.ui.list_otherlog];
  }

  private empty(): void {
    this.focusHelp = 0;
    for (const list of this.lists) fillList(list, []);
  }

  // ---- drawing

  private PartUI_HelpBox(): void {
    const [first, last] = boxes();
    if (!first || !last) return;
    const done = first.GetCurVal();
    for (const [box, { sk_id }] of [first, last].entries()) this.chests.show(box, GetAchiState(sk_id));
    this.ui.box_bar.value = boxPercent(done, first.sk_goalVal, last.sk_goalVal);
    this.ui.box_num.text = `${done}/${last.sk_goalVal}`;
  }

  private PartUI_HelpList(): void {
    const open = [...ZXGuildHelp.Ins.GetAllGHInfo().values()].filter(needsHelp);
    const focused = open.findIndex(({ idHelp }) => idHelp === this.focusHelp);
    fillList(this.ui.list_help, open);
    if (focused > 0) MoveListFocus(this.ui.list_help, focused, ROW_STEP);
    visible(this.ui.g_help_none, !open.length);
  }

  private PartUI_HelpReward(): void {
    const { ui } = this;
    for (const [slot, button] of ui.btnReward.entries()) {
      const request = ZXGuildHelp.Ins.GetAllMyGHInfo().at(slot);
      visible(ui.reward_item[slot], !!request);
      visible(ui.flag_reward[slot], !request);
      visible(ui.btnRewardAdd[slot], !request);
      if (request) item.SetBase(ui.reward_item[slot], new ItemBase(request.nItemType, 0));
      ui.reward_name[slot].text = request ? item.GetName(request.nItemType) : '';
      ui.reward_get_num[slot].text = String(request?.nGetProgress ?? 0);
      showHelpProgress(ui.reward_pro_bar[slot], ui.reward_pro_num[slot], request);

      const text = !request || hasUnclaimed(request) ? CLAIM : needsHelp(request) ? ASK : FULFILLED;
      button.label = strGet(text);
      button.enabled = !!request && text !== FULFILLED;
      loopWhile(!!(request && text === CLAIM), button, 'kelingqu');
    }
  }

  private PartUI_Logs(): void {
    const { ui } = this;
    const [own, others] = [ZXGuildHelp.Ins.GetAllMyGHLog(), ZXGuildHelp.Ins.GetAllGHLog()];
    fillList(ui.list_mylog, own);
    fillList(ui.list_otherlog, others);
    visible(ui.g_mylog_none, !own.length);
    visible(ui.g_otherlog_none, !others.length);
  }

  private OnFlag(): void {
    visible(this.ui.flag_tab0, GuildFlag.Ins.FlagHelp);
  }

  // ---- taps and news

  private OnBtnTab(tab: Tab): void {
    if (tab !== this.mTab) {
      this.mTab = tab;
      this.empty();
      this.AskServer();
    }
    this.OnUpdateUI();
  }

  private OnBtnBox(box: number): void {
    const row = boxes().at(box);
    if (!row) return;
    if (GetAchiState(row.sk_id) !== AchiState.claimable) this.chests.previewGift(box, row.sk_achieveItem);
    else if (this.claimingBox.send(MsgAchieve2.CreateGet(row.sk_id))) this.chests.note(box);
  }

  private OnBtnReward(slot: number): void {
    const request = ZXGuildHelp.Ins.GetAllMyGHInfo().at(slot);
    if (!request) return;
    if (hasUnclaimed(request)) {
      this.claiming.send(MsgGuild.CreateGuildHelpGetItem(request.idHelp), (ok) => ok || errorTip_strGet(NOT_CLAIMED));
    } else if (needsHelp(request)) this.askInChat(request);
  }

  /** The one who has asked may have left the guild. So the requests are read anew. */
  private OnNotHelped(): void {
    errorTip_strGet(NOT_HELPED);
    ZXGuildHelp.Ins.QueryInfoMsg();
  }

  private askInChat({ idHelp, nItemType }: GuildHelpInfo): void {
    if (GetTime() - this.askedAt < ASK_GAP_MS) {
      errorTip_strGet(ASKED_JUST_NOW);
      return;
    }
    if (!postCodedLine('guildHelp', E_CHAT_TYPE.eCT_GUILD, idHelp, nItemType)) return;
    this.askedAt = GetTime();
    successTip_strGet(ASKED);
  }

  private OnBtnRewardAdd(): void {
    if (ZXGuildHelp.Ins.GetAllMyGHInfo().length < mostRequests()) WndGuildHelpChoose.Ins.Open();
  }

  private OnHelpsGiven(): void {
    this.focusHelp = 0;
    this.OnUpdateUI();
  }

  private OnBoxesChanged(): void {
    this.chests.open(() => this.PartUI_HelpBox());
  }
}

const boxes = () => s_achieve.Ins.QueryAllAchiData(AchieveType.guildHelpBoxes);

function helpsLeftText(used: number, free: number, most: number): string {
  if (used < free) return strFormat(FREE_HELPS_LEFT, free - used, free);
  return used < most ? strFormat(PAID_HELPS_LEFT, most - used, most - free) : strGet(NO_HELPS_LEFT);
}

registerWindow('WndGuildHelp', WndGuildHelp, parts);
registerEntrance(Func.guildHelpRequest, { open: (idHelp) => WndGuildHelp.Ins.Open(idHelp) });
