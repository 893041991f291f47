/** Everything that `MainCommon` offers. */

export * from '#game/data/text/numberTexts';
export * from './badges';
export { OnPrgEffect, SetMultyHp, TweenExpProBar } from './bars';
export { SetArtifactBall, SetCardHead, SetCardQuaStar } from './cards';
export {
  GetColorWGrowthVIP,
  GetColorWStrokeGrowthVIP,
  SetCommonTextColor,
  SetTextWithQua,
  SetUserNameWithGrowthVip,
  setComponentGray,
  setComponentWithColorFilter,
} from './colours';
export * from './curve';
export * from './eudemons';
export * from './expedition';
export { GetFesCurMapid, IsFesActivityMap, WndBossPreCheckCanFight, WndBossPreOnBtnFight } from './maps';
export * from './players';
export * from './rewards';
export * from './runes';
export * from './spending';
export * from './texts';
