import { CacheMgr } from '#core/base/CacheMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_buff_info } from '#game/data/tables/s_buff_info';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetTime } from '#platform/time/clock';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import type { MapRoleBase } from '../role/MapRoleBase';
import { type ActInfo_Buff_Word, BuffEffectMgr } from './BuffEffectMgr';
import type { BuffParam } from './BuffParam';
import { BuffWordComp } from './BuffWordComp';

/** Words of one kind, those of new buffs or those of buffs that work, by the key of their looks. */
class Board {
  readonly onScreen = new Map<number, BuffWordComp[]>();
  /** Keys that have had their word at the start of the battle, for as long as one of theirs is on the screen. */
  readonly atStart = new Set<number>();

  add(key: number, word: BuffWordComp): void {
    this.onScreen.set(key, [...(this.onScreen.get(key) ?? []), word]);
  }

  remove(key: number, word: BuffWordComp): void {
    const rest = (this.onScreen.get(key) ?? []).filter((other) => other !== word);
    if (rest.length) this.onScreen.set(key, rest);
    else {
      this.onScreen.delete(key);
      this.atStart.delete(key);
    }
  }
}

/** The words that pop up over one role, one after the other. */
export class BuffWords {
  private readonly added = new Board();
  private readonly triggered = new Board();
  private readonly waiting = new Set<number>();
  /** When the last word has been shown, or will be. */
  private lastTime = Number.NEGATIVE_INFINITY;

  Add(role: MapRoleBase, param: BuffParam): void {
    if (!BattleMgr.Ins.GetBtlType()) return;
    const { idBuff, lev, IsAdd: isAdd, BtlStart: isStart } = param;
    const key = s_buff_info.Ins.Query(idBuff);
    const looks = BuffEffectMgr.Ins.Query(key);
    const words = isAdd ? looks?.sk_wordAdd : looks?.sk_wordTrg;
    if (!words || (isStart && !this.isNewAtStart(key, isAdd))) return;
    for (const word of words) this.schedule(() => this.show(role, word, lev, key, isAdd));
  }

  /** Who begins with several buffs of a kind has one word for all of them. */
  private isNewAtStart(key: number, isAdd: boolean): boolean {
    const { added, triggered } = this;
    if (triggered.atStart.has(key) || (isAdd && added.atStart.has(key))) return false;
    (isAdd ? added : triggered).atStart.add(key);
    return true;
  }

  private schedule(show: () => void): void {
    const now = GetTime();
    const due = this.lastTime + ZX_GLOBAL.BUFF_WORD_DELAY_TIME;
    this.lastTime = Math.max(due, now);
    if (due <= now) {
      show();
      return;
    }
    const timeOut = setTimeOut(
      () => {
        this.waiting.delete(timeOut);
        show();
      },
      undefined,
      due - now,
    );
    this.waiting.add(timeOut);
  }

  private show(role: MapRoleBase, word: ActInfo_Buff_Word, level: number, key: number, isAdd: boolean): void {
    const board = isAdd ? this.added : this.triggered;
    const view = CacheMgr.Ins.New(BuffWordComp);
    board.add(key, view);
    view.Create(role, word, level, () => board.remove(key, view));
  }

  InWordShow(): boolean {
    return this.waiting.size + this.added.onScreen.size + this.triggered.onScreen.size > 0;
  }

  /** The role has gone. */
  Clear(): void {
    for (const timeOut of this.waiting) clearTimeOut(timeOut);
    this.waiting.clear();
    for (const board of [this.added, this.triggered]) {
      for (const view of [...board.onScreen.values()].flat()) view.Release();
      board.atStart.clear();
    }
  }
}
