/** How the joiners of the blessing raffle are shown. */

import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import type { MSBlessJoinerInfo } from './MSBlessJoinerInfo';

/**
 * Draws a joiner's head and name. The history window uses it for the winner and the panels,
 * WndMSBlessingHistory_tbl for the list rows, so a change here reaches all three.
 */
export function showJoiner(face: Component | undefined, name: Label | undefined, joiner: MSBlessJoinerInfo): void {
  head.SetHead(face, tmpHeadParam.get().SetCardType(joiner.lookFace).SetDecorate(joiner.lookFaceFrame));
  SetUserNameWithGrowthVip(name, joiner.SName(true), joiner.growthVip);
}

/**
 * With a height of 200 and a content of 600, the end is reached at scrollV 400. A list shorter
 * than its view counts as at its end from the start.
 */
export const isAtEnd = (list: DataGroup): boolean => list.scrollV + list.height >= list.contentHeight;

const lineParts = { pName: Label };

export class WndMSBlessing_tbl extends BaseItemRenderer<typeof lineParts, MSBlessJoinerInfo> {
  OnDataChg(): void {
    SetUserNameWithGrowthVip(this.ui.pName, this.data.SName(false), this.data.growthVip);
  }
}

/**
 * Takes its drawing from WndMSBlessing_tbl, so a change there also changes the rows of the log.
 */
export class WndMSBlessingLog_tbl extends WndMSBlessing_tbl {}

/**
 * Also bound to the panels of WndMSBlessingHistory, so these names have to fit there too.
 */
export const faceParts = { head: Component, sName: Label };

export class WndMSBlessingHistory_tbl extends BaseItemRenderer<typeof faceParts, MSBlessJoinerInfo> {
  OnDataChg(): void {
    showJoiner(this.ui.head, this.ui.sName, this.data);
  }
}

registerView('WndMSBlessing_tbl', WndMSBlessing_tbl, lineParts, 'ms_blessing_logtblSkin');
registerView('WndMSBlessingLog_tbl', WndMSBlessingLog_tbl, {}, 'ms_blessing_logtblSkin');
registerView('WndMSBlessingHistory_tbl', WndMSBlessingHistory_tbl, faceParts, 'ms_blessing_history_tblSkin');
