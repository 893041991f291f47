import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { TextInput } from '#platform/ui/TextInput';
import { Item } from '#wire/Item';
import { LineSender, typedLine } from '../chat/LineSender';
import { WndBarrageSendTbl } from './WndBarrageSendTbl';

const SECONDS_LEFT = 310000098;
const FIRST_PHRASE = 31000000001;
/** Phrases that contain this text are not written yet. */
const NO_SUCH_TEXT = 30000000325;
const TICK_MS = 500;

const parts = {
  edit: TextInput,
  cost: Label,
  cd: Label,
  btnSend: Button,
  btnShowF: ToggleButton,
  g_fasterBarrage: Group,
  fasterBarrageList: rows(WndBarrageSendTbl),
};

/** Here the player pays gold to send a line, or one of the quick phrases, to the spectators of a tournament. */
export class WndBarrageSend extends UIBase<typeof parts> {
  static get Ins(): WndBarrageSend {
    return singleton(this);
  }

  /** These are kept so that a relogin does not shorten the pause between two lines. */
  static readonly keptAtRelogin = ['sender', 'channel'];

  private channel = 0;
  private readonly sender = new LineSender();
  private readonly subscriptions = new Subscriptions(this);

  Open(channel: number): void {
    this.channel = channel;
    UIMgr.Ins.OpenWindow(WND.WndBarrageSend);
  }

  SetText(text: string): void {
    this.ui.edit.text = text;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.fasterBarrageList.dataProvider = new ArrayCollection(quickPhrases());
    this.tap(ui.btnSend, () => this.OnBtnSend());
    this.AddCtrlLsn(ui.btnShowF, () => visible(ui.g_fasterBarrage, ui.btnShowF.selected), Events.CHANGE);
  }

  override OnInit(): void {
    const { ui } = this;
    this.sender.Done();
    this.subscriptions.every(TICK_MS, this.PartUI_CD);
    this.SetText('');
    ui.btnShowF.selected = false;
    visible(ui.g_fasterBarrage, false);
    MoveListFocus(ui.fasterBarrageList, 0, 0);
  }

  override OnUpdateUI(): void {
    this.ui.cost.text = String(fee());
    this.PartUI_CD();
  }

  private PartUI_CD(): void {
    const left = this.sender.SecondsLeft(this.channel);
    this.ui.cd.text = left > 0 ? strFormat(SECONDS_LEFT, left) : '';
  }

  private OnBtnSend(): void {
    const { sender, channel } = this;
    if (sender.mSending) return;
    const text = typedLine(this.ui.edit.text);
    if (!text || !sender.MaySend(channel, text) || !CheckItemNum(Item.gold, fee(), true)) return;
    sender.Check(text, (accepted, masked) => {
      sender.Done();
      // While the text was being checked, the window may have been opened again, and may have sent another line.
      if (!accepted || !sender.MaySend(channel, text) || !sender.Send(channel, masked || text)) return;
      sender.Note(channel, text);
      this.SimpleClose();
    });
  }
}

const fee = (): number => s_config.Ins.QueryVal('SERVER_PK_BARRAGE_COST_MONEY');

function quickPhrases(): string[] {
  const texts = Array.from({ length: ZX_GLOBAL.MAX_FASTE_BARRAGE_NUM }, (_, i) => strGet(FIRST_PHRASE + i));
  return texts.filter((text) => text && !text.includes(strGet(NO_SUCH_TEXT)));
}

registerWindow('WndBarrageSend', WndBarrageSend, parts, DIALOG);
