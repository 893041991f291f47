/*
 * Shows a single box of a stage: its picture, its gifts and a line that tells how it stands to the
 * box reached there. OpenWindow stores stage and box level before the window opens, and OnUpdateUI
 * draws from these two fields. The arrow buttons go through turn, which changes the level and
 * draws again.
 */
import { strFormat, strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_league_box } from '#game/data/tables/s_league_box';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';

export const BOX_NAME = 10000502;
export const GIFT_SLOTS = 4;
const SURPASSED = 10000509;
const REACHED = 10000505;
const OPENS_AT = 10000510;

const parts = { boxDesc: Label, outlook: Image, curRank: Label, gift: each(Component, 0, GIFT_SLOTS - 1), btnPre: Button, btnNext: Button };

/** Pages through the boxes of a stage. */
export class WndLeagueBoxDetail extends UIBase<typeof parts> {
  static get Ins(): WndLeagueBoxDetail {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mCurLev', 'mCurRank'];

  private mCurLev = 0;
  private mCurRank = 0;

  OpenWindow(stage: number, boxLevel: number): void {
    [this.mCurLev, this.mCurRank] = [stage, boxLevel];
    UIMgr.Ins.OpenWindow(WND.WndLeagueBoxDetail);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnPre, () => this.turn(-1));
    this.tap(this.ui.btnNext, () => this.turn(1));
  }

  override OnUpdateUI(): void {
    const { ui, mCurLev: stage, mCurRank: level } = this;
    const boxes = s_league_box.Ins.QueryByLev(stage);
    const box = boxes.find(({ sk_box_lev }) => sk_box_lev === level);
    // A level without a row ends the update here, so what was drawn before stays.
    if (!box) return;
    const reached = ZXLeagueMgr.Ins.GetLeagueBoxCanGet(stage)?.sk_box_lev ?? 0;
    ui.boxDesc.text = strFormat(BOX_NAME, stage, level);
    ui.outlook.source = `${box.sk_box_image}_png`;
    // With box 3 reached, level 2 gets SURPASSED, level 3 REACHED and level 4 OPENS_AT. A stage
    // without a reached box counts as 0, so its level 1 gets OPENS_AT.
    ui.curRank.textFlow = strHtmlFormateParse(reached > level ? SURPASSED : reached === level ? REACHED : OPENS_AT, box.sk_unlock_activity);
    item.SetGifts(box.sk_user_pkg, 'gift', GIFT_SLOTS, this.curSkin);
    ui.btnPre.enabled = level > 1;
    ui.btnNext.enabled = box !== boxes.at(-1);
  }

  /**
   * No range is checked here. The limits lie in the enabled states that OnUpdateUI gives both
   * buttons.
   */
  private turn(by: number): void {
    this.mCurRank += by;
    this.OnUpdateUI();
  }
}

registerWindow('WndLeagueBoxDetail', WndLeagueBoxDetail, parts, DIALOG);
