/*
 * Adds three tabs to the notice window, each with a button, a title and a text from NoticeMgr. A
 * NOTICE event and a tap on a tab take the same path: NoticeUpdate copies the text of the current
 * tab into mContent and asks UIMgr to open or refresh the window, whose OnUpdateUI then draws
 * text, buttons and title. The current tab is the only state kept here, and CheckOpen sets it back
 * to the notice.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { registerWindow } from '#core/window/WND_INFO';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { NoticeEvents, NoticeMgr } from './NoticeMgr';
import { noticeParts, WndPublicBase } from './WndPublicBase';

const parts = { ...noticeParts, btnN: ToggleButton, btnP: ToggleButton, btnStra: ToggleButton, title: Label };

enum Tab {
  preNotice = 0,
  notice = 1,
  strategy = 2,
}

/** The button, the title and the text of each tab. */
const tabs = {
  [Tab.notice]: { button: 'btnN', title: 90000, text: () => NoticeMgr.Ins.GetNotice() },
  [Tab.preNotice]: { button: 'btnP', title: 90001, text: () => NoticeMgr.Ins.GetPreNotice() },
  [Tab.strategy]: { button: 'btnStra', title: 90002, text: () => NoticeMgr.Ins.GetStrategy() },
} as const;

const order = [Tab.notice, Tab.preNotice, Tab.strategy] as const;

/** The operator's notices before the login. */
export class WndPublicNotice extends WndPublicBase<typeof parts> {
  static get Ins(): WndPublicNotice {
    return singleton(this);
  }

  private tab = Tab.notice;

  override CheckOpen(): void {
    // Must come before the listener is registered, because NoticeUpdate picks the text by this
    // tab.
    this.tab = Tab.notice;
    super.CheckOpen();
  }

  /** Called when the player enters the game: texts that arrive later must not open the window over it. */
  Withdraw(): void {
    // Removes only the listener. A window that is already open stays open, and the next CheckOpen
    // registers again.
    NoticeMgr.Ins.removeEventListener(NoticeEvents.NOTICE, this.NoticeUpdate, this);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnN, () => this.OnBtnNotice());
    this.tap(this.ui.btnP, () => this.OnBtnPreNotice());
    this.tap(this.ui.btnStra, () => this.OnBtnStra());
  }

  OnBtnNotice(): void {
    this.select(Tab.notice);
  }
  OnBtnPreNotice(): void {
    this.select(Tab.preNotice);
  }
  OnBtnStra(): void {
    this.select(Tab.strategy);
  }

  private select(tab: Tab): void {
    this.tab = tab;
    // A new text starts at its top, not where the previous one was scrolled to.
    MoveListFocus(this.ui.DataList, 0, 0);
    this.NoticeUpdate();
  }

  override NoticeUpdate(): void {
    // Has to be set before the refresh, since the base class draws from mContent.
    this.mContent = tabs[this.tab].text();
    UIMgr.Ins.OpenRefresh(WND_BASEID.WND_PUB_NOTICE);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    // Sets all three buttons from the current tab, so exactly one is selected, whatever the tap
    // did to the button's own state.
    for (const tab of order) this.ui[tabs[tab].button].selected = tab === this.tab;
    this.ui.title.text = strGet(tabs[this.tab].title);
  }
}

registerWindow('WndPublicNotice', WndPublicNotice, parts, { needSkins: ['notice_version_tblSkin'] });
