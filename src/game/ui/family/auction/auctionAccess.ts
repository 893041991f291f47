import { FuncOpen } from '#game/flag/check';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { AuctionType, specOf } from './auctionRules';

/** Whether the player belongs to those who may bid on this source's lots, and its functions are open. */
export function mayBidIn(source: number): boolean {
  const spec = specOf(source);
  if (!spec || !FuncOpen(spec.house) || !FuncOpen(spec.func)) return false;
  if (spec.type === AuctionType.guild) return !!ZXGuildMgr.Ins.GetMyGuildInfo();
  return spec.type === AuctionType.world || ZXLeagueMgr.Ins.JoinLeague;
}
