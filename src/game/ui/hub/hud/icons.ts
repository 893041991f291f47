import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { Evt } from '#wire/Evt';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';

/**
 * An icon beside the map, or a smaller thing that comes and goes in the same way.
 *
 * ```ts
 * four: {
 *   group: 'g_four',
 *   button: 'btnfour',
 *   label: 'lbl_four',
 *   look: () => (isForSale() ? { left: timeLeftOf(FOUR) } : undefined),
 *   open: () => getWnd('WndActFourRecharge').Open(),
 * },
 * ```
 */
export interface Icon {
  /** The part of the HUD's skin that is shown and hidden. */
  readonly group: string;
  /** Without a button, the group itself can be tapped. */
  readonly button?: string;
  readonly label?: string;
  readonly dot?: string;
  readonly effect?: string;
  /** Decides how the icon looks now. Undefined hides it, "unknown" leaves it unchanged. */
  readonly look: () => IconLook | undefined | 'unknown';
  /** Called when the icon is tapped. */
  readonly open?: () => void;
  /** The events that change the icon at once. Any other change is seen within a second. */
  readonly changedBy?: readonly Evt[];
}

/** What an icon shows at the moment. */
export interface IconLook {
  /** Milliseconds, counted down on the icon's label. */
  readonly left?: number;
  /** A text for the label, in place of a time. */
  readonly text?: string;
  /** The words on the button. */
  readonly caption?: string;
  /** The picture on the button. */
  readonly picture?: string;
  /** Whether the icon has a red dot. */
  readonly dot?: boolean;
  /** Whether the icon has a shining effect, so that nobody misses it. */
  readonly shines?: boolean;
}

const HIGHLIGHT = 'ui_scty';

export function showIcon(wnd: UIBase, { group, button: name = group, label, dot, effect, look: decide }: Icon): void {
  const look = decide();
  if (look === 'unknown') return;
  visible(wnd.ctr(group), !!look);
  if (effect) highlight(wnd.ctr(effect), !!look?.shines);
  if (!look) return;
  const words = label ? wnd.ctr(label, Label) : undefined;
  const text = look.text ?? (look.left === undefined ? undefined : getTimeLeft2Str(Math.max(0, look.left)));
  if (words && text !== undefined) words.text = text;
  const button = wnd.ctr(name, Button);
  if (button && look.caption) button.label = look.caption;
  if (button && look.picture) button.icon = look.picture;
  if (dot) visible(wnd.ctr(dot), !!look.dot);
}

function highlight(control: UIComponent | undefined, on: boolean): void {
  if (!on) UIEffect.DelSeqAni(control);
  else if (control && !UIEffect.GetEffect(control, HIGHLIGHT)) UIEffect.AddEffectFront(control, tmpEft.get().SetEft(HIGHLIGHT));
}

// ---- conditions that many icons need

/** Milliseconds until an activity ends; negative once it is over, and undefined while its data is missing. */
export function timeLeftOf(activity: number): number | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(activity);
  return info && msUntil(info.endTime);
}
