import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import type { CardParam } from '#game/ui/common/CardParam';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { showExtraStars } from '#game/ui/common/main/cards';
import { getWnd } from '#game/ui/getWnd';
import { playSound } from '#game/ui/hub/playSound';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { byTheTables, STAT_PARTS, statsOf } from '../main/heroStats';
import { powerText } from './comparison';

const FANFARE = 'tupo_mp3';
/** Notices of these achievements are held back until this window closes. */
const HELD_BACK = [120019, 120001];

const parts = {
  g_all: Group,
  preCardHead: Component,
  preCardStar: Image,
  preLev: Label,
  prePower: Label,
  preCard_hp: Label,
  preCard_atk: Label,
  preCard_def: Label,
  preCard_spe: Label,
  nowCardHead: Component,
  nowCardStar: Image,
  nowLev: Label,
  nowPower: Label,
  nowCard_hp: Label,
  nowCard_atk: Label,
  nowCard_def: Label,
  nowCard_spe: Label,
};

/** A hero before and after a star-up, without his equipment. */
export class WndStarUpSucce extends UIBase<typeof parts> {
  static get Ins(): WndStarUpSucce {
    return singleton(this);
  }

  private mPre?: CardParam;
  private mNow?: CardParam;

  OpenWindow(before: CardParam | undefined, after: CardParam | undefined): void {
    if (!before || !after) return;
    this.mPre = byTheTables(before);
    this.mNow = byTheTables(after);
    UIMgr.Ins.OpenWindow(WND.WndStarUpSucce);
  }

  override SimpleClose(): void {
    getWnd('WndFusionTemple2').OnUpdateUI();
    Observer.dispatchEvent(Evt.heldAchievementTips, HELD_BACK);
    super.SimpleClose();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_all, () => this.SimpleClose());
    // The rays reach beyond the board. A tap there meets the mask, which closes the window too.
    if (this.curSkin) this.curSkin.touchEnabled = false;
  }

  override OnInit(): void {
    playSound(FANFARE, this);
  }

  override OnUpdateUI(): void {
    this.showSide('pre', this.mPre);
    this.showSide('now', this.mNow);
  }

  override OnHideWindow(): void {
    this.mPre = this.mNow = undefined;
  }

  private showSide(side: 'pre' | 'now', hero: CardParam | undefined): void {
    const { ui, curSkin: skin } = this;
    if (!hero || !skin) return;
    const star = hero.u32Star;
    item.SetParam(ui[`${side}CardHead`], tmpItemParam.get().SetCardParam(hero).SetQua(item.Star2Qua(star)).SetTipNone());
    for (const [i, value] of statsOf(hero).entries()) ui[`${side}Card_${STAT_PARTS[i]}`].text = MainCommon.AttrFormate(value);
    ui[`${side}Power`].text = powerText(hero);
    ui[`${side}Lev`].text = String(s_card_lev.Ins.QueryMaxLev(star));
    MainCommon.SetStarQuaImage(ui[`${side}CardStar`], star);
    showExtraStars(skin, `g_hur_star_${side}`, `hur_star_num_${side}`, star);
  }
}

registerWindow('WndStarUpSucce', WndStarUpSucce, parts, { need_black: true });
