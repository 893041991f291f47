import { log } from '#core/host/log';
import { MoveListFocus } from '#core/ui/listFocus';
import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { Heard } from '#game/msg/EventData';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { List } from '#platform/ui/list/List';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { type ActRow, ActWndInfo } from '../ActWndInfo';
import { knownAct } from '../registry';
import { dotOfTab, endOfRow, type Type_Tbl_Data, tabOfAct, tabsOfGroup } from './tabs';

const NO_FOCUS = 999;
/** The distance from one tab to the next, in pixels. */
export const TAB_SIZE = 104;
const WITHOUT_BACKGROUND: readonly number[] = [LocalAct.goldTouch, LocalAct.publicNotice, LocalAct.preNotice, LocalAct.levelGiftShop];

export const isComboGroup = (group: number): boolean => group >= 100 && group <= 199;

/** A hub: the open activities of one group as tabs, of which one is chosen and shows its page. The page is a window of its own. */
export abstract class WndActMainBase<P extends Parts = NoParts> extends UIBase<P> {
  private readonly dots = new Subscriptions(this);

  /** What the player has looked at is remembered until the client restarts. */
  static readonly keptAtRelogin = ['m_ActWnd', 'm_LogOpen'];

  /** The group that it shows. */
  protected m_ActWnd = 0;
  protected readonly ListArr = new ArrayCollection<Type_Tbl_Data>();
  private m_NeedFocusActId = 0;
  private m_NeedFocusActIdParams: unknown;
  private readonly m_LogOpen = new Set<number>();
  private m_nFocusIndex = NO_FOCUS;
  private m_logTypeData?: Type_Tbl_Data;
  private m_pLastOpenWnd?: ActRow;
  /** Tabs whose pages have ended, with the ends of their activities. They stay away until a new edition with another end has come. */
  private readonly ended = new Map<ActRow, number | undefined>();

  abstract GetWndID(): number;

  OpenForAct(actId: number, extra?: unknown): void {
    this.aimAt(s_activity_config.Ins.Query(actId)?.sk_actwnd ?? 0, actId, extra);
    this.RelOpen();
  }

  /** For a combo group, `extra` is also the activity to choose. */
  OpenWnd(group: number, extra?: unknown): void {
    if (isComboGroup(group)) this.aimAt(group, typeof extra === 'number' ? extra : 0, extra);
    else if (FuncOpen(Func.activityHub, true)) this.aimAt(group, 0, undefined);
    else return;
    this.RelOpen();
  }

  /** Hubs add themselves to the windows that the shared back button closes. */
  RelOpen(): void {
    UIMgr.Ins.OpenWindow(this.GetWndID());
  }

  OnBtnClose(): void {
    UIMgr.Ins.CloseWindow(this.GetWndID());
  }

  private aimAt(group: number, actId: number, extra: unknown): void {
    this.m_ActWnd = group;
    this.m_NeedFocusActId = actId;
    this.m_NeedFocusActIdParams = extra;
    this.m_nFocusIndex = NO_FOCUS;
    this.m_LogOpen.add(group);
    UIMgr.Ins.CloseWindow(WND.WndActYearEuBossChallenge);
  }

  // ---- the window

  override OnInit(): void {
    this.InitTblRender();
    this.AddObserver(Evt.activityChanged, this.OnDataUpdate);
    this.dots.onFlag(ActInfoFlag.Ins, this.UpdateFlag);
  }

  InitTblRender(): void {
    const list = this.ctr('TypeList', List);
    if (list) list.dataProvider = this.ListArr;
  }

