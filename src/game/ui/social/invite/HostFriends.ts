import { GetWxSysInfo } from '#core/host/AdpData';
import { miniGameHost } from '#core/host/MiniGameApi';
import { Msgh5new } from '#game/msg/Msgh5new';
import { gamePF } from '#game/net/gamePF';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { getWnd } from '#game/ui/getWnd';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import type { Image } from '#platform/ui/Image';
import { WECHAT } from '../hosts/hostKinds';
import type { OpenDataMessage } from '../openData/OpenDataDrawMgr';
import { SharedCanvas } from '../openData/SharedCanvas';
import { isSuccess, textOf } from './service/inviteService';
import { ZXShareMgr } from './ZXShareMgr';

const USUAL_WIDTH = 715;
const USUAL_HEIGHT = 164;
const SHARED = 2;
/** An invitation to one of these friends counts if the player is away for at least so long. */
const AWAY_S = 3;
const BACK_TOO_SOON = 20010011;

export const hasHostFriends = (): boolean => gamePF === WECHAT;

/** Three friends of the player on WeChat, whom he can invite directly. WeChat draws them, so the game does not know who they are. */
export class HostFriends {
  /** Whether the player has allowed the game to read his profile. */
  mIsAppoint = false;
  private canvas?: SharedCanvas;

  /** Calls `onAllowed` if the friends may be shown. If the player has not allowed it yet, he is asked, unless `silent` is set. */
  authorise(silent: boolean, onAllowed: () => void): void {
    if (!hasHostFriends()) return;
    const allow = () => {
      this.mIsAppoint = true;
      onAllowed();
    };
    const askPlayer = () => SDKProxy.Ins.TakeAction(SDK_ACTION.USER_INFO2, { cb: (isAllowed: unknown) => isAllowed && allow() });
    if (this.mIsAppoint) onAllowed();
    else if (!SDKProxy.Ins.IsNoneSDK) miniGameHost('wx')?.getUserInfo?.({ success: allow, fail: () => silent || askPlayer() });
  }

  /** WeChat chooses three other friends each time. */
  showIn(image: Image): void {
    this.canvas ??= SharedCanvas.of(miniGameHost('wx'));
    this.canvas?.resize(image.width || USUAL_WIDTH, image.height || USUAL_HEIGHT);
    this.canvas?.start();
    image.source = this.canvas?.texture;
    for (const command of ['open', 'loadRes', 'refreshData']) post({ command });
  }

  OnBtnAppointInvite(slot: number): void {
    if (!hasHostFriends() || !this.mIsAppoint) return;
    ZXShareMgr.Ins.ReqShareData((reply) => {
      if (!isSuccess(reply)) return;
      post({ command: 'appointShare', param: slot, title: textOf(reply.text), imgSrc: textOf(reply.url) });
      // On iOS, the player does not leave the game for this, so there is nothing to wait for.
      if (GetWxSysInfo()?.platform === 'ios') Msgh5new.CreateQueryShareSuc(SHARED).send();
      else getWnd('WndAct_InviteFriend_Share').SetResumeLis(0, AWAY_S, BACK_TOO_SOON);
    });
  }

  close(): void {
    this.canvas?.stop();
    if (hasHostFriends()) post({ command: 'close' });
  }
}

const post = (message: OpenDataMessage) => miniGameHost('wx')?.getOpenDataContext?.().postMessage(message);
