/** The four orders of the pass window. */

import { STAGE_FIGHT_ORDER_TYPE } from '#game/model/ZXCycleFightMgr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { UserRecord } from '#wire/UserRecord';

export interface OrderConfig {
  /** The type of a fight order; 0 for other orders. */
  readonly orderType: number;
  readonly orderType2?: STAGE_FIGHT_ORDER_TYPE;
  readonly mapType: number;
  /** The type of the user record that holds the order's state; 0 for fight orders. */
  readonly userDataType: number;
  readonly openWay: number;
  /** The function in which the player makes progress with the order. */
  readonly goWay: number;
  readonly ruleID: number;
}

const NO_MAPS = -1;
const MAIN_LINE_RULES = 10100610;
const TOWER_RULES = 10100611;
const GUILD_RULES = 10100612;
const LOGIN_RULES = 39000000610;

export const MAIN_LINE_ORDER: OrderConfig = {
  orderType: 1,
  mapType: MapType.mainLine,
  userDataType: 0,
  openWay: Func.mainLineOrder,
  goWay: Func.mainLineBattle,
  ruleID: MAIN_LINE_RULES,
};

const TOWER_ORDER: OrderConfig = {
  orderType: 2,
  mapType: MapType.trialTower,
  userDataType: 0,
  openWay: Func.trialTowerOrder,
  goWay: Func.trialTower,
  ruleID: TOWER_RULES,
};

export const GUILD_ORDER: OrderConfig = {
  orderType: 0,
  mapType: NO_MAPS,
  userDataType: UserRecord.guildFightOrder,
  openWay: Func.guildFightOrder,
  goWay: Func.guildActiveRewards,
  ruleID: GUILD_RULES,
};

export const LOGIN_ORDER: OrderConfig = {
  orderType: 0,
  orderType2: STAGE_FIGHT_ORDER_TYPE.eSFOT_LOGIN,
  mapType: NO_MAPS,
  userDataType: UserRecord.cycleFightOrder,
  openWay: Func.loginStageOrder,
  goWay: Func.mainLineBattle,
  ruleID: LOGIN_RULES,
};

/** All orders, in the order of their tabs. */
export const ORDER_CONFIGS: readonly OrderConfig[] = [MAIN_LINE_ORDER, TOWER_ORDER, GUILD_ORDER, LOGIN_ORDER];

export const configOf = (orderType: number): OrderConfig | undefined => ORDER_CONFIGS.find((config) => config.orderType === orderType);
