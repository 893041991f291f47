/*
 * Draws one floor of the tower that WndElementTower currently shows. OnDataChg rebuilds the row
 * from its map id and the player's progress, so the same row can be given another floor. SetPass
 * and SetUnlock both start with that rebuild and then add their animation: the first for a floor
 * just won, the second for the floor that becomes the next challenge. The row does not store its
 * tower but asks the window for the map type each time.
 */
import { errorTip_strFormat } from '#core/base/tips';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ElementTowerFlag } from '#game/flag/pve/ElementTowerFlag';
import type { SGMapMonsterInfo } from '#game/map/run/ZXMapMonsterMgr';
import { getWnd } from '#game/ui/getWnd';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import type { UIComponent } from '#platform/ui/UIComponent';
import { monstersOfRecord } from '../parts/FloorMonster';
import type { floorParts } from '../parts/FloorRow';
import { FloorRow, FloorState, floorState } from '../parts/FloorRow';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { triesText } from './opening';
import { towerOfType } from './towers';

const NO_TRIES_LEFT = 10000339;
/**
 * Sets both the number of `item` parts, here keys 0 to 2, and the number of gifts passed to
 * `showGift`, so the two stay equal.
 */
const GIFT_SLOTS = 3;

export type ElementFloor = SGMapMonsterInfo;

/** The row below the first floor. */
export const GROUND: ElementFloor = { mapId: 0, arrMonsterType: [], arrMonsterLev: [], arrMonsterPower: [], arrMonsterStar: [] };

const parts = {
  /** The wall, the ledge and the sign, in the look of the tower's camp. */
  img_bg1: Image,
  img_bgg1: Image,
  img_bg1_1: Image,
  /** A haze over floors that are not passed. */
  g_meng: Group,
  meng: Image,
  lab_remain: Label,
  item: each(Component, 0, GIFT_SLOTS - 1),
  /** The sign of each camp, and its animation. */
  g_tw: each(Group, 1, 4),
  pass: each(TweenGroup, 1, 4),
};

/** One floor of an element tower. */
export class WndElementTowerTbl extends FloorRow<typeof parts, ElementFloor> {
  get mapId(): number {
    return this.data.mapId;
  }

  override OnCreateTbl(): void {
    this.tap(this.ui.btnChallenge, () => this.OnBtnChallenge());
  }

  OnDataChg(): void {
    const { ui, data } = this;
    const map = s_sgmap.Ins.Query(data.mapId);
    // GROUND has map id 0. A row without a map counts as passed, which leaves it without haze,
    // monsters or gift.
    const state = map ? floorState(map.sk_id, ZXActivityMapMgr.Ins.GetPassMapbyAType(map.sk_activity_type)) : FloorState.e_pass;
    const [isPassed, isNext] = [state === FloorState.e_pass, state === FloorState.e_challenging];
    // SetUnlock may have left these parts half faded. Without removing its tweens and restoring
    // the alpha, a row given another floor would stay transparent or go on fading.
    for (const part of [...this.fadingIn, ui.img_fog]) {
      Tween.removeTweens(part);
      part.alpha = 1;
    }
    this.SetCampRes();
    this.showState(map, state);
    ui.g_meng.visible = !isPassed;
    ui.g_power.visible = isNext;
    // The sum starts from 0, so the empty list of GROUND is valid too.
    ui.power.text = NumValFormate(data.arrMonsterPower.reduce((sum, power) => sum + power, 0));
    this.showMonsters(isPassed ? [] : monstersOfRecord(data), isNext);
    this.showGift(map && !isPassed ? map.sk_boss_gift : 0, GIFT_SLOTS);
    this.PartUI_Tries();
    this.PlayPassTween(isPassed);
  }

