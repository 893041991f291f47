import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { host } from '#platform/host/Host';

const APPLE_AGENT = /\(i[^;]+;( U;)? CPU.+Mac OS X/;

/** Whether the client runs on an Apple system, phone or desktop. */
export function isIOS(): boolean {
  const { os, userAgent } = host.system;
  return os ? os === 'iOS' || os === 'Mac OS' : APPLE_AGENT.test(userAgent);
}

/** Copies a text. The caller must inform the player. */
export function copyTextToClipboard(text: string): void {
  const miniGame = gGameCfg.IsMiniGame ? gPlatform.PTCtr.ctr : undefined;
  if (miniGame?.setClipboardData) {
    miniGame.setClipboardData({ data: text, success: () => log.Print(`copyToClipBoard: ${text}`) });
    return;
  }
  if (host.system.native) {
    host.system.callShell('copyToNative', text);
    return;
  }
  host.system.copyText(text).then(
    (ok) => log.Print(`copyToClipBoard: ${ok}`),
    (failure) => log.warn('copyToClipBoard failed', failure),
  );
}
