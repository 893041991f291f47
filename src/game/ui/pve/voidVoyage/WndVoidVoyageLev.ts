import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_void_explore_lev } from '#game/data/tables/s_void_explore_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { openRules } from '#game/ui/common/openTips';
import { UIComponent } from '#platform/ui/UIComponent';
import { UserData } from '#wire/UserData';
import { levelParts, showNextLevel } from '../voyage/levelParts';
import { qualityText } from '../voyage/qualities';
import { ExploreLev, ExploreQua, floorsPassed } from './exploration';

const RULES = 20010705;

const parts = { ...levelParts, tip_qua: UIComponent };

/** The level of the void voyages. The player also chooses the quality that he is waiting for: refreshing stops to ask when it is there. */
export class WndVoidVoyageLev extends ComponentEx<typeof parts> {
  /** The quality that the player is waiting for; 0 if he has chosen none. */
  GetQua(): number {
    return UserDataMgr.Ins.GetData(UserData.voidVoyageStopQuality);
  }

  override OnCreate(): void {
    this.tap(this.ui.btnCheck, (quality) => this.OnBtnCheck(quality));
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  OnUpdateUI(): void {
    const { ui } = this;
    const looks = ZX_GLOBAL.VoidVoyageShowData;
    const best = s_void_explore_lev.Ins.Query(ExploreLev())?.sk_quality;
    const next = s_void_explore_lev.Ins.Query(ExploreLev() + 1);
    if (best === undefined) return;
    ui.curLev.text = String(ExploreLev());
    ui.limit_qua_desc.textFlow = qualityText(looks[this.GetQua() || ExploreQua()]);
    ui.tip_qua.visible = best > 0;
    for (const [quality, box] of ui.btnCheck.entries()) {
      visible(box, quality <= best);
      box.label = qualityText(looks[quality])[0]?.text ?? '';
      box.selected = quality === this.GetQua();
    }
    showNextLevel(
      ui,
      next && { has: floorsPassed(), needs: next.sk_pass, qualities: qualityText(looks[next.sk_quality]), gift: next.sk_gift },
    );
  }

  private OnBtnCheck(quality: number): void {
    UserDataMgr.Ins.SetData(UserData.voidVoyageStopQuality, quality === this.GetQua() ? 0 : quality);
    this.OnUpdateUI();
  }
}

registerView('WndVoidVoyageLev', WndVoidVoyageLev, parts, 'Void_Voyage_levSkin');
