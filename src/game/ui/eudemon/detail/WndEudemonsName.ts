import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { checkInput } from '#game/check/checkInput';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MaxNameLen } from '#game/net/URLS';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { _MAX_NAMESIZE } from '#wire/sizes';
import { getUtf8ByteLen, unicodeZnEnNum } from '#wire/utf8';
import type { EudemonInfo } from '../store/EudemonInfo';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';

const EMPTY = 20004300;
const NO_LETTERS = 30000045;
const TOO_LONG = 30000048;
const SAME_NAME = 410000523;
const REALLY_PAY = 410000524;
const REALLY_RENAME = 410000527;
/** Makes the word filter accept a name of any length, as the length has been checked before. */
const NO_LIMIT = 100_000_000;

const parts = { txt: TextInput, gCost: Group, costNum: Label, btnYes: Button };

/** Gives a eudemon a name of its own. */
export class WndEudemonsName extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsName {
    return singleton(this);
  }

  private eudemon?: EudemonInfo;
  private readonly guard = new RequestGuard(Evt.eudemonRenameAnswered);

  Open(idEudemon: number): void {
    if (!MainCommon.CheckDistalk()) return;
    this.eudemon = ZxEudemonMgr.Ins.GetEudemonByID(idEudemon);
    UIMgr.Ins.OpenWindow(WND.WndEudemonsName);
  }

  override OnCreateWindow(): void {
    this.ui.txt.maxChars = MaxNameLen;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    this.ui.txt.text = '';
    this.AddObserver(Evt.eudemonRenameAnswered, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, price } = this;
    ui.txt.prompt = this.eudemon?.GetName() ?? '';
    ui.costNum.text = String(price);
    visible(ui.gCost, price > 0);
  }

  override OnHideWindow(): void {
    this.eudemon = undefined;
  }

  /** The price of the new name in diamonds. */
  private get price(): number {
    return s_sacrifice_price.Ins.QueryPrice(BuyType.eudemonName, this.eudemon?.u16SetNameNum ?? 0);
  }

  private OnBtnYes(): void {
    const typed = this.ui.txt.text;
    const name = unicodeZnEnNum(typed);
    if (!typed) errorTip_strGet(EMPTY);
    else if (!name) errorTip_strGet(NO_LETTERS);
    else if (name.length > MaxNameLen || getUtf8ByteLen(name) >= _MAX_NAMESIZE) errorTip_strGet(TOO_LONG);
    else askThen(strHtmlFormat(REALLY_RENAME, name), () => this.filter(name));
  }

  private filter(name: string): void {
    const { eudemon } = this;
    if (name === eudemon?.GetName()) errorTip_strGet(SAME_NAME);
    // The filter may answer when the window has been closed.
    else if (eudemon) checkInput(name, NO_LIMIT, this, (accepted) => accepted && eudemon === this.eudemon && this.pay(eudemon, name));
  }

  private pay(eudemon: EudemonInfo, name: string): void {
    const { price } = this;
    const done = this.whileShown(() => this.SimpleClose());
    const send = () => this.guard.send(MsgT7VQ2.CreateSetEudemonReq(eudemon.idEudemon, name), done);
    if (!price) send();
    else if (MainCommon.CheckItemNum(Item.diamonds, price, true)) askThen(strHtmlFormat(REALLY_PAY, price), send);
  }
}

registerWindow('WndEudemonsName', WndEudemonsName, parts, DIALOG);
