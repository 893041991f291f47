import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { s_achieve_item } from '#game/data/tables/s_achieve';

export class ZXShareMgr {
  static get Ins(): ZXShareMgr {
    return singleton(this);
  }

  OnLoginEnd(): void {
    later('ZXShareMgr.OnLoginEnd');
  }

  ReqInviterInfo2(_then: (answer: unknown) => void): void {
    later('ZXShareMgr.ReqInviterInfo2');
  }

  IsShareAch(_achieveType: number): boolean {
    later('ZXShareMgr.IsShareAch');
    return false;
  }

  OnShareAchNew(_achieveType: number, _row: s_achieve_item): void {
    later('ZXShareMgr.OnShareAchNew');
  }

  /** The player's own, which brings him rewards for those who follow it. */
  get InviteCode(): string {
    later('ZXShareMgr.InviteCode');
    return '';
  }

  HasInviteCode(): boolean {
    return !!this.InviteCode;
  }

  ReqInviteCode(): void {
    later('ZXShareMgr.ReqInviteCode');
  }

  /** The player uses an item of this type. */
  OnAchActiveType(_itemType: number): void {
    later('ZXShareMgr.OnAchActiveType');
  }

  ReqUserData(_ids: string, _then: (answer?: { readonly code: number }) => void): void {
    later('ZXShareMgr.ReqUserData');
  }
}
