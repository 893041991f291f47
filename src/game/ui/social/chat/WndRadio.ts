import { strGet, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { getScreenWidth } from '#core/scene/screenSize';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { EudemonBroadInfo } from '#game/ui/eudemon/store/EudemonBroadInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { callLater } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { EudemonLookup } from './coded/EudemonLookup';
import { type RadioItem, RadioQueue, splitLevel } from './RadioQueue';

const LEVEL_MARKER = 320000225;
const POINTS_A_MS = 0.1;

/** On the map there is room between the goals, the offers and the road. In a window, the title can be spared: names and tabs lie below it. */
const ON_MAP = { left: 68, right: 328, top: 318 };
const OVER_TITLE = { left: 110, right: 110, top: 28 };
/** Below both sides' names, health and helpers, and above the damage of a skill. */
const IN_BATTLE = { ...OVER_TITLE, top: 271 };

const parts = { g_Radio: Group, s_radio: Group, txt_radio: Label };

/** Broadcasts of the server scroll across the screen, one after another. If one is about a eudemon, a tap shows it. */
export class WndRadio extends UIBase<typeof parts> {
  static get Ins(): WndRadio {
    return singleton(this);
  }

  private readonly queue = new RadioQueue();
  /** The broadcast that is just scrolling. */
  private mRadio?: RadioItem;

  SetDesc(text: string, eType: number, ext?: EudemonBroadInfo): void {
    if (!text) return;
    const [level, desc] = splitLevel(text, strGet(LEVEL_MARKER));
    this.queue.Add(level, { eType, desc, ext });
    if (!BattleMgr.Ins.IsEnteredGame()) return;
    if (this.curSkin) this.PlayBegin();
    else UIMgr.Ins.OpenWindow(WND.WndRadio);
  }

  PlayBegin(): void {
    if (!this.curSkin || this.mRadio) return;
    const { g_Radio, s_radio, txt_radio } = this.ui;
    this.mRadio = this.queue.Take();
    g_Radio.visible = !!this.mRadio;
    if (!this.mRadio) return;
    Object.assign(g_Radio, freePlace());
    g_Radio.touchEnabled = g_Radio.touchChildren = !!this.mRadio.ext;
    txt_radio.textFlow = strHtmlParse(this.mRadio.desc);
    const room = getScreenWidth() - Number(g_Radio.left) - Number(g_Radio.right);
    const { textWidth } = txt_radio;
    s_radio.width = txt_radio.x = room;
    Tween.get(txt_radio)
      .to({ x: -textWidth }, (textWidth + room) / POINTS_A_MS)
      .call(this.PlayEnd, this);
  }

  override OnCreateWindow(): void {
    // The window takes no touches, so that the player can tap what is below it.
    if (this.curSkin) this.curSkin.touchEnabled = false;
    this.tap(this.ui.g_Radio, () => this.OnRadio());
  }

  override OnUpdateUI(): void {
    this.PlayBegin();
  }

  override OnHideWindow(): void {
    Tween.removeTweens(this.ui.txt_radio);
    this.mRadio = undefined;
  }

  ReloginClearData(): void {
    this.queue.Clear();
    UIMgr.Ins.CloseWindow(WND.WndRadio);
  }

  private PlayEnd(): void {
    this.ui.g_Radio.visible = false;
    this.mRadio = undefined;
    callLater(this.PlayBegin, this);
  }

  private OnRadio(): void {
    const news = this.mRadio?.ext;
    if (!news) return;
    ZxEudemonMgr.Ins.SetUserName(news.idEudemon, { strName: news.userName });
    EudemonLookup.Ins.Show(news.idUser, news.idEudemon);
  }
}

function freePlace(): typeof ON_MAP {
  if (UIMgr.Ins.IsOccupied) return OVER_TITLE;
  if (UIMgr.Ins.IsWndVisible(WND.WndBattleLineUp)) return IN_BATTLE;
  return getWnd('WndBattle').IsFight ? ON_MAP : OVER_TITLE;
}

registerWindow('WndRadio', WndRadio, parts);
