import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';
import { Func } from '#wire/Func';

/** A message of the platform that tells the player that his chest is full. */

/** Its type among the messages that players subscribe to. */
const eWST_OFFLINE = 1;
const QQ_GAME = 451;
const FOLLOW_ACTIVITY = 317;

/** Whether the player can be asked, and whether he gets it already. */
export function messageState(): 'none' | 'offered' | 'held' {
  const adapter = gGameAdp.GetSDKAdp();
  if (!adapter.subscribeAppMsg || !adapter.DoSubType(eWST_OFFLINE)) return 'none';
  return WxSubMgr.Ins.WxSubscribeList?.includes(eWST_OFFLINE) ? 'held' : 'offered';
}

/** Asks the platform, which asks the player. */
export function askForMessage(): void {
  if (!WxSubMgr.Ins.WxSubscribeList || messageState() !== 'offered') return;
  const [template] = ZX_GLOBAL.GetMiniGameSubIds(gGameCfg.sdkType);
  const success = (answers: unknown) => {
    log.Print(`subscribeAppMsg ${JSON.stringify(answers)}`);
    if ((Object(answers) as Readonly<Record<string, unknown>>)[template] === 'accept') onAccepted();
  };
  gGameAdp.GetSDKAdp().subscribeAppMsg?.({ tmplIds: [template], success });
}

function onAccepted(): void {
  MsgT7VQ2.CreateWxSubscribeReq(1, [eWST_OFFLINE]).send();
  if (gGameCfg.sdkType !== QQ_GAME || !isGiftOpen()) return;
  MsgKVRE.CreateOperateAct(FOLLOW_ACTIVITY, 0, 0).send();
  ZXGoFuncMgr.Ins.OnGoFunc(Func.subscriptionGift);
}

/** There is a gift for it, which was neither earned nor taken. */
function isGiftOpen(): boolean {
  const activity = ActInfoMgr.Ins.QueryActInfo(FOLLOW_ACTIVITY);
  if (!activity) return false;
  const line = activity.ArrActItem[0];
  const progress = line && ActInfoMgr.Ins.QueryActItemPrg(FOLLOW_ACTIVITY, line.id);
  return !progress || (!progress.canGet && !progress.hasGet);
}
