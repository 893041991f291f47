import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { Label } from '#platform/ui/Label';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import type { IconParts } from './hudParts';

/** What an icon shows at the moment. */
export interface IconLook {
  /** Milliseconds, counted down on the icon's label. */
  readonly left?: number;
  /** A text for the label, in place of a time. */
  readonly text?: string;
  /** Whether the icon has a red dot. */
  readonly dot?: boolean;
  /** Whether the icon has a shining effect, so that nobody misses it. */
  readonly shines?: boolean;
}

/** Decides how an icon looks now. Undefined hides it, "unknown" leaves it unchanged. */
export type IconRule = () => IconLook | undefined | 'unknown';

const HIGHLIGHT = 'ui_scty';

/** Draws an icon, and returns how it looks; undefined if it is hidden or unchanged. */
export function showIcon(wnd: UIBase, { group, label, dot, effect }: IconParts, rule: IconRule): IconLook | undefined {
  const look = rule();
  if (look === 'unknown') return undefined;
  visible(wnd.ctr(group), !!look);
  if (effect && !look?.shines) UIEffect.DelSeqAni(wnd.ctr(effect));
  if (!look) return undefined;
  const words = label ? wnd.ctr(label, Label) : undefined;
  const text = look.text ?? (look.left === undefined ? undefined : getTimeLeft2Str(Math.max(0, look.left)));
  if (words && text !== undefined) words.text = text;
  if (dot) visible(wnd.ctr(dot), !!look.dot);
  if (effect && look.shines) UIEffect.AddEffectFront(wnd.ctr(effect), tmpEft.get().SetEft(HIGHLIGHT));
  return look;
}

// ---- conditions that many icons need

/** Milliseconds until an activity ends; negative once it is over, and undefined while its data is missing. */
export function timeLeftOf(activity: number): number | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(activity);
  return info && msUntil(info.endTime);
}

/** Whether the player has ever paid. */
