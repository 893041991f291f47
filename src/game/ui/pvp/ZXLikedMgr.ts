/*
 * Accepts five messages about likes. Each method leaves its buffer unread, stores nothing and only
 * passes its own name to `later`, so the order in which the messages arrive makes no difference
 * here.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXLikedMgr {
  static get Ins(): ZXLikedMgr {
    return singleton(this);
  }

  parseToptenzLikedAdd(_buf: InBuffer): void {
    later('ZXLikedMgr.parseToptenzLikedAdd');
  }

  parseToptenzLikedList(_buf: InBuffer): void {
    later('ZXLikedMgr.parseToptenzLikedList');
  }

  parseToptenzLikedUpdata(_buf: InBuffer): void {
    later('ZXLikedMgr.parseToptenzLikedUpdata');
  }

  parseUserLikeAdd(_buf: InBuffer): void {
    later('ZXLikedMgr.parseUserLikeAdd');
  }

  parseUserLikeList(_buf: InBuffer): void {
    later('ZXLikedMgr.parseUserLikeList');
  }
}
