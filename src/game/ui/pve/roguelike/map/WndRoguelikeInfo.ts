/*
 * Asks the player what to do with his run, in one of two modes. `Open` offers to leave the map,
 * and `OpenForReborn` offers to revive the fallen heroes for a price. `mReborn` holds the mode and
 * decides the text, the visible buttons and what the main button does. The third button ends the
 * run in both modes, and the result is shown only after the answer confirms it.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { campName } from '../mazeViews';
import { RoguelikeMgr } from '../RoguelikeMgr';
import { WndRoguelikeRisk } from '../WndRoguelikeRisk';

const LEAVE = 420000633;
const REALLY_LEAVE = 420000615;
const PLACE = 420000640;
const REVIVE = 420000634;
const REVIVE_FOR = 420000635;
const NO_REVIVE_LEFT = 420000641;
const CANCEL_BUTTON = 0;
const MAIN_BUTTON = 1;
const END_BUTTON = 2;

const parts = { content: Label, btn: each(Button, CANCEL_BUTTON, END_BUTTON) };

/**
 * Counts as 0 while there is no run data.
 */
const revivesUsed = () => RoguelikeMgr.Ins.GetUserInfo()?.nReviveNum ?? 0;
const isRunning = () => !!RoguelikeMgr.Ins.GetUserInfo()?.isRunning;
/**
 * The price depends on the revivals already used, so it must be read again for each one.
 */
const revivePrice = () => s_sacrifice_price.Ins.QueryPrice(BuyType.roguelikeRevival, revivesUsed());

/** Opens when the player wants to leave the map, and when all his heroes have fallen. He can also end the whole run here. */
export class WndRoguelikeInfo extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeInfo {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mReborn', 'mFloor', 'mCamp'];

  private mReborn = false;
  private mFloor = 0;
  private mCamp = 0;
  private readonly guard = new RequestGuard(Evt.roguelikeCardsArrived);

  Open(floor: number, camp: number): void {
    [this.mReborn, this.mFloor, this.mCamp] = [false, floor, camp];
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeInfo);
  }

  OpenForReborn(): void {
    // Floor and camp are left as they are, because the text of this mode does not use them.
    this.mReborn = true;
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeInfo);
  }

  override OnCreateWindow(): void {
    const { btn } = this.ui;
    this.tap(btn[CANCEL_BUTTON], () => this.SimpleClose());
    // The mode is read at the moment of the tap, since the handler is set up once and serves both
    // modes.
    this.tap(btn[MAIN_BUTTON], () => (this.mReborn ? this.revive() : this.leave()));
    this.tap(btn[END_BUTTON], () => this.endRun());
  }

  override OnUpdateUI(): void {
    const { btn, content } = this.ui;
    // With a limit of 3, a player who has used 2 may revive once more; after the third, 3 < 3 is
    // false.
    const mayRevive = revivesUsed() < s_config.Ins.QueryVal('ROGUELIKE_REVIVE_MAX_NUM');
    // After a defeat there is no cancel button, so the choice is between reviving and ending the
    // run.
    visible(btn[CANCEL_BUTTON], !this.mReborn);
    // With no revival left this button goes too, and only the end of the run remains.
    visible(btn[MAIN_BUTTON], !this.mReborn || mayRevive);
    btn[MAIN_BUTTON].label = strGet(this.mReborn ? REVIVE : LEAVE);
    if (this.mReborn) content.text = mayRevive ? strFormat(REVIVE_FOR, revivePrice()) : strGet(NO_REVIVE_LEFT);
    else content.text = strFormat(REALLY_LEAVE, strFormat(PLACE, this.mFloor, campName(this.mCamp)));
  }

  private revive(): void {
    // Checked before sending, so no request goes out if the player lacks the coins.
    if (!CheckItemNum(Item.voidCoins, revivePrice(), true)) return;
    // If the guard does not send, the window stays open and the player can try again.
    if (this.guard.send(MsgCommon.CreateUserRoguelikeReviveReq())) this.SimpleClose();
  }

  /** Only closes the windows. The player can go on with his run later. */
  private leave(): void {
    // The floor window is closed along with the map, so the player leaves the whole mode and not
    // just this map. No request is sent.
    for (const id of [WND.WndRoguelikeChoice, WND.WndRoguelikeMap]) UIMgr.Ins.CloseWindow(id);
    this.SimpleClose();
  }

  private endRun(): void {
    this.guard.send(MsgCommon.CreateUserRoguelikeEndExplore(), () => {
      // If the run still goes on after the answer, it was not ended, and the windows stay as they
      // are.
      if (isRunning()) return;
      UIMgr.Ins.CloseWindow(WND.WndRoguelikeMap);
      WndRoguelikeRisk.Ins.SetRes(false);
      this.SimpleClose();
    });
  }
}

registerWindow('WndRoguelikeInfo', WndRoguelikeInfo, parts, { ...DIALOG, need_black_not_close: true });
