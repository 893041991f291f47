import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import type { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import type { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { Label } from '#platform/ui/Label';

/** What the screens of a hero's growth do alike. */

const [ENOUGH, SHORT] = [0x0ec000, 0xff2b2b];

export const amountHeld = (itemType: number): number => ZXComAttrMgr.Ins.QueryAmount(itemType);

export const showRules = (textId: number): void => getWnd<WndTipRule>('WndTipRule').OpenFor(textId);

export const showWaysTo = (itemType: number): void => getWnd<WndTipItemGetway>('WndTipItemGetway').Open(itemType);

/** Whether the player holds the price; if not, he is shown where to get it. */
export function holdsOrSeeks(itemType: number, amount: number): boolean {
  const holds = MainCommon.CheckItemNum(itemType, amount);
  if (!holds) showWaysTo(itemType);
  return holds;
}

/** "3/5", green when it is enough and red when not. */
export function showProgress(label: Label, have: number, needed: number, format: (amount: number) => string = String): void {
  label.text = `${format(have)}/${needed}`;
  label.textColor = have >= needed ? ENOUGH : SHORT;
}

/** An effect that is gone when it has played. */
export function playOnce(place: DisplayObject, effect: string, { action = '', scale = 1, then }: Playing = {}): void {
  UIEffect.DelSeqAni(place);
  UIEffect.AddEffectFront(place, tmpEft.get().SetEft(effect).SetAction(action).SetScale(scale).SetPlayCount(1).SetCB(then));
}

interface Playing {
  readonly action?: string;
  readonly scale?: number;
  readonly then?: () => void;
}

/** The sparkle of something that has been opened or raised. */
export const playAscent = (place: DisplayObject, then?: () => void): void => playOnce(place, 'slcf_sj', { action: 'd_show', then });
