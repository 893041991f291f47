import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { BitSet, BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { FuncOpen } from './check';
import { ZXFlagBase } from './ZXFlagBase';

/** The place of a function is also that of the bit that remembers the player's first visit. Some places are no longer in use. */
const FUNCTIONS: Readonly<Record<number, number>> = {
  0: Func.heroList,
  1: Func.fusionTemple,
  2: Func.shop,
  3: Func.equipCompound,
  4: Func.campTemple,
  5: Func.arena,
  6: Func.dailyDungeons,
  7: Func.trialTower,
  8: Func.league,
  9: Func.heroRecovery,
  13: Func.crystalSlots,
  14: Func.recruitment,
  15: Func.growthVip,
  16: Func.heroicBiography,
  17: Func.seekHelp,
  18: Func.elementTowers,
  19: Func.guild,
  21: Func.wishList,
  22: Func.mine,
  23: Func.leagueAuction,
  24: Func.guildAuction,
  25: Func.worldAuction,
  26: Func.eudemons,
  27: Func.ancientTemple,
  28: Func.serverPk,
  29: Func.voidTower,
};

/** In each word the lowest bit stays free. */
const BITS_A_WORD = 29;

const placeOf = (index: number) => ({
  key: UserData.newFunctionMarks1 + Math.floor(index / BITS_A_WORD),
  bit: (index % BITS_A_WORD) + 1,
});

const INPUTS = [Attr.teamLevel, Attr.vipLevel, Attr.growthVipLevel, Attr.highestMap];
const EVENTS = [Evt.newDay, Evt.leagueBossChanged, Evt.mapProgressChanged, Evt.guildLevelChanged];

/** Marks functions that have opened, until the player goes there for the first time. The server remembers where he has been. */
export class OpenNewFlag extends ZXFlagBase {
  static get Ins(): OpenNewFlag {
    return singleton(this);
  }

  private readonly _flag = new Set<number>();

  override Init(): boolean {
    AttrObser.addEventListenerGroup(INPUTS, this.Notify, this);
    Observer.addEventListenerGroup(EVENTS, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  Notify(): void {
    this.OnNotifyToUpdate();
  }

  override DoUpdate(): void {
    this._flag.clear();
    for (const [index, func] of Object.entries(FUNCTIONS)) {
      const { key, bit } = placeOf(Number(index));
      if (!BitTest(UserDataMgr.Ins.GetData(key), bit) && FuncOpen(func)) this._flag.add(func);
    }
  }

  GetFlag(func: number): boolean {
    return this._flag.has(func) && !!s_getway_detail.Ins.Query(func) && FuncOpen(func);
  }

  GetFlagArr(functions: readonly number[]): boolean {
    return functions.some((func) => this.GetFlag(func));
  }

  /** The player goes there. */
  SetFlag(func: number): void {
    const index = Object.keys(FUNCTIONS).find((place) => FUNCTIONS[Number(place)] === func);
    if (index === undefined) return;
    this._flag.delete(func);
    const { key, bit } = placeOf(Number(index));
    const visited = UserDataMgr.Ins.GetData(key);
    if (UserDataMgr.Ins.SetData(key, BitSet(visited, bit, true))) this.OnNotifyToUpdate();
  }
}
