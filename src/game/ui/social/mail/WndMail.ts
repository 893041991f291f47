import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { Heard } from '#game/msg/EventData';
import { MsgPackage } from '#game/msg/MsgPackage';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { byUrgency, type MailData } from './MailData';
import { MailDataMgr } from './MailDataMgr';
import { WndMail_tbl } from './WndMail_tbl';

const ALL_TAKEN = 20003000;
const NOTHING_TO_TAKE = 20003001;
const NOTHING_TO_DELETE = 550010643;
const DELETED = 550010644;

const parts = { DataList: rows(WndMail_tbl), g_none: Group, BtnGet: Button, btnDel: Button };

/** The list of all mails. With its buttons, the player can take all attachments, and delete all mails that he has read or taken. */
export class WndMail extends UIBase<typeof parts> {
  static get Ins(): WndMail {
    return singleton(this);
  }

  private readonly ids = new ArrayCollection<number>();
  private readonly taking = new ClaimGuard(Evt.mailRead);
  private readonly deleting = new RequestGuard(Evt.mailListChanged);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndMail);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.BtnGet, () => this.OnBtnAllGet());
    this.tap(this.ui.btnDel, () => this.OnBtnDel());
    this.ui.DataList.dataProvider = this.ids;
  }

  override OnInit(): void {
    this.AddObserver(Evt.mailListChanged, this.OnMailChanged);
    this.AddObserver(Evt.mailAnnounced, this.query);
    this.query();
    this.PartUI_List();
  }

  override OnUpdateUI(): void {
    this.ids.allUpdated();
  }

  private PartUI_List(): void {
    const sorted = allMails().sort(byUrgency);
    this.ids.source = sorted.map((mail) => mail.idMail);
    MoveListFocus(this.ui.DataList, 0, 0);
    visible(this.ui.g_none, !sorted.length);
  }

  ReloginClearData(): void {
    this.ids.removeAll();
  }

  /** The server only announces new mails, and sends them when it is asked. */
  private query(): void {
    if (MailDataMgr.Ins.CheckNew()) MsgPackage.CreateQuery().send();
  }

  /** If only one mail has changed, the list is not sorted again, so that it does not jump while the player is using it. */
  private OnMailChanged({ data: idMail }: Heard<'mailListChanged'>): void {
    if (idMail === undefined) this.PartUI_List();
    else this.ids.itemUpdated(idMail);
  }

  private OnBtnAllGet(): void {
    if (allMails().some((mail) => mail.canGet)) this.taking.send(MsgPackage.CreateTakeAllItem(), () => successTip_strGet(ALL_TAKEN));
    else errorTip_strGet(NOTHING_TO_TAKE);
  }

  private OnBtnDel(): void {
    if (allMails().some((mail) => mail.bGeted)) this.deleting.send(MsgPackage.CreateDelAll(), () => successTip_strGet(DELETED));
    else errorTip_strGet(NOTHING_TO_DELETE);
  }
}

const allMails = (): MailData[] => [...MailDataMgr.Ins.GetAllMailData().values()];

registerWindow('WndMail', WndMail, parts, DIALOG);
registerEntrance(Func.mail, { open: () => WndMail.Ins.Open() });
