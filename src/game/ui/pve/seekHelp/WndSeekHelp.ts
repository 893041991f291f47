/*
 * Shows calls for help on two tabs, with a counter, a notice for an empty list and a flag on the
 * shop button. `Open` stores the tab before the window opens, and `OnUpdateUI` draws the whole
 * window from that field; a switch of tab ends in the same method. Events redraw just the part
 * they concern, and a timer refreshes the state of the player's own rows every second. The calls
 * come from `ZXSeekHelpMgr` at each redraw, so the two collections here are no more than what the
 * lists display.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { type HelpInfo, requestsLeft } from '#game/ui/social/seekHelp/HelpInfo';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { WndSeekHelp_TblList } from './WndSeekHelp_TblList';
import { WndSeekHelp_TblMy } from './WndSeekHelp_TblMy';

const RULES = 310400002;
const WEEKLY_HELP_SHOP = 159;
const LAST_RANK = 19;

/**
 * The values are also the keys of `btnTab`, `g_list` and `TEXTS`, and the number that `Open`
 * takes: the second entrance passes 1 and so lands on `own`.
 */
enum Tab {
  others = 0,
  own = 1,
}

const TEXTS = {
  [Tab.others]: { counter: 310400013, title: 310400015, empty: 310400025 },
  [Tab.own]: { counter: 310400014, title: 310400016, empty: 310400027 },
};

const parts = {
  listOthers: rows(WndSeekHelp_TblList),
  listOwn: rows(WndSeekHelp_TblMy),
  g_list: each(UIComponent, Tab.others, Tab.own),
  btnTab: each(ToggleButton, Tab.others, Tab.own),
  g_none: Group,
  lbl_none: Label,
  title: Label,
  lblType: Label,
  lblTimes: Label,
  btnShop: Button,
  flagShop: UIComponent,
  btnTop: Button,
  btnRule: Button,
};

/** The calls for help of other players, and the player's own. */
export class WndSeekHelp extends UIBase<typeof parts> {
  static get Ins(): WndSeekHelp {
    return singleton(this);
  }

  private tab = Tab.others;
  private readonly others = new ArrayCollection<HelpInfo>();
  private readonly own = new ArrayCollection<HelpInfo>();
  private readonly subscriptions = new Subscriptions(this);

  Open(tab: number = Tab.others): void {
    OpenNewFlag.Ins.SetFlag(Func.seekHelp);
    // Must be stored before the window opens, because drawing picks the list, the texts and the
    // counter by it.
    this.tab = tab;
    UIMgr.Ins.OpenWindow(WND.WndSeekHelp);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // The lists stay bound to these two collections. Later code swaps only their `source`, so the
    // collections themselves must not be replaced.
    ui.listOthers.dataProvider = this.others;
    ui.listOwn.dataProvider = this.own;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnShop, () => getWnd('WndShopHelp').Open());
    this.tap(ui.btnTop, () => this.OnBtnTop());
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    // These events refill the list of the current tab only. The other list catches up when its tab
    // is chosen, since that redraws the window.
    for (const event of [Evt.helpRequestsChanged, Evt.ownHelpRequestsChanged, Evt.helpRequestTimedOut])
      this.AddObserver(event, this.PartUI_List);
    for (const event of [Evt.helpCountersChanged, Evt.mapProgressChanged]) this.AddObserver(event, this.PartUI_Counter);
    this.subscriptions.onFlag(ShopFlag.Ins, this.PartUI_Flag);
    this.subscriptions.every(SECOND_MS, this.OnSecond);
  }

  override OnUpdateUI(): void {
    for (const [tab, button] of this.ui.btnTab.entries()) {
      // One comparison sets both the button and the group, so the selected button and the visible
      // list can't disagree.
      button.selected = this.ui.g_list[tab].visible = tab === this.tab;
    }
    this.PartUI_List();
    this.PartUI_Counter();
    this.PartUI_Flag();
  }

  override OnHideWindow(): void {
    // An opening that doesn't go through `Open` then starts on the first tab, not on the one used
    // last.
    this.tab = Tab.others;
    for (const list of [this.others, this.own]) list.removeAll();
  }

  private PartUI_List(): void {
    const isOwn = this.tab === Tab.own;
    const calls = isOwn ? ZXSeekHelpMgr.Ins.GetMySeekList() : ZXSeekHelpMgr.Ins.GetSeekList();
    // Newest call first: with creation times 100 and 250, the one from 250 comes out on top.
    (isOwn ? this.own : this.others).source = calls.sort((a, b) => b.u32CreateTime - a.u32CreateTime);
    this.ui.g_none.visible = !calls.length;
    this.ui.lbl_none.text = strGet(TEXTS[this.tab].empty);
  }

  private PartUI_Counter(): void {
    const { ui, tab } = this;
    ui.title.text = strGet(TEXTS[tab].title);
    ui.lblType.text = strGet(TEXTS[tab].counter);
    // The own tab adds up the requests left on both kinds of map on which the player can ask. The
    // other tab shows a single number, the help the player can still give.
    ui.lblTimes.text = String(
      tab === Tab.own ? requestsLeft(MapType.trialTower) + requestsLeft(MapType.heroicBiography) : ZXSeekHelpMgr.Ins.helpsLeft,
    );
  }

  private PartUI_Flag(): void {
    this.ui.flagShop.visible = ShopFlag.Ins.GetFlag(WEEKLY_HELP_SHOP);
  }

  private OnSecond(): void {
    // Redraws just what depends on time. Names, heads and rewards stay as `OnDataChg` left them,
    // which spares the rows a full redraw each second.
    for (const row of rowsOf(this.ui.listOwn, WndSeekHelp_TblMy)) row.PartUI_State();
  }

  private OnBtnTab(tab: Tab): void {
    // The comparison needs the old tab, so it comes before the assignment. The query is made for
    // the new tab, while the redraw below shows what the manager holds at this moment; later
    // changes come in through the events of `OnInit`.
    if (tab !== this.tab) ZXSeekHelpMgr.Ins.QueryMsg(false, tab === Tab.own);
    this.tab = tab;
    // Runs for a tap on the current tab too, so its button is selected again if the tap has
    // toggled it off.
    this.OnUpdateUI();
  }

  private OnBtnTop(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.damage, 0, LAST_RANK, true);
    getWnd('WndToptenzHurt').Open(0, Ranking.damage);
  }
}

registerWindow('WndSeekHelp', WndSeekHelp, parts);
registerEntrance(Func.seekHelp, { inCity: true, open: () => WndSeekHelp.Ins.Open() });
registerEntrance(Func.seekHelpTab1, { inCity: true, open: () => WndSeekHelp.Ins.Open(1) });
