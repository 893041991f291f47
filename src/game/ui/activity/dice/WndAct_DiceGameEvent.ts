/*
 * Shows the picture and text of a random event and tells the dice page when it has gone. `Open`
 * stores the id and has the window manager show the window; both ways out, hiding and never being
 * shown, lead to `Playing_EventEnd`.
 */
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_dice_game_random_event } from '#game/data/tables/s_dice_game_random_event';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { picture: Image, desc: Label, btnOk: Button };

/** What has happened on an event cell. However it is dismissed, the walk goes on. */
export class WndAct_DiceGameEvent extends UIBase<typeof parts> {
  static get Ins(): WndAct_DiceGameEvent {
    return singleton(this);
  }

  private eventId = 0;

  Open(eventId: number): void {
    // Set before opening, since `OnUpdateUI` reads it to find the event. An id without a row
    // leaves picture and text empty.
    this.eventId = eventId;
    UIMgr.Ins.OpenWindow(WND.WndAct_DiceGameEvent);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnOk, () => UIMgr.Ins.CloseWindow(WND.WndAct_DiceGameEvent));
  }

  override OnUpdateUI(): void {
    const event = s_dice_game_random_event.Ins.Query(this.eventId);
    this.ui.picture.source = event?.sk_icon;
    this.ui.desc.text = event?.sk_desc ?? '';
  }

  override OnHideWindow(): void {
    this.eventId = 0;
    getWnd('WndAct_DiceGame').Playing_EventEnd();
  }

  /**
   * If the window never appears, nothing gets hidden, and without this call the dice page would
   * wait halfway through its walk.
   */
  override OnNeverShown(): void {
    this.OnHideWindow();
  }
}

registerWindow('WndAct_DiceGameEvent', WndAct_DiceGameEvent, parts, DIALOG);
