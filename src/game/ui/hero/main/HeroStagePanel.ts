import { strGet } from '#core/base/strings';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_card } from '#game/data/tables/s_card';
import { s_saint_skin } from '#game/data/tables/s_saint_skin';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showHeroModel, showHeroPlate } from '../common/heroPlate';
import { HeroPanel } from './HeroPanel';
import { pageOf } from './heroTabs';

/** Text ids of the professions are this number plus the profession. */
const PROFESSIONS = 10000010;

/** One for each page of the window; see `pageOf`. */
const BACKGROUNDS = ['yw100_jpg', 'yw004_jpg', 'yw100_1_jpg', 'yw100_2_jpg', 'yw100_3_jpg'];
const SAINT_EFFECT_DELAY_MS = 100;

const parts = {
  bg: each(Image, 1, 5),
  /** The glow of each page, and the effect that a saint shows instead. */
  g_glows: Group,
  eff_sg: Group,
  g_main: Group,
  card_role: UIMapRole,
  g_country: Group,
  img_profession: Image,
  lbl_profession: Label,
};

/** The hero himself: his figure before its background, his name and his power. */
export class HeroStagePanel extends HeroPanel<typeof parts> {
  /** The saint whose background is shown; 0 for none. */
  private shownSaint?: number;
  private saintEffectDelay = 0;

  override OnCreate(): void {
    this.tap(this.ui.g_country, () => getWnd('WndFormGay').Open(ZxFormMgr.Ins.GetCardTypeList()));
  }

  OnUpdateUI(): void {
    this.currentState = pageOf(this.mCard.idCardType);
    showHeroModel(this, this.mCard);
  }

  override OnHide(): void {
    super.OnHide();
    clearTimeOut(this.saintEffectDelay);
    this.shownSaint = undefined;
  }

  /** Draws the hero's name, calling and background, but not his figure. */
  PartUI_Plate(saint: number): void {
    const { ui, mCard: hero } = this;
    const row = s_card.Ins.Query(hero.idCardType);
    if (!row) return;
    showHeroPlate(this, hero);
    ui.img_profession.source = `ywtybg016_${row.IsGodKing ? 1 : ''}${row.sk_profession}_png`;
    ui.lbl_profession.text = strGet(PROFESSIONS + row.sk_profession);
    if (saint !== this.shownSaint) this.PartUI_Background(saint);
  }

  private PartUI_Background(saint: number): void {
    const { ui } = this;
    const row = s_saint_skin.Ins.Query(saint);
    this.shownSaint = saint;
    for (const [n, image] of ui.bg.entries()) image.source = row?.sk_bg ?? BACKGROUNDS[n - 1];
    ui.g_glows.visible = !saint;
    UIEffect.DelSeqAni(ui.eff_sg);
    clearTimeOut(this.saintEffectDelay);
    if (!row?.sk_effect) return;
    const play = () => UIEffect.AddEffectFront(ui.eff_sg, tmpEft.get().SetEft(row.sk_effect).SetAction('d_show'));
    this.saintEffectDelay = setTimeOut(play, this, SAINT_EFFECT_DELAY_MS);
  }
}

registerView('HeroStagePanel', HeroStagePanel, parts, 'HeroStagePanelSkin');
