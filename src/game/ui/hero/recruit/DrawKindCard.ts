import { strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { LotteryFlag } from '#game/flag/hero/LotteryFlag';
import { countdownText } from '#game/model/timeTexts';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { DrawKind } from './drawPrice';

const FREE = 20000020;

export interface DrawKindLook {
  readonly typeID: number;
  readonly img: string;
}

const parts = { btnFriend: ToggleButton, flag: Image, g_freetime: Group, freetime: Label };

/** A kind of draw in the carousel of the recruitment hall. */
export class DrawKindCard extends ComponentEx<typeof parts> {
  private kind = 0;

  show({ typeID, img }: DrawKindLook, isChosen: boolean): void {
    this.kind = typeID;
    this.ui.btnFriend.icon = img;
    this.ui.btnFriend.selected = isChosen;
    this.showDot();
    this.showFreeTime();
  }

  showDot(): void {
    const { kind } = this;
    visible(this.ui.flag, LotteryFlag.Ins.GetFlag(kind) || LotteryFlag.Ins.GetMultiFlag(kind));
  }

  showFreeTime(): void {
    const { ui, kind } = this;
    const seconds = secondsToFreeDraw(kind);
    visible(ui.g_freetime, kind !== DrawKind.friendship);
    ui.freetime.text = seconds <= 0 && ZXLotteryMgr.Ins.GetFreeNum(kind) ? strGet(FREE) : countdownText(seconds);
  }
}

export const secondsToFreeDraw = (kind: number): number =>
  kind === DrawKind.common ? LotteryFlag.Ins.GetLeftTimeFree_Lottery1() : ZXLotteryMgr.Ins.GetFreeTime(kind) - TimeSeviceGet.Ins.NowSec;

registerView('DrawKindCard', DrawKindCard, parts, 'LotteryKindSkin');
