import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Label } from '#platform/ui/Label';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import type { IconParts } from './hudParts';

/** What an icon shows at the moment. */
export interface IconLook {
  /** Milliseconds, counted down on the icon's label. */
  readonly left?: number;
  /** In place of a time. */
  readonly text?: string;
  /** Something waits behind it. */
  readonly dot?: boolean;
  /** It shines, as nobody should miss it. */
  readonly shines?: boolean;
}

/** When and how an icon is seen. None hides it; "unknown" leaves it as it is. */
export type IconRule = () => IconLook | undefined | 'unknown';

const HIGHLIGHT = 'ui_scty';

/** Returns what the icon shows now; none when it is hidden or was left as it is. */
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

// ---- what the rules of many icons ask

/** Milliseconds to the end of an activity; less than 0 once it is over. None while nothing is known of it. */
export function timeLeftOf(activity: number): number | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(activity);
  return info && timeOfYYMMDDHHMM(info.endTime) - TimeSeviceGet.Ins.NowRel;
}

/** The player has paid for something at least once. */
