import { gGameCfg } from '#core/host/GameCfg';
import type { GameEvent } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UISoundEftMgr } from '../sound/UISoundEftMgr';
import { UISoundNotStopEftMgr } from '../sound/UISoundNotStopEftMgr';

/** A skin names the sound of a control in the control's name: "SE(button_js_mp3)". */
const SOUND = /SE\((.*_mp3)\)/;
const CLOSING = /btnClose|btnReturn/;

const soundOf = (control: unknown) => SOUND.exec((control as UIComponent).name)?.[1];

/** What the controls of all windows sound like when they are touched. */
export class UI {
  static PlaySound({ currentTarget }: GameEvent): void {
    const sound = soundOf(currentTarget);
    if (sound) UISoundEftMgr.Ins.PlayEft(sound);
  }

  /** Sounds on while the window behind it comes back with sounds of its own. */
  static OnPlayCloseSound({ currentTarget }: GameEvent): void {
    const sound = soundOf(currentTarget);
    if (sound) UISoundNotStopEftMgr.Ins.PlayEft(sound);
  }
}

const listenerFor = (partName: string) => (CLOSING.test(partName) ? UI.OnPlayCloseSound : UI.PlaySound);
const sounds = (control: UIComponent) => gGameCfg.soundOn && !!soundOf(control);

export function addSound(partName: string, control: UIComponent): void {
  if (sounds(control)) control.addEventListener(TouchEvents.BEGIN, listenerFor(partName));
}

export function removeSound(partName: string, control: UIComponent): void {
  if (sounds(control)) control.removeEventListener(TouchEvents.BEGIN, listenerFor(partName));
}
