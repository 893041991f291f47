/*
 * Shows the best quality that the current voyage level allows and what the next level adds. It
 * also holds two choices used elsewhere: the refresh threshold, which is written to UserDataMgr,
 * and the god king switch, which lives in this instance and is read by WndVoyageDetail through
 * GetIsSel. Taps change the stored value first, and the boxes are then set from it.
 */
import { strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_voyage_lev, type s_voyage_lev_item } from '#game/data/tables/s_voyage_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { openRules } from '#game/ui/common/openTips';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { hasVoidVoyages } from '../voidVoyage/exploration';
import { ZXVoidVoyageMgr } from '../voidVoyage/ZXVoidVoyageMgr';
import { levelParts, showNextLevel } from './levelParts';
import { qualityText } from './qualities';
import { refreshThreshold } from './voyageRules';
import { VOYAGE_TIP_NEED_QUA_DEFAULT, ZxVoyageMgr } from './ZxVoyageMgr';

const RULES = 20010702;

const parts = { ...levelParts, g_next_add_qua: Group, next_desc: Label, btn: CheckBox };

/** The voyage level. The player also chooses from which quality a refresh must ask him, and whether god kings may be sent. */
export class WndVoyageLev extends UIBase<typeof parts> {
  static get Ins(): WndVoyageLev {
    return singleton(this);
  }

  /**
   * The entry is a plain string that the compiler does not tie to the field, so it must be changed
   * along with the name of isSelGod.
   */
  static readonly keptAtRelogin = ['isSelGod'];

  /** Whether god kings are kept back for void voyages. Players who have void voyages start with this switched on. */
  private isSelGod = !!ZXVoidVoyageMgr.Ins.GetEvent(0);
  private readonly subscriptions = new Subscriptions(this);

  OpenFor(): void {
    UIMgr.Ins.OpenWindow(WND.WndVoyageLev);
  }

  /**
   * The starting value is worked out once, when the instance is created. Void voyage events that
   * arrive later do not change it.
   */
  GetIsSel(): boolean {
    return this.isSelGod;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnCheck, (quality) => this.OnBtnCheck(quality));
    // The field decides: it is flipped, and the box takes over the result, whatever state the box
    // had itself.
    this.tap(ui.btn, () => (ui.btn.selected = this.isSelGod = !this.isSelGod));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.voyageEventsChanged, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Attr.teamLevel, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { mVoyageLev: level } = ZxVoyageMgr.Ins;
    const best = s_voyage_lev.Ins.Query(level)?.sk_limit_quality;
    // A level that is not in the table leaves the window as it was, since everything below depends
    // on its best quality.
    if (best === undefined) return;
    ui.curLev.text = String(level);
    ui.limit_qua_desc.textFlow = qualityText(ZX_GLOBAL.VoyageShowData[best]);
    for (const [quality, box] of ui.btnCheck.entries()) {
      // Boxes run from the default threshold up to the best quality of this level. With a best
      // quality of 7, box 8 stays hidden.
      visible(box, quality >= VOYAGE_TIP_NEED_QUA_DEFAULT && quality <= best);
      // A label takes plain text, so only the text of the first run is used and its colour is
      // dropped.
      box.label = qualityText(ZX_GLOBAL.VoyageShowData[quality])[0]?.text ?? '';
      box.selected = quality === refreshThreshold();
    }
    ui.btn.visible = hasVoidVoyages();
    ui.btn.selected = this.isSelGod;
    // At the highest level there is no entry for level + 1, and PartUI_Next gets undefined.
    this.PartUI_Next(s_voyage_lev.Ins.Query(level + 1), best);
  }

  private PartUI_Next(next: s_voyage_lev_item | undefined, best: number): void {
    const { ui } = this;
    // The qualities that the next level adds. From a best of 5 to a limit of 7 the length is 2,
    // which gives qualities 6 and 7. Without a next level the length is 0.
    const added = Array.from({ length: (next?.sk_limit_quality ?? best) - best }, (_, n) => ZX_GLOBAL.VoyageShowData[best + 1 + n]);
    // Here n numbers the added qualities, so the first has no separator and later ones start with
    // a dot.
    const qualities = added.flatMap((look, n) => qualityText(look).map((run) => (n ? { ...run, text: `· ${run.text}` } : run)));
    const has = ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0);
    showNextLevel(ui, next && { has, needs: next.sk_team_lev, qualities, gift: next.sk_gift });
    ui.g_next_add_qua.visible = added.length > 0;
    ui.next_desc.visible = !!next?.sk_desc3;
    ui.next_desc.textFlow = strHtmlParse(next?.sk_desc3 ?? '');
  }

  private OnBtnCheck(quality: number): void {
    // Choosing the current threshold again writes nothing. The redraw still runs, so that the
    // boxes match refreshThreshold() after any tap.
    if (quality !== refreshThreshold()) UserDataMgr.Ins.SetData(UserData.voyageRefreshQuality, quality);
    this.OnUpdateUI();
  }
}

registerWindow('WndVoyageLev', WndVoyageLev, parts, DIALOG);