  /** Unless another activity is asked for, the player stays on his tab while it is there. */
  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const tabs = this.currentTabs();
    this.m_NeedFocusActId ||= this.GetFocusItem()?.sk_actID ?? 0;
    const wanted = tabOfAct(tabs, this.m_NeedFocusActId);
    if (!wanted) this.m_NeedFocusActId = 0;
    const focus: Type_Tbl_Data | undefined = wanted ?? tabs[0];
    if (focus) focus.bSel = true;
    this.m_logTypeData = focus;
    this.m_nFocusIndex = focus?.nIndex ?? NO_FOCUS;
    this.ListArr.source = tabs;
    this.ScrollToIndex(Math.max(0, (wanted?.nIndex ?? 0) - 1));
    if (focus) this.UpdateFocusMain();
    else this.closePage();
  }

  override OnHideWindow(): void {
    this.closePage();
    this.m_NeedFocusActId = 0;
    this.m_NeedFocusActIdParams = this.m_logTypeData = undefined;
    this.m_nFocusIndex = NO_FOCUS;
    this.ended.clear();
    this.ListArr.removeAll();
  }

  /** The list of open activities has changed. A page follows the changes of its own activity by itself. */
  OnDataUpdate({ data: actId }: Heard<'activityChanged'>): void {
    if (!actId) this.rebuild();
  }

  /** Called when the page in this window has ended. */
  dropTabOf(windowId: number): void {
    const row = this.m_pLastOpenWnd;
    const page = row && knownAct(row.sk_actID).page;
    if (!page || WND[page] !== windowId) return;
    this.ended.set(row, endOfRow(row));
    this.rebuild();
  }

  private rebuild(): void {
    if (!this.curSkin) return;
    if (ActInfoMgr.Ins.IsOpenActWnd(this.m_ActWnd) && this.currentTabs().length) this.OnUpdateUI();
    else this.onEmpty();
  }

  protected onEmpty(): void {
    this.OnBtnClose();
  }

  private currentTabs(): Type_Tbl_Data[] {
    return tabsOfGroup(this.m_ActWnd, (row) => this.ended.has(row) && this.ended.get(row) === endOfRow(row));
  }

  // ---- tabs

  SetFocused(tab: Type_Tbl_Data): void {
    const before = this.m_logTypeData;
    if (tab === before) return;
    this.m_logTypeData = tab;
    this.m_nFocusIndex = tab.nIndex;
    for (const changed of before ? [before, tab] : [tab]) {
      changed.bSel = changed === tab;
      this.ListArr.itemUpdated(changed);
    }
    this.UpdateFocusMain();
  }

  UpdateFlag(): void {
    for (const tab of this.ListArr.source) {
      if (tab.flag === dotOfTab(tab)) continue;
      tab.flag = !tab.flag;
      this.ListArr.itemUpdated(tab);
    }
  }

  GetFocusItem(): ActRow | undefined {
    return this.ListArr.source[this.m_nFocusIndex]?.info;
  }

  GetLogTypeData(): Type_Tbl_Data | undefined {
    return this.m_logTypeData;
  }

  ScrollToIndex(position: number): void {
    const list = this.ctr('TypeList', List);
    if (list) MoveListFocus(list, position, TAB_SIZE);
  }

  // ---- pages

  UpdateFocusMain(): void {
    const row = this.GetFocusItem();
    if (!row) return;
    // This one lies over the page until the player turns to another one.
    if (row !== this.m_pLastOpenWnd) UIMgr.Ins.CloseWindow(WND.WndActYearEuBossChallenge);
    this.UpdateMainTbl(row);
  }

  UpdateMainTbl(row: ActRow): void {
    const page = ActWndInfo.Ins.typeWnds(row.sk_actID);
    if (!page) {
      log.error(`未初始化活动类型: ${row.sk_actID}`);
      return;
    }
    if (row !== this.m_pLastOpenWnd) this.closePage();
    this.m_pLastOpenWnd = row;
    // Read before the page opens: a page that has ended makes the hub rebuild itself before `OpenWnd` returns.
    const [actId, extra] = [this.m_NeedFocusActId || row.sk_actID, this.m_NeedFocusActIdParams];
    this.m_NeedFocusActId = 0;
    this.m_NeedFocusActIdParams = undefined;
    if (page.OpenWnd) UIMgr.Ins.OpenPage(() => page.OpenWnd(actId, false, extra));
    else log.error('Wnd必须实现ActUpdateInterface');
  }

  private closePage(): void {
    const page = this.m_pLastOpenWnd && ActWndInfo.Ins.typeWnds(this.m_pLastOpenWnd.sk_actID);
    this.m_pLastOpenWnd = undefined;
    if (page?.CloseWnd) page.CloseWnd();
    else if (page) log.error('Wnd必须实现CloseWnd');
  }

  // ---- questions

  /** Whether a group has unfinished activities that are no shops, and the player has not looked at it yet. */
  HasOpenFlag(group: number): boolean {
    const { Ins: activities } = ActInfoMgr;
    if (this.m_LogOpen.has(group) || !activities.IsOpenActWnd(group)) return false;
    return s_activity_config.Ins.QueryArr(group)
      .filter(({ sk_actID, sk_shoptype }) => !sk_shoptype && activities.IsOpen(sk_actID) && knownAct(sk_actID).page)
      .some(({ sk_actID }) => ActWndInfo.Ins.GetGroupTypes(sk_actID, sk_actID).some((actId) => !activities.QueryIsDone(actId)));
  }

  IsHideActBg(actId: number): boolean {
    return WITHOUT_BACKGROUND.includes(actId);
  }
}
