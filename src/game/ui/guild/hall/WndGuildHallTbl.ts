import { strHtmlFormateParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';

/** The text of a line. The kind of the build is added to this id. */
const BUILD_TEXTS = 10000190;

/** A build in a hall's record. `time` is in seconds. */
export interface BuildLine {
  readonly time: number;
  readonly name: string;
  readonly growthVip: number;
  readonly kind: number;
}

const parts = { time: Label, Name: Label, action: Label };

/** One line of the record. */
export class WndGuildHallTbl extends BaseItemRenderer<typeof parts, BuildLine> {
  OnDataChg(): void {
    const { time, name, growthVip, kind } = this.data;
    const at = new Date(time * SECOND_MS);
    const day = `${at.getMonth() + 1}${ZX_GLOBAL.YUE}${at.getDate()}${ZX_GLOBAL.RI}`;
    this.ui.time.text = day + [at.getHours(), at.getMinutes(), at.getSeconds()].join(':');
    SetUserNameWithGrowthVip(this.ui.Name, name, growthVip);
    this.ui.action.textFlow = strHtmlFormateParse(BUILD_TEXTS + kind);
  }
}

registerView('WndGuildHallTbl', WndGuildHallTbl, parts, 'GuildHall_tblSkin');
