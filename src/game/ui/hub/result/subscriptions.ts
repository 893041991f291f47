import { gGameCfg } from '#core/host/GameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';

/** Messages of the platform that tell a player of his mine, for who allows them. */

const MINE_MESSAGES = [WX_SUBSCRIBE_TYPE.eWST_ORE_VEIN_CAPTURE_MAP, WX_SUBSCRIBE_TYPE.eWST_ORE_VEIN_FIGHT];

/** Those that the channel offers and the player does not get yet; none while his list is unknown. */
function missing(): number[] | undefined {
  const known = WxSubMgr.Ins.WxSubscribeList;
  return known && MINE_MESSAGES.filter((type) => !known.includes(type) && gGameAdp.GetSDKAdp().DoSubType(type));
}

function subscribe(types: readonly number[]): void {
  if (types.length) MsgT7VQ2.CreateWxSubscribeReq(types.length, types).send();
}

/** Whether the player is asked at all. */
export function offersMineMessages(): boolean {
  if (!gGameAdp.GetSDKAdp().subscribeAppMsg) return false;
  const known = WxSubMgr.Ins.WxSubscribeList;
  const offered = MINE_MESSAGES.filter((type) => gGameAdp.GetSDKAdp().DoSubType(type));
  return !known || (offered.length > 0 && !offered.some((type) => known.includes(type)));
}

export function askForMineMessages(): void {
  const templates = ZX_GLOBAL.GetMiniGameSubIds(gGameCfg.sdkType);
  const tmplIds = missing()?.map((type) => templates[type - 1]);
  if (!tmplIds?.length) return;
  const success = (answers: unknown) => {
    const given = Object(answers) as Readonly<Record<string, unknown>>;
    subscribe(tmplIds.filter((id) => given[id] === 'accept').map((id) => templates.indexOf(id) + 1));
  };
  gGameAdp.GetSDKAdp().subscribeAppMsg?.({ tmplIds, success });
}

/** Without asking the platform. */
export function subscribeToMine(): void {
  subscribe(missing() ?? []);
}
