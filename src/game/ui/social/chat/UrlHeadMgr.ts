import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class UrlHeadMgr {
  static get Ins(): UrlHeadMgr {
    return singleton(this);
  }

  ReqUrlHead(_idUser: number, _done: (avatarUrl: string) => void): void {
    later('UrlHeadMgr.ReqUrlHead');
  }

  OnHeadUrlRet(_buf: InBuffer): void {
    later('UrlHeadMgr.OnHeadUrlRet');
  }

  ReqUrlHeadStr(_key: string, _done: (avatarUrl: string) => void): void {
    later('UrlHeadMgr.ReqUrlHeadStr');
  }
}
