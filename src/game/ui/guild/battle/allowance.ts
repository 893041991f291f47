/** Attacks on forts and dragons: some are free and come back with time, each further one takes an item. */

import { strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import type { UIBase } from '#core/window/UIBase';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { s_config } from '#game/data/tables/s_config';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openWaysTo } from '#game/ui/common/openTips';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';
import { ZXGuildBattleMgr } from './ZXGuildBattleMgr';

export const hasFreeAttack = (): boolean => ZXGuildBattleMgr.Ins.GetUserInfo().dragonLeftAtkNum >= 1;

/** Whether the player can attack. If not, he is told what he lacks. */
export const checkAttack = (): boolean => hasFreeAttack() || CheckItemNum(Item.warHorn, 1, true);

/** The parts of `<t:AttackAllowance/>` in a skin. */
export const allowanceParts = { freeNum: Label, gTime: Group, time: Label, atkItem: Label, btnAdd: Button };

export function showAllowance(ui: UIBase<typeof allowanceParts>['ui']): void {
  const { dragonLeftAtkNum, dragonLastTime } = ZXGuildBattleMgr.Ins.GetUserInfo();
  const most = s_config.Ins.QueryVal('EVIL_DRGON_MAX_NUM');
  const seconds = dragonLastTime + s_config.Ins.QueryVal('EVIL_DRGON_NUM_CD') - TimeSeviceGet.Ins.NowSec;
  ui.freeNum.text = `${dragonLeftAtkNum}/${most}`;
  visible(ui.gTime, dragonLeftAtkNum < most && seconds > 0);
  ui.time.text = countdownText(seconds);
  ui.atkItem.text = String(amountHeld(Item.warHorn));
}

export const openAttackItemWays = (): void => openWaysTo(Item.warHorn);

/** Asks a question that the player can switch off. */
export function askOnce(key: number, textId: number, onYes: () => void): void {
  tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(textId)).SetCheckType(key).SetCbFunc(onYes).OpenWnd();
}

export const battleOnMap = (mapId: number): BtlNormalReqParam => Object.assign(new BtlNormalReqParam(), { mapId, eventId: 0 });

export function fightOnMap(mapId: number): void {
  BtlTypeMgr.Ins.ReqBtl(battleOnMap(mapId));
}
