/*
 * Shows one long text, an announcement of the next new server, and contact details that can be
 * copied. CheckOpen only registers for the NOTICE event and sends the request; a subclass fills
 * mContent in NoticeUpdate and opens the window. OnUpdateUI then draws from mContent and from what
 * NoticeMgr holds, and a later GROUP event redraws the contact details alone. OnHideWindow undoes
 * both registrations and empties the text, so each opening has to start from CheckOpen again to
 * hear of new texts.
 */
import { copyTextToClipboard } from '#core/base/device';
import { PadNumber } from '#core/base/numbers';
import { strGet, strHtmlParse } from '#core/base/strings';
import { translated } from '#core/base/translated';
import { ZXTimeMgr } from '#core/base/ZXTimeMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { MoveListFocus } from '#core/ui/listFocus';
import { optional, type Parts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import type { TextRun } from '#platform/text/TextRun';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { List } from '#platform/ui/list/List';
import { UIComponent } from '#platform/ui/UIComponent';
import { GameClubButton } from './GameClubButton';
import { NoticeEvents, NoticeMgr } from './NoticeMgr';

const NO_NEWS = 510000345;

/** How many seconds before its opening a new server is announced. */
const ANNOUNCED_S = 864_000;
/** Channels without an official account of their own. */
const WITHOUT_ACCOUNT = [3600, 3601];

export const noticeParts = {
  DataList: List,
  sc: UIComponent,
  QQInfo: Group,
  QQStr: Label,
  gGzh: Group,
  gzh: Label,
  gzh_pre: optional(Label),
  btnOK0: Button,
  btnOK1: Button,
  newSerG: Group,
  openTime: Label,
};

/** A window with a long text, the next new server, and the player group and the official account, which can be copied. */
export class WndPublicBase<P extends Parts = typeof noticeParts> extends UIBase<P & typeof noticeParts> {
  /**
   * The unparsed text, with its markup. While it is empty, UpdateContent shows the text with the
   * id NO_NEWS instead.
   */
  protected mContent = '';
  /**
   * Holds one row at most: all runs of the parsed text together.
   */
  private readonly lines = new ArrayCollection<readonly TextRun[]>();

  /** Opens the window when the texts are loaded. */
  CheckOpen(): void {
    NoticeMgr.Ins.addEventListener(NoticeEvents.NOTICE, this.NoticeUpdate, this);
    NoticeMgr.Ins.Req();
  }

  /**
   * Does nothing here. A subclass must set mContent and open the window, because CheckOpen does
   * not open it.
   */
  NoticeUpdate(): void {}

  override OnCreateWindow(): void {
    this.tap(this.notice.btnOK0, () => this.OnBtnCopy());
    this.tap(this.notice.btnOK1, () => this.OnBtnCopy1());
  }

  override OnInit(): void {
    super.OnInit();
    this.InitTbl('DataList', WndPublicBase_Tbl, this.lines);
    visible(this.notice.gGzh, false);
    MoveListFocus(this.notice.DataList, 0, 0);
    // The answer to ReqOtherInfo can come after the first drawing, so the event redraws the group
    // and the account while the window is open.
    NoticeMgr.Ins.addEventListener(NoticeEvents.GROUP, this.UpdateQQInfo, this);
    this.ReqOtherInfo();
  }

  ReqOtherInfo(): void {
    NoticeMgr.Ins.ReqQQInfo();
  }

  override OnUpdateUI(): void {
    this.UpdateContent();
    this.OnTimerUpdateCD();
    this.UpdateQQInfo();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mContent = '';
    this.lines.removeAll();
    // Without this, a NOTICE event after the closing would still reach NoticeUpdate, which in a
    // subclass may open the window again.
    NoticeMgr.Ins.removeEventListener(NoticeEvents.NOTICE, this.NoticeUpdate, this);
    NoticeMgr.Ins.removeEventListener(NoticeEvents.GROUP, this.UpdateQQInfo, this);
    GameClubButton.Ins.update(0);
  }

  /**
   * The compiler cannot resolve the parts of the open type P, so the view is read as one with just
   * the common parts.
   */
  private get notice() {
    return this.ui as WndPublicBase['ui'];
  }

  UpdateContent(): void {
    this.lines.source = [strHtmlParse(this.mContent || strGet(NO_NEWS))];
  }

  UpdateQQInfo(): void {
    const group = NoticeMgr.Ins.GetQQInfo();
    // An empty group text hides the whole block, and the label keeps its old text unseen.
    visible(this.notice.QQInfo, !!group);
    if (group) this.notice.QQStr.text = group;
    this.UpdateGZH();
  }

  UpdateGZH(): void {
    const { gGzh, gzh, gzh_pre } = this.notice;
    const { cfgExt, platform, sdkType } = gGameCfg;
    const account = NoticeMgr.Ins.GetGZH() || cfgExt.gzh;
    // The prefix comes from the same source as the account, so a loaded account is never combined
    // with the configured prefix. If the chosen prefix is empty, the label keeps what it has.
    const prefix = NoticeMgr.Ins.GetGZH() ? NoticeMgr.Ins.GetGZHPre() : cfgExt.gzh_pre;
    if (account) gzh.text = account;
    if (gzh_pre && prefix) gzh_pre.text = prefix;
    // On platform 1 the block appears even without an account, except for the channel types in
    // WITHOUT_ACCOUNT; the label then keeps its present text.
    visible(gGzh, !!account || (platform === 1 && !WITHOUT_ACCOUNT.includes(sdkType)));
  }

  GetSevSec(): number {
    // The clock counts milliseconds, but opening times are in seconds.
    return Math.floor(ZXTimeMgr.now / 1000);
  }

  /** Shows the opening time of the next new server if it is near. */
  OnTimerUpdateCD(): void {
    const opens = NoticeMgr.Ins.GetGsTs();
    const left = opens - this.GetSevSec();
    // Both ends are excluded: with 863,999 seconds left the server is announced, with 864,000 or 0
    // it is not.
    const isNear = left > 0 && left < ANNOUNCED_S;
    visible(this.notice.newSerG, isNear);
    if (isNear) this.notice.openTime.text = this.GetTimeStamp2NStr(opens * 1000);
  }

  /** "01月09日  18:30", in local time. */
  GetTimeStamp2NStr(ms: number): string {
    const date = new Date(ms);
    // getMonth counts from 0, so January needs the 1 added.
    const parts = [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()];
    return translated('{0}月{1}日  {2}:{3}', ...parts.map((n) => PadNumber(n, 2)));
  }

  /** Copies the number of the player group, which is after the colon. */
  OnBtnCopy(): void {
    // Splits at the full-width colon. "群：123" gives two pieces and copies "123"; a text with no
    // such colon, or with several, copies nothing.
    const pieces = NoticeMgr.Ins.GetQQInfo().split('：');
    if (pieces.length === 2) copyTextToClipboard(pieces[1]);
  }

  OnBtnCopy1(): void {
    // Takes the text from the label, so the copy matches what is shown, whichever source it came
    // from.
    copyTextToClipboard(this.notice.gzh.text);
  }
}

const rowParts = { content: Label };

/** The whole text is one row, so that it scrolls like a list. */
export class WndPublicBase_Tbl extends BaseItemRenderer<typeof rowParts, readonly TextRun[]> {
  override OnCreateTbl(): void {}

  override OnDataChg(): void {
    this.ui.content.textFlow = this.data;
  }
}

registerView('WndPublicBase_Tbl', WndPublicBase_Tbl, rowParts, 'notice_version_tblSkin');
