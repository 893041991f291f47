import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Heard } from '#game/msg/EventData';
import { ZXBarrageMgr } from '#game/ui/social/barrage/ZXBarrageMgr';
import { TalkType } from '#game/ui/social/chat/TalkType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FuncOpen, TeamLev } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

/** The talk types that the player sees when he opens the chat. */
const PUBLIC_TYPES = [TalkType.world, 2, 4];

/** The red dots of the chat, by talk type: a line has arrived while the player was not looking at that type. */
export class ChatFlag extends ZXFlagBase {
  static get Ins(): ChatFlag {
    return singleton(this);
  }

  /** The talk types whose dot is on. */
  private readonly _flag_cache = new Set<number>();

  GetFlag(talkType: number): boolean {
    return this._flag_cache.has(talkType);
  }

  GetFlagAll(): boolean {
    return this._flag_cache.size > 0;
  }

  SetFlag(talkType: number, on: boolean): void {
    if (this.GetFlag(talkType) === on) return;
    if (on) this._flag_cache.add(talkType);
    else this._flag_cache.delete(talkType);
    this.Notify();
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.talkLinesArrived, this.OnNewTalk, this);
    this.Notify();
    return super.Init();
  }

  ReloginClearData(): void {
    this._flag_cache.clear();
  }

  private OnNewTalk({ data: talkType }: Heard<'talkLinesArrived'>): void {
    if (talkType && talkType !== ZXBarrageMgr.Ins.talkType) this.SetFlag(talkType, isOpen(talkType));
  }
}

function isOpen(talkType: number): boolean {
  if (talkType === TalkType.private) return FuncOpen(Func.privateChat);
  if (talkType === TalkType.crossServer) return TeamLev(ZX_GLOBAL.OPEN_LEV_BARRAGE_CS).bOpen;
  return PUBLIC_TYPES.includes(talkType) && FuncOpen(Func.chat);
}
