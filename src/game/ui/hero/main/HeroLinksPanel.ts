import { Observer } from '#core/host/Observer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { s_story } from '#game/data/tables/s_story';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { loopWhile } from '#game/ui/common/loopWhile';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { ZXUserCardHandBookMgr } from '../handbook/ZXUserCardHandBookMgr';
import { BagTab } from '../list/heroLists';
import { canActivate, skinCost } from '../skins/skinRules';
import { HeroPanel } from './HeroPanel';

const NO_WEAPON = 'ywbg752_0_png';
/** Heroes ranked up to this place have a badge. */
const LAST_BADGE = 6;
/** The mode of `WndRecGet`. */
const RESET = 1;

const parts = {
  btnStory: Button,
  StoryFlag: Image,
  btnSkin: Button,
  SkinFlag: Image,
  btnReset: Button,
  btnHeroRank: Button,
  hero_rank_btn: Group,
  hero_rank: Group,
  btnArtifact: Button,
  Artifact_ani: Group,
  btnGo: Button,
};

/** The buttons around a hero: to his story, his skins, his reset, his ranking, his god weapon, and the ways to grow. */
export class HeroLinksPanel extends HeroPanel<typeof parts> {
  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.btnStory, () => getWnd('WndCardResume').Open(this.mCard));
    this.tap(ui.btnSkin, () => getWnd('WndHeroCard').Open());
    this.tap(ui.btnReset, () => this.OnBtnReset());
    for (const way of [ui.btnHeroRank, ui.hero_rank_btn]) this.tap(way, () => this.OnBtnHeroRank());
    this.tap(ui.btnArtifact, () => this.OnBtnArtifact());
    this.tap(ui.btnGo, () => UIMgr.Ins.OpenWindow(WND.WndStrongerGetWay));
  }

  override OnInit(): void {
    const { subscriptions } = this;
    subscriptions.on(Observer, Evt.handbookEntryChanged, this.PartUI_BtnStory);
    subscriptions.on(Observer, Evt.godWeaponsRead, this.PartUI_Artifact);
    for (const event of [Evt.bagRecordChanged, Evt.skinActivationAnswered]) subscriptions.on(Observer, event, this.PartUI_BtnSkin);
  }

  OnUpdateUI(): void {
    visible(this.ui.btnGo, !!this.mCard.CInfo);
    this.PartUI_BtnStory();
    this.PartUI_BtnSkin();
    this.PartUI_BtnReset();
    this.PartUI_Rank();
    this.PartUI_Artifact();
  }

  private PartUI_BtnStory(): void {
    const { idCardType } = this.mCard;
    const hasStory = !!s_story.Ins.Query(idCardType);
    visible(this.ui.btnStory, hasStory);
    this.ui.StoryFlag.visible = hasStory && ZXUserCardHandBookMgr.Ins.GetPreFlag(idCardType);
  }

  private PartUI_BtnSkin(): void {
    const skins = s_card_skin.Ins.QueryCard(this.mCard.idCardType);
    visible(this.ui.btnSkin, skins.length > 0);
    this.ui.SkinFlag.visible = skins.some((skin) => canActivate(skin, [skinCost(skin, false)]));
  }

  /** A hero can be reset once he has gained a level of his own. Levels that the crystal lends him do not count. */
  private PartUI_BtnReset(): void {
    const { CInfo: owned, idCard, u8Lev } = this.mCard;
    visible(this.ui.btnReset, !!owned && u8Lev > 1 && FuncOpen(Func.heroRecovery) && !ZxCrystalSlotMgr.Ins.IsIntSlot(idCard));
  }

  private PartUI_Rank(): void {
    const { ui } = this;
    const { idCardType, nTopTenz: place } = this.mCard;
    const isRanked = s_pk_daypos_award.Ins.QueryAll(idCardType).length > 0;
    const hasBadge = isRanked && place >= 1 && place <= LAST_BADGE;
    visible(ui.btnHeroRank, isRanked && !hasBadge && FuncOpen(Func.rankings));
    visible(ui.hero_rank_btn, hasBadge);
    loopWhile(hasBadge, ui.hero_rank, 'paiming', `ani_${place}`);
  }

  private PartUI_Artifact(): void {
    const { ui, mCard: hero } = this;
    const weapons = ZXGodWeaponMgr.Ins;
    const isShown = this.wnd.bagTab !== BagTab.handbook && FuncPreShow(Func.godWeapons) && weapons.GetObj().size > 0;
    const weapon = isShown && hero.CInfo ? weapons.GetGodWeaponByCard(hero.idCard) : undefined;
    visible(ui.btnArtifact, isShown);
    ui.btnArtifact.icon = (weapon && s_god_weapon.Ins.Query(weapon.nType)?.sk_img) || NO_WEAPON;
    UIEffect.DelSeqAni(ui.Artifact_ani);
    if (weapon)
      UIEffect.AddEffectFront(
        ui.Artifact_ani,
        tmpEft
          .get()
          .SetEft('sqpz')
          .SetAction(`ani${ZX_GLOBAL.GetCardQua(weapon.nStar)}`),
      );
  }

  private OnBtnReset(): void {
    const { CInfo, idCardType: cardType, u8Lev: lev, u32Star: star, camp } = this.mCard;
    if (CInfo) getWnd('WndRecGet').Open(RESET, [{ CInfo, cardType, lev, star, camp }]);
  }

  private OnBtnHeroRank(): void {
    if (FuncOpen(Func.rankings, true)) getWnd('WndToptenzAll').OpenFor(this.mCard.idCardType);
  }

  private OnBtnArtifact(): void {
    if (!this.CheckOwned() || !FuncOpen(Func.godWeapons, true)) return;
    this.wnd.RememberCard();
    getWnd('WndGodWeaponPick').Open(this.mCard.idCard);
  }
}

registerView('HeroLinksPanel', HeroLinksPanel, parts, 'HeroLinksPanelSkin');
