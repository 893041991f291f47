import { strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { checkInput } from '#game/check/checkInput';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { releaseSpendingTips } from '#game/msg/heldTips';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { MaxNameLen } from '#game/net/URLS';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { OnOperateRet } from '#wire/MsgFriend';
import { getUtf8ByteLen, unicodeZnEnNum } from '#wire/utf8';
import { WndName } from '../WndName';
import { type Naming, namings } from './namings';
import { RenameMode } from './RenameMode';

const NOTHING_TYPED = 20004300;
const NOTHING_LEFT = 30000045;
const TAKE_THE_NAME = 30000044;
const RENAMED = 20003914;
const FREE = 20003916;
const NO_BYTE_LIMIT = 100_000_000;
/** The set of attributes that holds the player's name and head. */
const IDENTITY = 0;

const parts = { UserName: TextInput, Tip: Label, CostItem: Image, CostLabel: Label, BtnOK: Button, BtnCancel: Button };

/** Asks for a name: the player's, his league's, a friend's or his guild's. What differs between them stands in `namings`. */
export class WndRename extends UIBase<typeof parts> {
  static get Ins(): WndRename {
    return singleton(this);
  }

  private mReType = RenameMode.player;
  /** The name that was sent last. */
  private mSetName = '';
  private filledIn = '';
  /** Whether a name was sent since the window was opened. Answers to earlier requests do not close it. */
  private isSent = false;
  private readonly guard = new RequestGuard(Evt.renameAnswered, Evt.guildRenameAnswered, Evt.leagueRenameAnswered);
  private readonly befriending = new ClaimGuard(OnOperateRet);

  Open(mode: RenameMode): void {
    this.mReType = mode;
    UIMgr.Ins.OpenWindow(WND.WndRename);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.BtnOK, () => this.OnBtnOK());
    this.tap(this.ui.BtnCancel, () => this.SimpleClose());
  }

  override OnInit(): void {
    this.isSent = false;
    this.fillIn();
    this.AddObserver(Evt.renameAnswered, this.OnRenamed);
    this.AddObserver(Evt.guildRenameAnswered, this.OnRenamed);
    this.AddObserver(Evt.leagueRenameAnswered, ({ data: ok }) => ok && this.OnAccepted());
    this.AddObserver(Evt.friendOperationDone, this.OnAccepted);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const naming = namings[this.mReType];
    const isForFriend = this.mReType === RenameMode.friend;
    ui.Tip.text = strGet(naming.tip);
    ui.UserName.prompt = strGet(naming.prompt);
    ui.UserName.maxChars = isForFriend ? WndName.MaxUserNameLen : MaxNameLen;
    ui.UserName.verbatim = isForFriend;
    if (ui.UserName.text === this.filledIn) this.fillIn();
    this.PartUI_Cost(naming.cost());
    if (isForFriend) ui.CostLabel.text = '';
  }

  override OnHideWindow(): void {
    releaseSpendingTips();
  }

  ReloginClearData(): void {
    this.mSetName = this.filledIn = '';
    this.isSent = false;
  }

  /** Offers the present name to be changed. What the player has typed in its place stays. */
  private fillIn(): void {
    this.filledIn = this.mReType === RenameMode.friend ? '' : (namings[this.mReType].current() ?? '');
    this.ui.UserName.text = this.filledIn;
  }

  private PartUI_Cost(cost: ItemBase | undefined): void {
    const { ui } = this;
    visible(ui.CostItem, !!cost?.itemNum);
    ui.CostItem.source = cost && IconInfoMgr.Ins.QueryItem(cost.itemType);
    ui.CostLabel.text = cost?.itemNum ? `x${cost.itemNum}` : strGet(FREE);
  }

  private OnBtnOK(): void {
    const typed = this.ui.UserName.text;
    const naming = namings[this.mReType];
    const { field } = naming;
    const name = field ? unicodeZnEnNum(typed) : typed;
    if (!typed) errorTip_strGet(NOTHING_TYPED);
    else if (!field) this.check(naming, name);
    else if (!name) errorTip_strGet(NOTHING_LEFT);
    else if (name.length > MaxNameLen || getUtf8ByteLen(name) > field.bytes) errorTip_strGet(field.tooLong);
    else askThen(strHtmlFormat(TAKE_THE_NAME, name), () => this.check(naming, name));
  }

  private check(naming: Naming, name: string): void {
    const current = naming.current();
    if (name === current) errorTip_strGet(naming.unchanged);
    else if (current !== undefined) checkInput(name, NO_BYTE_LIMIT, this, (accepted) => accepted && this.pay(naming, name));
  }

  private pay(naming: Naming, name: string): void {
    const cost = naming.cost();
    const send = () => this.send(naming, name, !!cost);
    if (cost) naming.pay(cost, send);
    else send();
  }

  private send(naming: Naming, name: string, isPaid: boolean): void {
    // An earlier request may have been granted while a question was open.
    if (name === naming.current()) return;
    const request = naming.request(name, isPaid);
    if (!naming.field) this.isSent = this.befriending.send(request) || this.isSent;
    else if (this.guard.send(request, naming === namings[RenameMode.player] ? this.takeName : undefined)) {
      this.isSent = true;
      this.mSetName = name;
    }
  }

  /** Applies the new name even if the window has been closed meanwhile: the name is paid for. */
  private readonly takeName = (code: number | boolean): void => {
    if (code !== 0) return;
    ZXComAttrMgr.Ins.QueryDataSet(IDENTITY).set(Attr.roleName, this.mSetName);
    Observer.dispatchEvent(Evt.roleNameChanged);
  };

  private OnRenamed({ data: code }: Heard<'renameAnswered' | 'guildRenameAnswered'>): void {
    if (code || !this.isSent) return;
    successTip_strGet(RENAMED);
    this.SimpleClose();
  }

  private OnAccepted(): void {
    if (this.isSent) this.SimpleClose();
  }
}

registerWindow('WndRename', WndRename, parts, DIALOG);
