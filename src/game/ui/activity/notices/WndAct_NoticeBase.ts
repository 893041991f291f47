import { strGet } from '#core/base/strings';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIMgr } from '#core/window/UIMgr';
import { NoticeEvents, NoticeMgr } from '#loader/login/NoticeMgr';
import { noticeParts, WndPublicBase, WndPublicBase_Tbl } from '#loader/login/WndPublicBase';
import { Label } from '#platform/ui/Label';
import type { ActUpdateInterface } from '../frame/registry';
import { PublicNoticeMgr } from './PublicNoticeMgr';

/** The launcher's row, as wide as a page. */
class WndPublicBase_Tbl2 extends WndPublicBase_Tbl {}
registerView('WndPublicBase_Tbl2', WndPublicBase_Tbl2, {}, 'Activity_notice_version_tblSkin');

export const noticePageParts = { ...noticeParts, DataList: rows(WndPublicBase_Tbl2), title: Label };
export const noticePageOptions = { skin: 'Activity_NoticeSkin' };

export interface Notice {
  readonly window: number;
  /** The text id of its title. */
  readonly title: number;
  readonly text: (service: NoticeMgr) => string;
  /** The key whose red dot goes out when the page is opened. */
  readonly readKey?: number;
}

/** A page with one of the long texts of the notice service. */
export abstract class WndAct_NoticeBase extends WndPublicBase<typeof noticePageParts> implements ActUpdateInterface {
  protected abstract readonly page: Notice;

  OpenWnd(): void {
    const { window, readKey } = this.page;
    UIMgr.Ins.OpenWindow(window);
    this.CheckOpen();
    if (readKey) PublicNoticeMgr.Ins.SetDate(readKey);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(this.page.window);
  }

  override NoticeUpdate(): void {
    this.mContent = this.page.text(NoticeMgr.Ins);
    this.OnUpdateUI();
  }

  override OnInit(): void {
    super.OnInit();
    this.ui.DataList.itemRenderer = WndPublicBase_Tbl2;
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    this.ui.title.text = strGet(this.page.title);
  }

  override OnNeverShown(): void {
    this.mContent = '';
    NoticeMgr.Ins.removeEventListener(NoticeEvents.NOTICE, this.NoticeUpdate, this);
  }
}
