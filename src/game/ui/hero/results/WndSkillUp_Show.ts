import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { TimeLimitedGiftMgr } from '#game/ui/activity/offers/TimeLimitedGiftMgr';
import { CardParam } from '#game/ui/common/CardParam';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { resources } from '#platform/resource/ResourceManager';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { showHeroModel } from '../common/heroPlate';
import { byTheTables } from '../main/heroStats';
import { skillsAt } from '../main/levelSteps';
import { comparisonParts, powerText, showComparison } from './comparison';
import { WndSkillUpUnlock } from './WndSkillUpUnlock';

/** The index of the step in the opening animation that shows the last line. */
const LAST_LINE = 7;

const parts = {
  ...comparisonParts,
  sT: TweenGroup,
  g_all: Group,
  imageCard: Image,
  card_role: UIMapRole,
  l_lev: Label,
  r_lev: Label,
  l_val4: Label,
  r_val4: Label,
  txt_close: Label,
};

/** A hero before and after a breakthrough. If it has changed a skill, the banner for the skill opens next. */
export class WndSkillUp_Show extends UIBase<typeof parts> {
  static get Ins(): WndSkillUp_Show {
    return singleton(this);
  }

  private mOldCard = new CardParam();
  private mNewCard = new CardParam();

  Open(before: CardParam, after: CardParam): void {
    this.mOldCard = byTheTables(before);
    this.mNewCard = byTheTables(after);
    UIMgr.Ins.OpenWindow(WND.WndSkillUp_Show);
    getWnd('WndSkillUp_Conf').SimpleClose();
  }

  override SimpleClose(): void {
    if (!this.curSkin) return;
    super.SimpleClose();
    if (this.haveSkillsChanged()) {
      const { mOldSkillId, mNewSkillId } = getWnd('WndSkillUp_Conf');
      WndSkillUpUnlock.Ins.SetSkill(mOldSkillId, mNewSkillId);
      WndSkillUpUnlock.Ins.OpenWindow();
    } else TimeLimitedGiftMgr.Ins.OpenBreach();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.g_all, () => this.SimpleClose());
    // The rays reach beyond the board. A tap there meets the mask, which closes the window too.
    if (this.curSkin) this.curSkin.touchEnabled = false;
    this.AddCtrlLsn(ui.sT.items[LAST_LINE], () => (ui.txt_close.visible = true), Events.COMPLETE);
  }

  override OnInit(): void {
    this.ui.txt_close.visible = false;
  }

  override OnUpdateUI(): void {
    const { ui, mOldCard: before, mNewCard: after } = this;
    const picture = IconInfoMgr.Ins.QueryCardModelPic(after.idCardType);
    const hasPicture = resources.has(picture);
    ui.imageCard.source = hasPicture ? picture : undefined;
    ui.card_role.visible = !hasPicture;
    if (!hasPicture) showHeroModel(this.curSkin, after);
    showComparison(ui, before, after);
    [ui.l_val4.text, ui.r_val4.text] = [before, after].map(powerText);
    [ui.l_lev.text, ui.r_lev.text] = [before, after].map(({ u8Lev }) => `LV${u8Lev}`);
  }

  ReloginClearData(): void {
    this.mOldCard.Reset();
    this.mNewCard.Reset();
  }

  private haveSkillsChanged(): boolean {
    const [before, after] = [this.mOldCard, this.mNewCard].map(({ idCardType, u8Lev }) => skillsAt(idCardType, u8Lev));
    return !!before && !!after && before.some((skill, slot) => skill !== after[slot]);
  }
}

registerWindow('WndSkillUp_Show', WndSkillUp_Show, parts, { need_black: true });
