import { strGet } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { FlyAchieveMgr } from '#game/model/FlyAchieveMgr';
import { getWnd } from '#game/ui/getWnd';
import { AchieveGroup } from '#wire/AchieveGroup';
import { LocalAct } from '#wire/LocalAct';
import { achievementParts } from './achievementParts';
import { leaveFor } from './leaveFor';
import { TopNotice } from './TopNotice';

const KINDS: Readonly<Record<number, { readonly icon: string; readonly title: number }>> = {
  [AchieveGroup.daily]: { icon: 'ywbg370_5_png', title: 10000320 },
  [AchieveGroup.achievements]: { icon: 'ywbg370_4_png', title: 10000321 },
};

/** A goal that the player has reached. */
export class WndAchieveAccomplish extends TopNotice<typeof achievementParts> {
  private mAchi?: s_achieve_item;

  override GetFlyType(): number {
    return 101;
  }

  SetInfo(row: s_achieve_item): void {
    this.mAchi = row;
  }

  override OnCreate(): void {
    this.SetUI();
    this.UpdatePos();
    this.tap(this.ui.bg, () => this.OnTap());
  }

  SetUI(): void {
    if (!this.mAchi) return;
    const { icon, title, desc, g_star, ani } = this.ui;
    const kind = KINDS[this.mAchi.sk_typeID];
    icon.source = kind?.icon;
    title.text = kind ? strGet(kind.title) : '';
    desc.text = this.mAchi.desc;
    visible(g_star, false);
    this.PlayUITween(ani, 0);
  }

  private OnTap(): void {
    const { mAchi } = this;
    if (!mAchi) return;
    this.fade();
    leaveFor(() => getWnd('WndActMain').OpenForAct(LocalAct.dailyTasks, Number(mAchi.sk_typeID === AchieveGroup.achievements)));
  }

  override CAOnRelease(): void {
    super.CAOnRelease();
    FlyAchieveMgr.Ins.ReleaseWnd(this);
  }
}
registerView('zx.core.WndAchieveAccomplish', WndAchieveAccomplish, achievementParts, 'Achieve_achievementSkin');
