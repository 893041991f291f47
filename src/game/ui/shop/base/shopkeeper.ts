import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { Group } from '#platform/ui/Group';

/** Puts the shopkeeper's animation into a place, instead of whatever plays there. */
export function showShopkeeper(place: Group): void {
  UIEffect.DelSeqAni(place);
  UIEffect.AddEffectFront(place, tmpEft.get().SetEft('zhenbaogelaobang').SetAction('ani'));
}
