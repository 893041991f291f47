/*
 * Answers that the chapters have no mark and no reward to show, and gives `later` the name of each
 * call.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { ZXFlagBase } from './ZXFlagBase';

export class ChapterFlag extends ZXFlagBase {
  static get Ins(): ChapterFlag {
    return singleton(this);
  }

  GetFlag(): boolean {
    later('ChapterFlag.GetFlag');
    return false;
  }

  /** The reward that the map shows next. */
  GetShowAchi(): s_achieve_item | undefined {
    later('ChapterFlag.GetShowAchi');
    // Callers must be ready to show no reward.
    return undefined;
  }
}
