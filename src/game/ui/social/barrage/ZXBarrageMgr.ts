import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_team } from '#game/data/tables/s_team';
import { s_user_lookface } from '#game/data/tables/s_user_lookface';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetFuncLev } from '#game/flag/check';
import { ChatFlag } from '#game/flag/social/ChatFlag';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { inventSpeaker } from '../chat/inventedSpeaker';
import { TalkType } from '../chat/TalkType';
import type { BarrageItem } from './BarrageItem';
import { BarrageLog } from './BarrageLog';

/** If there is no phrase for an invented player, he is at most this many levels above the level that opens the chat. */
const LEVEL_SPREAD = 10;
const MAIN_HERO_LOOK = 1;

/** The lines that are still to fly across the screen, and logs of earlier ones. */
export class ZXBarrageMgr {
  static get Ins(): ZXBarrageMgr {
    return singleton(this);
  }

  lastTalk = '';

  private queue: BarrageItem[] = [];
  /** Talk type → log, with the newest entry first. */
  private readonly logs = new Map<number, BarrageLog[]>();
  private viewed = 0;

  constructor() {
    Observer.addEventListener(Evt.gameEntered, this.FixedLogAmount, this);
  }

  /** The talk type that the player is reading. Changing it removes the red dot of the new one. */
  get talkType(): number {
    return this.viewed;
  }
  set talkType(talkType: number) {
    if (talkType === this.viewed) return;
    this.viewed = talkType;
    ChatFlag.Ins.SetFlag(talkType, false);
  }

  // ---- the queue

  AddItem(item: BarrageItem): void {
    if (this.queue.length >= ZX_GLOBAL.BARRAGE_MAX_SAVENUM) this.queue.shift();
    this.queue.push(item);
  }

  /** Adds a line that is to be shown again. It becomes the next one. */
  AddItemAgain(item: BarrageItem): void {
    if (item.times > 0) this.queue.unshift(item);
  }

  GetItem(): BarrageItem | undefined {
    return this.queue.shift();
  }

  GetItemNum(): number {
    return this.queue.length;
  }

  // ---- the logs

  AddLog(entry: BarrageLog, kind: number): void {
    this.logs.set(kind, [entry, ...(this.logs.get(kind) ?? [])].slice(0, ZX_GLOBAL.BARRAGE_MAX_LOGNUM));
  }

  GetLog(kind: number): readonly BarrageLog[] | undefined {
    return this.logs.get(kind);
  }

  /** Fills the log of the world channel with lines of invented players. Each one is older than those before it. */
  FixedLogAmount(): void {
    const real = this.logs.get(TalkType.world) ?? [];
    const invented: BarrageLog[] = [];
    const lowest = GetFuncLev(Func.chat);
    const plain = { lev: [lowest, Math.min(lowest + LEVEL_SPREAD, s_team.Ins.MAX_LEV)], vip: [0, 0], quality: [0, 0] } as const;
    let logtime = real.length ? Math.min(...real.map((entry) => entry.logtime)) : TimeSeviceGet.Ins.NowSec;
    while (real.length + invented.length < ZX_GLOBAL.BARRAGE_MIN_WORLDNUM) {
      const { name, phrase, age, quality, ...drawn } = inventSpeaker(s_user_lookface.Ins.QueryFree(), plain);
      const { lookface = MAIN_HERO_LOOK, qua, vip, lev } = invented.find((entry) => entry.name === name) ?? { ...drawn, qua: quality };
      logtime -= age;
      invented.push(
        Object.assign(new BarrageLog(), { name, content: phrase ?? String(invented.length), logtime, lookface, qua, vip, lev }),
      );
    }
    this.logs.set(TalkType.world, [...real, ...invented]);
  }

  ClearData(): void {
    this.queue = [];
    this.logs.clear();
  }

  ReloginClearData(): void {
    this.ClearData();
  }
}
