import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class FriendMgr {
  static get Ins(): FriendMgr {
    return singleton(this);
  }

  GetFriend(_idUser: number): { online: boolean } | undefined {
    later('FriendMgr.GetFriend');
    return undefined;
  }

  OnOperateRet(_operate: number, _idUser: number): void {
    later('FriendMgr.OnOperateRet');
  }

  SetAttr(_key: number, _value: number): void {
    later('FriendMgr.SetAttr');
  }

  SetRetAllGiveRec(_operate: number, _ok: boolean): void {
    later('FriendMgr.SetRetAllGiveRec');
  }

  parseFriendInfo(_buf: InBuffer): void {
    later('FriendMgr.parseFriendInfo');
  }

  parseFriendList(_buf: InBuffer): void {
    later('FriendMgr.parseFriendList');
  }

  parseFriendRecommendList(_buf: InBuffer): void {
    later('FriendMgr.parseFriendRecommendList');
  }
}
