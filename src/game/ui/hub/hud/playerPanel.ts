/** The player's own panel: who he is and what he has. */

import { visible } from '#core/ui/visible';
import { s_decorate } from '#game/data/tables/s_decorate';
import { s_team } from '#game/data/tables/s_team';
import { FuncPreShow } from '#game/flag/check';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { loopWhile } from '#game/ui/common/loopWhile';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { tmpHeadParam } from '../../common/HeadParam';
import { head } from '../../common/head';
import { SetNameFrame } from '../../common/helpers';
import { MainCommon } from '../../common/MainCommon';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import type { PlayerUi } from './hudParts';
import { expBar } from './hudRules';

/** The only head frame with an animation. */
const DECOTATE_SK_ID = 60128;

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

export function showPlayer(ui: PlayerUi): void {
  head.SetPlayer(ui.player_head, tmpHeadParam.get().SetUserHead(true));
  const frame = s_decorate.Ins.Query(ZXDecorateMgr.Ins.GetUsingDecorate());
  ui.headFrame.source = frame?.sk_decorate_img;
  SetNameFrame(ui.namecard, ZXDecorateMgr.Ins.GetUsingNameDecorate());
  MainCommon.SetUserNameWithGrowthVip(ui.Name, ZXComAttrMgr.Ins.Query(Attr.roleName, ''), attr(Attr.growthVipLevel));
  visible(ui.g_svip, FuncPreShow(Func.vip));
  ui.svip_lev.text = String(attr(Attr.vipLevel));
  const isMoving = frame?.sk_id === DECOTATE_SK_ID;
  visible(ui.headFrame, !isMoving);
  loopWhile(isMoving, ui.effect_userhead, `HeadFrame_${DECOTATE_SK_ID}`, 'd_show');
}

export function showWealth(ui: PlayerUi): void {
  ui.Player_Level.text = String(attr(Attr.teamLevel));
  ui.Player_Battle.text = MainCommon.BattleFormate(attr(Attr.battlePower));
  UIEffect.AddEffectFront(ui.rect_Battle, tmpEft.get().SetEft('ui_zdl'));
  ui.Player_Money.text = MainCommon.MoneyFormate(amountHeld(Item.gold));
  ui.Player_EMoney.text = MainCommon.MoneyFormate(amountHeld(Item.diamonds));
}

/** Shows the team's experience. After a level-up the bar runs through each new level, and ignores changes until it has stopped. */
export class ExpShow {
  private _lastLev = 0;
  private _lastExp = 0;
  private _playingExp = false;

  /** Called when the bar has stopped. */
  rest(): void {
    this._playingExp = false;
  }

  /** Shows the next change without running through levels. Needed after the bar was hidden, or when another player logs in. */
  forget(): void {
    this._lastLev = this._lastExp = 0;
    this.rest();
  }

  update({ TeamLevelPrgBar: bar }: PlayerUi): void {
    const [lev, exp] = [attr(Attr.teamLevel), attr(Attr.teamExp)];
    const need = s_team.Ins.QueryExp(lev);
    // Without counting laps: a full bar that counts them ends empty, and would fill again at each update.
    if (!need) bar.SetL2RValue(lev === s_team.Ins.MAX_LEV ? 100 : 0);
    if (!need || this._playingExp || (this._lastLev === lev && this._lastExp === exp)) return;
    const { value, gained } = expBar({ lev, exp }, this._lastLev, need);
    [this._lastLev, this._lastExp] = [lev, exp];
    this._playingExp = gained > 0;
    bar.value = value;
  }
}
