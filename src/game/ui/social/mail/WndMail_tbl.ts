import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { getWnd } from '#game/ui/getWnd';
import { SECOND_MS } from '#platform/time/durations';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { MailDataMgr } from './MailDataMgr';

const SEALED = 'ywbg110_1_png';
const OPENED = 'ywbg110_2_png';
const GIFT = 'ywbg110_png';
const DONE = 'ywwd326_png';

const parts = { MailTitle: Label, MailTime: Label, imgMail: Image, imgItem: Image };

/** One mail in the list. The data is its id. A tap opens it. */
export class WndMail_tbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => getWnd('WndMailRead').OpenMail(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const mail = MailDataMgr.Ins.GetMailData(this.data);
    if (!mail) return;
    ui.MailTitle.text = mail.strTitle;
    ui.MailTime.text = getTimeStamp2Str(mail.i64Time * SECOND_MS);
    ui.imgMail.source = mail.bGeted ? OPENED : SEALED;
    ui.imgItem.source = mail.bGeted ? DONE : GIFT;
    visible(ui.imgItem, mail.bGeted || mail.bIsExtraInfo);
  }
}

registerView('WndMail_tbl', WndMail_tbl, parts, 'mail_main_tblSkin');
