import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import type { InBuffer } from '#wire/InBuffer';

export class RoguelikeMgr {
  static get Ins(): RoguelikeMgr {
    return singleton(this);
  }

  parseUserRoguelikeGridInfo(_buf: InBuffer): number {
    later('RoguelikeMgr.parseUserRoguelikeGridInfo');
    return 0;
  }

  parseTmpItemInfo(_buf: InBuffer): void {
    later('RoguelikeMgr.parseTmpItemInfo');
  }

  parseTmpItemList(_buf: InBuffer): void {
    later('RoguelikeMgr.parseTmpItemList');
  }

  parseUserRoguelikeCardInfo(_buf: InBuffer): void {
    later('RoguelikeMgr.parseUserRoguelikeCardInfo');
  }

  parseUserRoguelikeCardList(_buf: InBuffer): void {
    later('RoguelikeMgr.parseUserRoguelikeCardList');
  }

  parseUserRoguelikeGridList(_buf: InBuffer): void {
    later('RoguelikeMgr.parseUserRoguelikeGridList');
  }

  parseUserRoguelikeInfo(_buf: InBuffer): void {
    later('RoguelikeMgr.parseUserRoguelikeInfo');
  }

  OnBtlRes(_items: readonly ItemBase[]): void {
    later('RoguelikeMgr.OnBtlRes');
  }

  GetBtlRes(): readonly ItemBase[] {
    later('RoguelikeMgr.GetBtlRes');
    return [];
  }
}
