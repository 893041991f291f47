import { strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const CLAIM = 30000276;
const GREEN = 0x4dff1d;
const WHITE = 0xffffff;

export const badgeParts = { g_Spe: Group, itemSpe: Component, eftSpe: UIComponent, awardPro: Label };

/** Shows the next clearance step of a game mode whose goal is a map. `passed`: the last map that the player has passed there, or 0. */
export function showClearanceBadge(ui: Ui<typeof badgeParts>, step: s_achieve_item | undefined, mapType: number, passed: number): void {
  const gift = step && s_gift.Ins.QueryFirstItem(step.sk_achieveItem);
  visible(ui.g_Spe, !!gift);
  if (!step || !gift) return;
  item.SetType(ui.itemSpe, gift.itemType, gift.itemNum);
  const isReached = passed >= step.sk_goalVal;
  loopWhile(isReached, ui.eftSpe, 'ui_lingqu');
  ui.awardPro.text = isReached
    ? strGet(CLAIM)
    : `${s_sgmap.Ins.numberOf(passed, mapType)}/${s_sgmap.Ins.numberOf(step.sk_goalVal, mapType)}`;
  ui.awardPro.textColor = isReached ? GREEN : WHITE;
}
