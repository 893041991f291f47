import { strFormat } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { MapType } from '#wire/MapType';
import { achievementParts } from './achievementParts';
import { leaveFor } from './leaveFor';
import { TopNotice } from './TopNotice';

/** A map on which another player has helped. */
export interface HelpRecord {
  readonly u32MapId: number;
  readonly u32MapType: number;
  readonly helperBaseInfo: { readonly szName: string };
}

/** The titles of maps, by their type. */
const TITLES = 310402000;
const HELPED_BY = 310400024;
/** The page of the calls for help that lists finished maps. */
const HELPED = 1;

/** A friend has finished a map for the player. */
export class WndHelpEnd extends TopNotice<typeof achievementParts> {
  private mHInfo?: HelpRecord;

  override GetFlyType(): number {
    return 102;
  }

  SetInfo(help: HelpRecord): void {
    this.mHInfo = help;
  }

  override OnCreate(): void {
    this.SetUI();
    this.UpdatePos();
    this.tap(this.ui.bg, () => this.OnTap());
  }

  SetUI(): void {
    const { icon, title, desc, ani } = this.ui;
    const map = this.mHInfo && s_sgmap.Ins.Query(this.mHInfo.u32MapId);
    if (!this.mHInfo || !map) {
      // A notice from the pool still says what it said before.
      icon.source = undefined;
      title.text = desc.text = '';
      return;
    }
    const { u32MapType: type, helperBaseInfo } = this.mHInfo;
    const values = type === MapType.trialTower ? [map.sk_nickname] : [map.sk_chapter + 1, map.sk_nickname];
    title.text = strFormat(TITLES + type, ...values);
    icon.source = 'ywbg370_4_png';
    desc.text = strFormat(HELPED_BY, helperBaseInfo.szName);
    this.showStars();
    this.PlayUITween(ani, 0);
  }

  private showStars(): void {
    const { u32MapId = 0, u32MapType = 0 } = this.mHInfo ?? {};
    const hasStars = u32MapType === MapType.heroicBiography;
    visible(this.ui.g_star, hasStars);
    if (!hasStars) return;
    const reached = ZXActivityMapMgr.Ins.GetDetail(u32MapId)?.nStar ?? 0;
    for (const [n, star] of this.ui.star.entries()) star.source = `ufbg148_${n > reached ? 1 : 2}_png`;
  }

  private OnTap(): void {
    this.fade();
    leaveFor(() => getWnd('WndSeekHelp').Open(HELPED));
  }
}
registerView('zx.core.WndHelpEnd', WndHelpEnd, achievementParts, 'Achieve_achievementSkin');
