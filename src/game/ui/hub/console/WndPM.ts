import { translated } from '#core/base/translated';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgTalk } from '#game/msg/MsgTalk';
import { DraggedButton } from '#game/ui/common/DraggedButton';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { commands, filtered, type ItemTblL, type ItemTblR } from './commands';
import { WndPM_TBL_L, WndPM_TBL_R } from './consoleRows';

const FOLD = 0;
const UNFOLD = 1;
const TEST_CHANNEL = 634;
const LINES_KEPT = 21;
const HISTORY_KEPT = 10;
/** The index of the history, which is first in the list of commands. */
const HISTORY = 0;
const NONE = -1;

const parts = {
  btnPM: Button,
  gPM: UIComponent,
  txt_cmd: TextInput,
  btn_sendX: Button,
  LeftList: rows(WndPM_TBL_L),
  Right: UIComponent,
  RightList: rows(WndPM_TBL_R),
  cmd_condition: TextInput,
  filter: Button,
};

/**
 * The operator's console: a button to drag, which unfolds into a command line. "#additem 101 5" goes to the server, which decides
 * who may do so; "/openwnd 158" is carried out here.
 */
export class WndPM extends UIBase<typeof parts> {
  static get Ins(): WndPM {
    return singleton(this);
  }

  /** The console stays as it is when another account logs in. */
  static readonly keptAtRelogin = ['mListL', 'mListR', 'originItems', 'cmdItems', 'currentCmdPosition', '_history', '_selIndex', '_toggle'];

  private readonly mListL = new ArrayCollection<ItemTblL>();
  private readonly mListR = new ArrayCollection<ItemTblR>();
  /** The right list before it was filtered. */
  private originItems: readonly ItemTblR[] = [];
  /** All typed lines, the oldest first, and the index of the line that the arrow keys have reached. */
  private cmdItems: string[] = [];
  private currentCmdPosition = 0;
  /** Commands that were run, the newest first. */
  private _history: ItemTblR[] = [];
  private _selIndex = NONE;
  /** Whether the panel is unfolded. */
  private _toggle = false;
  private readonly drag = new DraggedButton(() => this.ui.btnPM);

  /** Folds or unfolds the panel: 0 folds it, 1 unfolds it, and anything else toggles it. */
  TogglePMWnd(mode?: number): void {
    if (!isAllowed()) return;
    const isShown = !!this.curSkin;
    this._toggle = mode === UNFOLD || (mode !== FOLD && !(isShown && this._toggle));
    if (isShown) this.PartUI_Toggle();
    else UIMgr.Ins.OpenWindow(WND.WndPM);
  }

  /** Folds the panel. The window stays open and shows its button. */
  override SimpleClose(): void {
    this._toggle = false;
    this.PartUI_Toggle();
  }

  PreviousCmd(): void {
    this.step(-1);
  }

  NextCmd(): void {
    this.step(1);
  }

  OnBtnSend(): void {
    if (!this.curSkin) return;
    const line = this.ui.txt_cmd.text;
    this.doExec(line.trimStart());
    if (line.trim()) this.cmdItems.push(line);
    this.clearLine();
    this.OnSelLeft(NONE);
  }

  OnSelLeft(index: number): void {
    this._selIndex = index;
    const command = this.chosen;
    this.mListR.source = [...(this.originItems = command?.list_func?.() ?? [])];
    visible(this.ui.Right, this.originItems.length > 0);
    if (command?.pmStr) this.ui.txt_cmd.text = `${command.pmStr} `;
  }

  OnSelRight({ param }: ItemTblR): void {
    this.ui.txt_cmd.text = `${this.chosen?.pmStr ?? ''} ${param} `.trimStart();
  }

  override OnCreateWindow(): void {
    const { ui, drag } = this;
    this.AddCtrlLsn(ui.btnPM, drag.Begin, TouchEvents.BEGIN, drag);
    this.tap(ui.btnPM, () => drag.IsTap() && this.TogglePMWnd(UNFOLD));
    this.tap(ui.btn_sendX, () => this.OnBtnSend());
    this.tap(ui.filter, () => this.SearchItems());
    ui.LeftList.dataProvider = this.mListL;
    ui.RightList.dataProvider = this.mListR;
  }

  override OnInit(): void {
    // Touches beside the controls reach the game below.
    if (this.curSkin) this.curSkin.touchEnabled = false;
    this.AddObserver(Evt.enterKeyReleased, this.OnBtnSend);
    this.mListL.source = [{ desc: translated('历史记录'), pmStr: '', list_func: () => this._history }, ...commands()];
    this.PartUI_Toggle();
    this.OnSelLeft(HISTORY);
  }

  override OnHideWindow(): void {
    this.drag.Cancel();
  }

  private get chosen(): ItemTblL | undefined {
    return this.mListL.source[this._selIndex];
  }

  private PartUI_Toggle(): void {
    this.cmdItems = this.cmdItems.slice(-LINES_KEPT);
    this.clearLine();
    visible(this.ui.gPM, this._toggle);
    visible(this.ui.btnPM, !this._toggle);
  }

  private clearLine(): void {
    this.currentCmdPosition = this.cmdItems.length - 1;
    this.ui.txt_cmd.text = '';
  }

  /** Moves through the typed lines. After the last one comes the first, and the other way round. */
  private step(by: number): void {
    const { length } = this.cmdItems;
    if (!this.curSkin || !length) return;
    this.currentCmdPosition = (this.currentCmdPosition + by + length) % length;
    this.ui.txt_cmd.text = this.cmdItems[this.currentCmdPosition];
  }

  private SearchItems(): void {
    this.mListR.source = filtered(this.originItems, this.ui.cmd_condition.text);
  }

  private doExec(line: string): void {
    if (line.startsWith('#')) sendToServer(line.slice(1));
    else if (!runHere(line)) return;
    this._history = [{ desc: '', param: line }, ...this._history].slice(0, HISTORY_KEPT);
  }
}

function isAllowed(): boolean {
  const { consoleKey, consoleMarker } = gGameCfg.deploy;
  const isMarked = !!consoleMarker && ZXComAttrMgr.Ins.Query(Attr.roleName, '').includes(consoleMarker);
  return isMarked || !!page.$_GET[consoleKey] || SDKProxy.Ins.IsNoneSDK || gGameCfg.sdkType === TEST_CHANNEL;
}

function sendToServer(command: string): void {
  // The server answers this command with a battle, so the client must expect one.
  if (command.includes('fightmap'))
    BtlTypeMgr.Ins.ReqBtlPM(Object.assign(new BtlNormalReqParam(), { mapId: Number(command.replace(/\D/g, '')) }));
  MsgTalk.createTestTalk(`/${command}`).send();
}

/** Returns whether the line is a command of the client. */
function runHere(line: string): boolean {
  const [key, word] = line
    .toLowerCase()
    .trim()
    .split(/[ \t]+/);
  const run = commands().find(({ pmStr }) => pmStr === key)?.send_func;
  const value = Number(word);
  run?.(Number.isFinite(value) ? value : undefined, word);
  return !!run;
}

registerWindow('WndPM', WndPM, parts);
