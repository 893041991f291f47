import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ChatUploadMgr {
  static get Ins(): ChatUploadMgr {
    return singleton(this);
  }

  uploadChat(_channel: number, _text: string): void {
    later('ChatUploadMgr.uploadChat');
  }
}
