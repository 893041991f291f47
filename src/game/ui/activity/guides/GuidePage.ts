import type { NoParts, Parts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWnd } from '#game/ui/getWnd';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ActPage } from '../frame/page/ActPage';

/** Goes to the running map first, and runs `step` there. */
export const fromTheMap = (step: () => void): void => getWnd('WndBattle').OnBtnTab(TabNo.fight, step);

/** A page without rewards: it describes an activity, counts down to its end, and leads to where it takes place. */
export abstract class GuidePage<P extends Parts = NoParts> extends ActPage<P> {
  override OnCreateWindow(): void {
    this.tap(this.ctr('btnGo', Button), () => this.OnBtnGo());
  }

  protected abstract OnBtnGo(): void;

  /** Shows one of several pictures, or none, in a skin with a picture for each activity. */
  protected showOneOf(pictures: readonly string[], shown: string | undefined): void {
    for (const picture of pictures) visible(this.ctr(picture), picture === shown);
  }
}

registerView('GuidePage', GuidePage, { btnGo: Button, left_time: Label });
