import { strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { item } from '#game/ui/common/item';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { placeInMode } from '../clearance/steps';

const CLAIM = 30000276;
const [GREEN, WHITE] = [0x4dff1d, 0xffffff];

export const badgeParts = { g_Spe: Group, itemSpe: Component, eftSpe: UIComponent, awardPro: Label };

/** The badge with the next clearance step of a mode, whose goal is a map. `passed` is the player's last map there, or 0. */
export function showClearanceBadge(ui: Ui<typeof badgeParts>, step: s_achieve_item | undefined, mapType: number, passed: number): void {
  const gift = step && s_gift.Ins.QueryFirstItem(step.sk_achieveItem);
  visible(ui.g_Spe, !!gift);
  if (!step || !gift) return;
  item.SetType(ui.itemSpe, gift.itemType, gift.itemNum);
  const isReached = passed >= step.sk_goalVal;
  if (isReached) UIEffect.AddEffectFront(ui.eftSpe, tmpEft.get().SetEft('ui_lingqu'));
  else UIEffect.DelSeqAni(ui.eftSpe);
  ui.awardPro.text = isReached ? strGet(CLAIM) : `${placeInMode(mapType, passed)}/${placeInMode(mapType, step.sk_goalVal)}`;
  ui.awardPro.textColor = isReached ? GREEN : WHITE;
}
