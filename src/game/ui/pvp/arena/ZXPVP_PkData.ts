import { strGet } from '#core/base/strings';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';

const UNRANKED = 10200001;
const RESET_TIME_COST = 50;

const counter = (attribute: number) => (): number => ZXComAttrMgr.Ins.Query(attribute, 0);

/** The arena's counters. The server keeps them as attributes of the player. Times are in seconds. */
export const ZXPVP_PkData = {
  GetLeftFightTimes: counter(Attr.arenaFreeFights),
  GetLastRecoverPkNumTime: counter(Attr.arenaFreeFightRecovery),
  GetBuyFightTimes: counter(Attr.arenaFightsBought),
  GetFightTimes: counter(Attr.arenaFights),
  GetLastFightTime: counter(Attr.arenaLastFight),
  GetLastCountRevertTime: counter(Attr.arenaRecovery),
  GetResetTiems: counter(Attr.arenaResets),
  /** The best place that the player has ever had, from 1. */
  GetHisTopRank: (): number => ZXComAttrMgr.Ins.Query(Attr.arenaBestRank, 0) + 1,
  GetResetNumCost: (): number => ZX_GLOBAL.GetPKResetMoney(ZXPVP_PkData.GetResetTiems()),
  GetResetTimeCost: (): number => RESET_TIME_COST,
  GetFreeFightTimes: (): number => ZX_GLOBAL.PVP_FREE_RESET_T,
  GetCountRevertTime: (): number => ZX_GLOBAL.PVP_CD_RECOVER_T,
};

/** The place as text, or the word for "unranked". */
export const PKRankToStr = (place: number): string => (place > 0 ? String(place) : strGet(UNRANKED));
