import { type MiniGameApi, miniGameHost, type OpenDataContext } from '#core/host/MiniGameApi';
import { singleton } from '#core/host/singleton';
import type { Texture } from '#platform/display/Texture';
import type { Image } from '#platform/ui/Image';
import { SharedCanvas } from './SharedCanvas';

export type OpenDataMessage = Parameters<OpenDataContext['postMessage']>[0];

/**
 * QQ lets games draw data about the player's friends only in a separate script, the "open-data context". This class sends messages to
 * it, and shows what it has drawn. Outside QQ it does nothing.
 */
export class OpenDataDrawMgr {
  static get Ins(): OpenDataDrawMgr {
    return singleton(this);
  }

  private readonly sdk = miniGameHost('qq');
  private readonly sharedCanvas = SharedCanvas.of(this.sdk);

  postMessage(message: OpenDataMessage): void {
    this.getSdk()?.getOpenDataContext?.().postMessage(message);
  }

  getSdk(): MiniGameApi | undefined {
    return this.sdk;
  }

  getSharedCanvas(): SharedCanvas | undefined {
    return this.sharedCanvas;
  }

  getTextureSC(): Texture | undefined {
    return this.sharedCanvas?.texture;
  }

  updateImg(image: Image): void {
    image.source = this.getTextureSC();
  }

  OnInit(): void {
    this.sharedCanvas?.start();
  }

  OnHideWindow(): void {
    this.sharedCanvas?.stop();
    this.postMessage({ command: 'close' });
  }
}
