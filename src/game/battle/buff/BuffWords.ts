import { CacheMgr } from '#core/base/CacheMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_buff_info } from '#game/data/tables/s_buff_info';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetTime } from '#platform/time/clock';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import type { MapRoleBase } from '../role/MapRoleBase';
import { BuffEffectMgr } from './BuffEffectMgr';
import type { BuffParam } from './BuffParam';
import { BuffWordComp } from './BuffWordComp';

/** The words that pop up over one role, one after the other. */
export class BuffWords {
  /** The words on the screen: of added buffs, and of triggered ones. */
  private readonly compObj = new Set<BuffWordComp>();
  private readonly compObj2 = new Set<BuffWordComp>();
  /** Looks whose word was shown at the start of the battle and is still on the screen: of added buffs, and of triggered ones. */
  private readonly infoList = new Set<number>();
  private readonly infoList2 = new Set<number>();
  /** Time-outs of the words that wait. */
  private readonly compDelay = new Set<number>();
  /** When the last word has been shown, or will be. */
  private compTime = Number.NEGATIVE_INFINITY;

  AddComp(role: MapRoleBase, param: BuffParam): void {
    if (!BattleMgr.Ins.GetBtlType()) return;
    const { idBuff, lev, Result: result, IsAdd: isAdd, BtlStart: isStart } = param;
    const key = s_buff_info.Ins.Query(idBuff);
    const looks = BuffEffectMgr.Ins.Query(key);
    const words = isAdd ? looks?.sk_wordAdd : looks?.sk_wordTrg;
    if (!words || (isStart && !this.isNewAtStart(key, isAdd))) return;
    for (const word of words)
      this.schedule(() => {
        const view = CacheMgr.Ins.New(BuffWordComp);
        (isAdd ? this.compObj : this.compObj2).add(view);
        view.Create(role, word, lev, key, result);
      });
  }

  /** Several buffs of a kind at the start of the battle are announced once. */
  private isNewAtStart(key: number, isAdd: boolean): boolean {
    if (this.infoList2.has(key) || (isAdd && this.infoList.has(key))) return false;
    (isAdd ? this.infoList : this.infoList2).add(key);
    return true;
  }

  private schedule(show: () => void): void {
    const now = GetTime();
    const due = this.compTime + ZX_GLOBAL.BUFF_WORD_DELAY_TIME;
    this.compTime = Math.max(due, now);
    if (due <= now) {
      show();
      return;
    }
    const onTime = () => {
      this.compDelay.delete(timeOut);
      show();
    };
    const timeOut = setTimeOut(onTime, undefined, due - now);
    this.compDelay.add(timeOut);
  }

  DelComp(view: BuffWordComp): void {
    const [views, atStart] = view.nRes === 1 ? [this.compObj, this.infoList] : [this.compObj2, this.infoList2];
    views.delete(view);
    if (![...views].some(({ nInfoID }) => nInfoID === view.nInfoID)) atStart.delete(view.nInfoID);
  }

  InWordShow(): boolean {
    return this.compDelay.size + this.compObj.size + this.compObj2.size > 0;
  }

  /** Called when the role has gone. */
  Clear(): void {
    for (const timeOut of this.compDelay) clearTimeOut(timeOut);
    for (const view of [...this.compObj, ...this.compObj2]) view.Release();
    for (const list of [this.compDelay, this.infoList, this.infoList2]) list.clear();
    // The next fighter does not wait for words that will never come.
    this.compTime = Number.NEGATIVE_INFINITY;
  }
}
