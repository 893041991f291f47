import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { MsgVD } from '#game/msg/MsgVD';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { Evt } from '#wire/Evt';
import { type LeagueMemberInfo, PRE_LOADING_MEMBER_NUM } from '../league/leagueRecords';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { WndFamilyMember2Tbl } from './WndFamilyMember2Tbl';

const PAGE = 10;
/** The next page is fetched when the list has been pulled this far, and less than `NEAR_END` pixels of it are left. */
const LEAST_PULL = 5;
const NEAR_END = 10;

const parts = { list: rows(WndFamilyMember2Tbl), scroller: Scroller };

/** The members of the family. The list grows by a page whenever it is scrolled to its end. */
export class WndFamilyMember2 extends UIBase<typeof parts> {
  static get Ins(): WndFamilyMember2 {
    return singleton(this);
  }

  private readonly members = new ArrayCollection<LeagueMemberInfo>();
  private mMemberNumShouldShow = 0;
  private mMaxShowNum = 0;
  private mListUpdating = false;
  private scrollAtTouch = 0;

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyMember2);
  }

  override OnCreateWindow(): void {
    const { list, scroller } = this.ui;
    list.dataProvider = this.members;
    this.AddCtrlLsn(scroller, this.OnScroll, Events.CHANGE);
    this.AddCtrlLsn(scroller, () => (this.scrollAtTouch = list.scrollV), TouchEvents.BEGIN);
  }

  override OnInit(): void {
    this.ReloginClearData();
    this.mMemberNumShouldShow = PRE_LOADING_MEMBER_NUM;
    this.mMaxShowNum = s_config.Ins.QueryVal('LEAGUE_SHOW_USER_NUM');
    this.AddObserver(Evt.leagueMembersChanged, this.PartUI_List);
  }

  override AskServer(): void {
    MsgVD.CreateQueryLeagueMember(0, Math.max(PRE_LOADING_MEMBER_NUM, this.members.length) - 1).send();
  }

  override OnUpdateUI(): void {
    this.PartUI_List();
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnHideWindow(): void {
    this.mMemberNumShouldShow = 0;
  }

  ReloginClearData(): void {
    this.members.removeAll();
    this.mListUpdating = false;
    this.mMemberNumShouldShow = this.mMaxShowNum = this.scrollAtTouch = 0;
  }

  /** Shows the members on the expected positions. If some of those are unknown, shows all members that are known. */
  private PartUI_List(): void {
    const held = [...ZXLeagueMgr.Ins.GetLeagueMemberAll().values()].sort((a, b) => a.pos - b.pos);
    if (!held.length) return;
    const expected = held.filter(({ pos }) => pos < this.mMemberNumShouldShow);
    this.members.replaceAll(expected.length < this.mMemberNumShouldShow ? held : expected);
    this.mMemberNumShouldShow = this.members.length;
    this.mListUpdating = false;
  }

  private OnScroll(): void {
    const { scrollV, contentHeight, height } = this.ui.list;
    const first = this.members.length;
    if (this.mListUpdating || scrollV - this.scrollAtTouch < LEAST_PULL) return;
    if (contentHeight - scrollV - height >= NEAR_END || first >= this.mMaxShowNum) return;
    this.mListUpdating = MsgVD.CreateQueryLeagueMember(first, Math.min(first + PAGE, this.mMaxShowNum) - 1).send();
    if (this.mListUpdating) this.mMemberNumShouldShow += PAGE;
  }
}

registerWindow('WndFamilyMember2', WndFamilyMember2, parts);
