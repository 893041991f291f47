/** Offers the player messages of the platform that remind him of something in the game. */

import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import type { WX_SUBSCRIBE_TYPE } from './WX_SUBSCRIBE_TYPE';
import { WxSubMgr } from './WxSubMgr';

type Types = readonly WX_SUBSCRIBE_TYPE[];

/** Those messages that the channel supports and the player has not subscribed to. Empty while his subscriptions are unknown. */
export function missingMessages(types: Types): Types {
  const known = WxSubMgr.Ins.WxSubscribeList?.types;
  return known ? types.filter((type) => !known.includes(type) && gGameAdp.GetSDKAdp().DoSubType(type)) : [];
}

export const offersMessages = (types: Types): boolean => !!gGameAdp.GetSDKAdp().subscribeAppMsg && missingMessages(types).length > 0;

/** The platform asks the player, and the server is told what he has accepted. `onAccepted` is called if that is at least one. */
export function askForMessages(types: Types, onAccepted?: () => void): void {
  const templates = ZX_GLOBAL.GetMiniGameSubIds(gGameCfg.sdkType);
  const templateOf = (type: number) => templates[type - 1];
  const asked = missingMessages(types);
  if (!asked.length) return;
  const success = (answers: unknown) => {
    log.Print(`subscribeAppMsg ${JSON.stringify(answers)}`);
    const accepted = asked.filter((type) => Object(answers)[templateOf(type)] === 'accept');
    subscribeTo(accepted);
    if (accepted.length) onAccepted?.();
  };
  gGameAdp.GetSDKAdp().subscribeAppMsg?.({ tmplIds: asked.map(templateOf), success });
}

/** Subscribes to messages without asking the player. */
export function subscribeTo(types: Types): void {
  if (types.length) MsgT7VQ2.CreateWxSubscribeReq(types.length, types).send();
}
