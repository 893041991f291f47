import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import { parseHeroNpcInfo } from '#wire/Msgh5new';

type HeroNpcInfo = RecordOf<typeof parseHeroNpcInfo.body>;

/** The visitor who wants a fight. He comes to the city while the hero trial runs. */
export class ZxHeroNpcMgr {
  static get Ins(): ZxHeroNpcMgr {
    return singleton(this);
  }

  private npc?: HeroNpcInfo;

  /** Undefined while nobody is there. */
  GetNpcInfo(): HeroNpcInfo | undefined {
    return this.npc;
  }

  /** Where he is fought. */
  GetMapID(): number {
    return this.npc?.mapId ?? 0;
  }

  parseNpcInfo(buf: InBuffer): void {
    const npc = readRecord(buf, parseHeroNpcInfo);
    this.npc = npc.u32NpcId ? npc : undefined;
    Observer.dispatchEvent(Evt.heroNpcChanged);
  }

  ReloginClearData(): void {
    this.npc = undefined;
  }
}
