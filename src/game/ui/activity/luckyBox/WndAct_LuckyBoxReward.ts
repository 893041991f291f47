import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { OVER_HUBS } from '../draws/overHubs';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { linesOf } from '../frame/page/lines';
import { WndAct_LuckyBoxRewardTbl } from './rows';

const TITLE = 320000328;

const parts = { img_title: Image, title: Label, DataList: rows(WndAct_LuckyBoxRewardTbl) };

/** The rewards for opening a certain number of lucky boxes. */
export class WndAct_LuckyBoxReward extends ActPage<typeof parts> {
  static get Ins(): WndAct_LuckyBoxReward {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_LuckyBoxReward };

  Open(actId: number): void {
    this.OpenWnd(actId);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.img_title.source = 'yw074_11_jpg';
    ui.title.text = strGet(TITLE);
    fillList(ui.DataList, linesOf(this.mActID));
  }
}

registerWindow('WndAct_LuckyBoxReward', WndAct_LuckyBoxReward, parts, OVER_HUBS);
