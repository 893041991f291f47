import { gGameCfg } from '#core/host/GameCfg';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { channelFlags } from '#game/ui/social/hosts/channelFlags';
import { Attr } from '#wire/Attr';

/** What the chest of idle rewards should contain now. The server decides what it really contains. */
export interface OfflinePrice {
  readonly money: number;
  readonly exp: number;
  /** Whether the chest is full. */
  readonly maxMin: boolean;
  /** How many seconds it takes to fill the empty chest. */
  readonly nMaxMinVal: number;
  /** How full it is, from 0 to 1. */
  readonly perSecond: number;
}

/** The growth VIP privilege that lets the chest fill for more minutes. */
const MORE_MINUTES = 505;
/** All bonuses are in ten-thousandths. */
const WHOLE = 10_000;

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

/** `since`: when the chest was last emptied, in seconds; 0 for the time that the server has stored. */
export function estimate(since: number): OfflinePrice {
  const hasMonthCard = attr(Attr.monthCardExpiry) > TimeSeviceGet.Ins.NowSec;
  const minutes =
    s_config.Ins.QueryVal('SG_OFFLINE_MAX_MINUTES') +
    (hasMonthCard ? ZX_GLOBAL.MONTH_CARD_OFFLINE_MINUTES : 0) +
    s_vip2.Ins.QueryGrowthVipVal(MORE_MINUTES);
  const nMaxMinVal = 60 * minutes;
  const gathered = Math.min(nMaxMinVal, TimeSeviceGet.Ins.NowSec - (since || attr(Attr.offlineStart)));
  const map = s_sgmap.Ins.Query(ZXMapMgr.Ins.GetMapID());
  return {
    money: Math.floor(((map?.sk_offline_money ?? 0) * gathered) / 60),
    exp: Math.floor(((map?.sk_offline_exp ?? 0) * gathered * (WHOLE + expBonus(hasMonthCard))) / (60 * WHOLE)),
    maxMin: gathered >= nMaxMinVal,
    nMaxMinVal,
    perSecond: gathered / nMaxMinVal,
  };
}

/** On these channels, players with this channel VIP level have a bonus. */
const [VIP_CHANNELS, CHANNEL_VIP] = [[157, 0], 6];

function expBonus(hasMonthCard: boolean): number {
  const { MONTH_CARD_OFFLINE_REWARD: month, FOREVER_CARD_OFFLINE_REWARD: forever, RUVEL_VIP_OFFLINE_REWARD: channel } = ZX_GLOBAL;
  const isChannelVip = VIP_CHANNELS.includes(gGameCfg.sdkType) && channelFlags.g_ruvelVipLev === CHANNEL_VIP;
  return (hasMonthCard ? month : 0) + (attr(Attr.permanentCard) === 1 ? forever : 0) + (isChannelVip ? channel : 0);
}
