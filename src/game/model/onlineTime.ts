import { Attr } from '#wire/Attr';
import { TimeSeviceGet } from '../net/TimeSeviceGet';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/**
 * The seconds that the player has been in the game today: the server's last value, and the time since then. Countdowns ask for it at each
 * tick. Ticks themselves cannot be counted, because there are none while the phone is locked or the page hidden.
 */
export function onlineSeconds(): number {
  const [told, toldAt] = [Attr.onlineGiftTime, Attr.onlineGiftSetAt].map((id) => ZXComAttrMgr.Ins.Query(id, 0));
  return told + (toldAt ? TimeSeviceGet.Ins.NowSec - toldAt : 0);
}
