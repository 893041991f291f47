/*
 * Counts down while the player looks at the picture, then reports the step so that the gift can be
 * claimed. The timer starts in `OnInit` if the gift is running, and each tick either updates the
 * label or ends the countdown. Closing the window stops the timer but keeps its count; a new login
 * resets it. Two windows with separate ids and entrances share this code.
 */
import { strFormat } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Image } from '#platform/ui/Image';
import { Func } from '#wire/Func';
import { GiftAct } from './GiftAct';
import { type GiftButton, GiftWindow, giftParts } from './GiftWindow';
import { lineGift } from './gifts';

const SECONDS_LEFT = 22000185;
const LOOK_S = 5;
const TICK_MS = 500;
/** Platform → picture. */
const PICTURES: Readonly<Record<number, string | undefined>> = { 1: 'ywyl001_3_png', 15: 'ywyl001_4_png' };

const parts = { ...giftParts, imgBg: Image };

/** Shows the player how to add the game to his mini-games. He gets a gift if he has looked at this for five seconds. */
export class WndMyWxGame extends GiftWindow<typeof parts> {
  static get Ins(): WndMyWxGame {
    return singleton(this);
  }

  /**
   * The type is written as `number` so that the subclass below can use another id.
   */
  protected readonly windowId: number = WND.WndMyWxGame;
  protected readonly gift = lineGift(GiftAct.follow);
  /** If the window closes, it continues when the window opens again. */
  private readonly timer = new ZXTimer(TICK_MS);

  override OnInit(): void {
    // The picture for the platform goes before the configured one. With neither, the skin's own
    // picture stays.
    const picture = PICTURES[gGameCfg.platform] ?? gGameCfg.cfgExt.attention_img;
    if (picture) this.ui.imgBg.source = picture;
    this.subscriptions.on(this.timer, Events.TIMER, this.PartUI_LeftTime);
    if (this.gift.state === LineState.running) this.timer.start();
  }

  override OnHideWindow(): void {
    this.timer.stop();
    super.OnHideWindow();
  }

  ReloginClearData(): void {
    // Otherwise the next player would profit from the seconds that the last one has waited.
    this.timer.reset();
  }

  protected override button(state: LineState): GiftButton {
    // While the gift runs the button is disabled, so a tap cannot report the step before the time
    // is over.
    return { ...super.button(state), enabled: state === LineState.claimable };
  }

  private PartUI_LeftTime(): void {
    // Two ticks make a second: after 1 tick `left` is still 5, after 2 it is 4, and after 10 it is
    // 0, which ends the countdown.
    const left = LOOK_S - Math.floor((this.timer.currentCount * TICK_MS) / SECOND_MS);
    if (left > 0 && this.gift.state === LineState.running) {
      // This sets the label alone; `enabled` keeps the value from the last redraw.
      this.ui.btnGet.label = strFormat(SECONDS_LEFT, left);
      return;
    }
    this.timer.stop();
    this.gift.report();
    this.OnUpdateUI();
  }
}

/** The same window for the Pumora platforms, which have another entrance for it. */
export class WndWxGame_pumoraAtten extends WndMyWxGame {
  /**
   * The inherited `Ins` passes the class on which it is called to `singleton`.
   */
  protected override readonly windowId = WND.WndWxGame_pumoraAtten;
}

registerWindow('WndMyWxGame', WndMyWxGame, parts, DIALOG);
registerWindow('WndWxGame_pumoraAtten', WndWxGame_pumoraAtten, parts, { ...DIALOG, skin: 'MyWxGameSkin' });
registerEntrance(Func.channelFollowPage, {
  open: () => WndWxGame_pumoraAtten.Ins.Open(),
  dot: (func) => FuncOpen(func) && WndWxGame_pumoraAtten.Ins.GetFlag(),
});
registerEntrance(Func.followPage, { open: () => WndMyWxGame.Ins.Open(), dot: (func) => FuncOpen(func) && WndMyWxGame.Ins.GetFlag() });
