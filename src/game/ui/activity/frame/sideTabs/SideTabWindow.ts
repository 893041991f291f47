import { MoveListFocus } from '#core/ui/listFocus';
import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { Heard } from '#game/msg/EventData';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { List } from '#platform/ui/list/List';
import { Evt } from '#wire/Evt';
import { TAB_SIZE } from '../hubs/WndActMainBase';
import { dotOfSideRow, leadsSomewhere, type SideRow } from './sideRows';

export interface SideTab {
  readonly info: SideRow;
  readonly flag: boolean;
  readonly sel: boolean;
}

/** Large tabs, one for each group of a family of groups. A tab is known by its `sk_act_wnd`: its group and 1. */
export abstract class SideTabWindow<P extends Parts = NoParts> extends UIBase<P> {
  private readonly dots = new Subscriptions(this);

  /** The chosen tab. */
  protected mActWnd?: number;
  protected mOpenAddParams: unknown;
  protected mActId?: number;
  protected readonly mList = new ArrayCollection<SideTab>();
  private scroll = false;
  /** Tabs whose groups have nothing left to show, although the server still lists them. */
  private readonly emptied = new Set<number>();

  protected abstract readonly windowId: number;
  protected abstract allRows(): SideRow[];
  /** Shows what a tab holds, as the window opens or the chosen tab has gone. */
  protected abstract showContent(row: SideRow): void;
  /** Opens the target of the chosen row. */
  protected abstract enter(row: SideRow): void;
  protected abstract closeContent(): void;

  Open(tab?: number, extra?: unknown, actId?: number): void {
    this.scroll = !!tab;
    this.mActWnd = tab;
    this.mOpenAddParams = extra;
    this.mActId = actId;
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  /** Called when a tab was tapped. */
  choose(tab: SideTab): void {
    const { info } = tab;
    if (info.sk_get_way) ZXGoFuncMgr.Ins.OnGoFunc(info.sk_get_way);
    else if (!tab.sel) {
      this.SetTblSelect(tab);
      UIMgr.Ins.OpenPage(() => this.enter(info));
    }
    this.UpdateList();
  }

  leaveGroup(group: number): void {
    this.emptied.add(group + 1);
    this.UpdateList();
  }

  override OnInit(): void {
    this.dots.onFlag(ActInfoFlag.Ins, this.UpdateFlag);
    this.AddObserver(Evt.activityChanged, this.onActChanged);
    if (this.list) this.list.dataProvider = this.mList;
    this.OpenActCombo();
    this.ScrollToIndex(this.mList.source.findIndex(({ sel }) => sel));
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.emptied.clear();
    this.closeContent();
  }

  ReloginClearData(): void {
    this.mActWnd = this.mActId = this.mOpenAddParams = undefined;
    this.scroll = false;
  }

  UpdateList(): void {
    if (!this.curSkin) return;
    this.fill();
    if (!this.mList.source.some(({ sel }) => sel)) this.OpenActCombo();
  }

  UpdateFlag(): void {
    this.UpdateList();
  }

  /** Shows the chosen tab, or the first one if that has gone. If there are no tabs, the window closes. */
  OpenActCombo(): void {
    const rows = this.shownRows();
    const row = rows.findLast(({ sk_act_wnd }) => sk_act_wnd === this.mActWnd) ?? rows.at(0);
    this.mActWnd = row?.sk_act_wnd;
    this.fill();
    if (row) UIMgr.Ins.OpenPage(() => this.showContent(row));
    else this.SimpleClose();
  }

  SetTblSelect({ info }: SideTab): void {
    this.mActWnd = info.sk_act_wnd;
  }

  /** Scrolls to a tab, but only once after an opening that has named one. */
  ScrollToIndex(position: number): void {
    if (!this.list || !this.scroll) return;
    this.scroll = false;
    MoveListFocus(this.list, position, TAB_SIZE);
  }

  /** Tabs of functions have no dot. */
  GetGetwayFlag(_func: number): boolean {
    return false;
  }

  /** A new list of open activities, which names none, may bring the next editions of an emptied group. */
  private onActChanged({ data: actId }: Heard<'activityChanged'>): void {
    if (!actId) this.emptied.clear();
    this.UpdateList();
  }

  private get list(): List | undefined {
    return this.ctr('TypeList', List);
  }

  private shownRows(): SideRow[] {
    return this.allRows().filter((row) => leadsSomewhere(row) && !this.emptied.has(row.sk_act_wnd));
  }

  private fill(): void {
    this.mList.replaceAll(this.shownRows().map((info) => ({ info, flag: dotOfSideRow(info), sel: info.sk_act_wnd === this.mActWnd })));
  }
}
