import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { MsgPackage } from '#game/msg/MsgPackage';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import type { MailData } from './MailData';
import { MailDataMgr } from './MailDataMgr';
import { WndMailRead_item_tbl } from './WndMailRead_item_tbl';
import { WndMailRead_tbl } from './WndMailRead_tbl';

const TAKE = 550010640;
const OK = 550010641;

const parts = {
  txt_title: Label,
  /** Contains the text of the mail as its only row. */
  DataList: rows(WndMailRead_tbl),
  /** The attachments. `g_items` contains them and their heading. */
  DataList0: rows(WndMailRead_item_tbl),
  g_items: Group,
  BtnGet: Button,
};

/** One mail, with a button that takes its attachments. */
export class WndMailRead extends UIBase<typeof parts> {
  static get Ins(): WndMailRead {
    return singleton(this);
  }

  private idMail = 0;
  /** The mail whose attachments the player has asked for last. */
  private idAsked = 0;
  private readonly guard = new ClaimGuard(Evt.mailRead);

  OpenMail(idMail: number): void {
    this.idMail = idMail;
    UIMgr.Ins.OpenWindow(WND.WndMailRead);
  }

  /** Undefined if the mail was deleted. */
  get MData(): MailData | undefined {
    return MailDataMgr.Ins.GetMailData(this.idMail);
  }

  /** Called when the player has got attachments of a mail, or of all mails. */
  SetItemArr(items: readonly ItemBase[]): void {
    WndFlyGetItem2.Ins.AddItem(items);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.BtnGet, () => this.OnBtnGet());
  }

  override OnInit(): void {
    this.AddObserver(Evt.mailRead, this.OnMailRead);
  }

  override OnUpdateUI(): void {
    const { ui, MData: mail } = this;
    if (!mail) return;
    ui.txt_title.text = mail.strTitle;
    ui.DataList.dataProvider = new ArrayCollection([mail.strDesc]);
    ui.DataList0.dataProvider = new ArrayCollection(mail.arrItem.map((item) => ({ ...item, taken: mail.bGeted })));
    for (const list of [ui.DataList, ui.DataList0]) MoveListFocus(list, 0, 0);
    visible(ui.g_items, mail.bIsExtraInfo);
    ui.BtnGet.label = strGet(mail.canGet ? TAKE : OK);
  }

  /** The server is told that the player has read a mail without attachments. */
  override SimpleClose(): void {
    const mail = this.MData;
    if (mail && !mail.bIsExtraInfo && !mail.bGeted) MsgPackage.CreateTakeItem(mail.idMail).send();
    this.close();
  }

  ReloginClearData(): void {
    this.idMail = this.idAsked = 0;
  }

  /** Closes the mail that the player has taken. If he is reading another one by now, that stays open. */
  private OnMailRead(): void {
    if (this.idMail === this.idAsked && this.MData?.bGeted) this.close();
    else this.OnUpdateUI();
  }

  private OnBtnGet(): void {
    const mail = this.MData;
    if (!mail || mail.bGeted) this.close();
    else if (this.guard.send(MsgPackage.CreateTakeItem(mail.idMail))) this.idAsked = mail.idMail;
  }

  private close(): void {
    this.idMail = 0;
    UIMgr.Ins.CloseWindow(WND.WndMailRead);
  }
}

registerWindow('WndMailRead', WndMailRead, parts, DIALOG);