  PartUI_Tries(): void {
    const { ui } = this;
    const type = tower().CurActMapType;
    // The tries and the flag follow the challenge button, so this must run after the button's
    // visibility has been settled for the current floor.
    ui.lab_remain.visible = ui.btnChallenge.visible;
    ui.lab_remain.text = triesText(type);
    ui.img_flag.visible = ui.btnChallenge.visible && ElementTowerFlag.Ins.GetFlag(type);
  }

  /** Called when this floor has been won. It plays the victory, and then calls `unlockNext`. */
  SetPass(unlockNext: () => void): void {
    // The rebuild reads the stored progress, so the row looks passed only if that progress already
    // includes this floor.
    this.OnDataChg();
    this.playThen(this.ui.ani, () => {
      this.PlayShow();
      unlockNext();
    });
  }

  SetUnlock(): void {
    const { img_fog } = this.ui;
    const duration = ZX_GLOBAL.ElEMENT_TOWER_ENTER_NEXT_FLOOR_DELAY;
    // This has to come before the tweens: it removes the tweens of these same parts and sets their
    // alpha to 1, so a later call would cancel the fade.
    this.OnDataChg();
    for (const part of this.fadingIn) Tween.get(Object.assign(part, { alpha: 0 })).to({ alpha: 1 }, duration);
    img_fog.visible = true;
    // The fog fades out while the other parts fade in. At the end it is hidden but gets alpha 1
    // back, so that it is opaque when next shown.
    Tween.get(img_fog)
      .to({ alpha: 0 }, duration)
      .call(() => Object.assign(img_fog, { visible: false, alpha: 1 }));
    tower().FloorSlide(this.mapId);
  }

  /** The parts that only the next floor to challenge has. */
  private get fadingIn(): UIComponent[] {
    const { monster, g_power, btnChallenge } = this.ui;
    return [...[...monster].map(({ ui }) => ui.g_info), g_power, btnChallenge];
  }

  private SetCampRes(): void {
    const { ui } = this;
    // Camp 2 with letter `b` gives `ywUIeffect018_b_png`, `ywUIeffect018_b11_png`,
    // `ywUIeffect018_2_png` and `ywUIeffect018_b1_png`. An unknown map type has camp 0, and the
    // pictures are then left alone.
    const { camp, letter } = towerOfType(tower().CurActMapType);
    if (!camp) return;
    ui.img_bg1.source = `ywUIeffect018_${letter}_png`;
    ui.img_bgg1.source = `ywUIeffect018_${letter}11_png`;
    ui.img_bg1_1.source = `ywUIeffect018_${camp}_png`;
    ui.meng.source = `ywUIeffect018_${letter}1_png`;
  }

  private PlayPassTween(isPassed: boolean): void {
    const { camp } = towerOfType(tower().CurActMapType);
    // The signs of all camps are reset, as the row may have shown another tower before. At most
    // one becomes visible, and only its animation is started again.
    for (const [n, sign] of this.ui.g_tw.entries()) {
      sign.visible = isPassed && n === camp;
      this.StopUITween(this.ui.pass[n]);
    }
    if (isPassed && camp) this.PlayUITween(this.ui.pass[camp], 0);
  }

  private OnBtnChallenge(): void {
    const type = tower().CurActMapType;
    const info = ZXActivityMapMgr.Ins.GetInfo(type);
    // Until there is information about the tower, a tap does nothing.
    if (!info) return;
    if (info.RemainAmount > 0) getWnd('WndForm').OpenForFight(type);
    else errorTip_strFormat(NO_TRIES_LEFT, s_activity_map.Ins.Query(type)?.sk_amount ?? 0);
  }
}

/**
 * A function, so that the window is looked up at each use and not while this module loads.
 */
const tower = () => getWnd('WndElementTower');

// The cast only adds the types of the parts that FloorRow uses; the object passed still holds just
// the parts listed above.
registerView('WndElementTowerTbl', WndElementTowerTbl, parts as typeof parts & typeof floorParts, 'ElementPagoda_Tower_tblSkin');
