import { strFormat } from '#core/base/strings';
import { ZXServerIpMgr } from '#loader/account/ZXServerIpMgr';

const SERVER = 30000164;
const SERVER_OF_GROUP = 420000561;

/** The name of a server: its region label, or its id if the list does not contain it. */
export function GetShowGs(id: number): string {
  return ZXServerIpMgr.Ins.Get_s_serverip(id)?.sk_region ?? strFormat(SERVER, id);
}

/** The name of a server, by its number within its group. */
export function GetShowGs2(id: number): string {
  return strFormat(SERVER_OF_GROUP, Math.max(id % 1000, 1));
}
