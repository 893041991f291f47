import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { BitSet, BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { WND } from '#game/ui/windows';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { FuncOpen } from './check';
import { hasWindow } from './hasWindow';
import { ZXFlagBase } from './ZXFlagBase';

/** The index of a function is also that of the bit for the player's first visit. Some indexes are no longer used. */
const FUNCTIONS: Readonly<Record<number, readonly [func: number, window: number]>> = {
  0: [Func.heroList, WND.WndHeroList],
  1: [Func.fusionTemple, WND.WndFusionTemple2],
  2: [Func.shop, WND.WndShop],
  3: [Func.equipCompound, WND.WndCompMain],
  4: [Func.campTemple, WND.WndCampTemple],
  5: [Func.arena, WND.WndPKMain2],
  6: [Func.dailyDungeons, WND.WndDailyBattle],
  7: [Func.trialTower, WND.WndTrialTower],
  8: [Func.league, WND.WndFamilyMain2],
  9: [Func.heroRecovery, WND.WndRecMain],
  13: [Func.crystalSlots, WND.WndCrystalSlot],
  14: [Func.recruitment, WND.WndLotteryPreview2],
  15: [Func.growthVip, WND.WndVipPrivilege],
  16: [Func.heroicBiography, WND.WndHeroicBiography],
  17: [Func.seekHelp, WND.WndSeekHelp],
  18: [Func.elementTowers, WND.WndElementTower],
  19: [Func.guild, WND.WndGuildMain],
  21: [Func.wishList, WND.WndLotteryWish],
  22: [Func.mine, WND.WndMineMain],
  23: [Func.leagueAuction, WND.WndAuctionMain],
  24: [Func.guildAuction, WND.WndAuctionMain],
  25: [Func.worldAuction, WND.WndAuctionMain],
  26: [Func.eudemons, WND.WndEudemonsList],
  27: [Func.ancientTemple, WND.WndAncientTempleMain],
  28: [Func.serverPk, WND.WndServerPKMain],
  29: [Func.voidTower, WND.WndVoidTower],
};

/** The lowest bit of each word is not used. */
const BITS_A_WORD = 29;

const placeOf = (index: number) => ({
  key: UserData.newFunctionMarks1 + Math.floor(index / BITS_A_WORD),
  bit: (index % BITS_A_WORD) + 1,
});

const INPUTS = [Attr.teamLevel, Attr.vipLevel, Attr.growthVipLevel, Attr.highestMap];
const EVENTS = [Evt.newDay, Evt.leagueBossChanged, Evt.mapProgressChanged, Evt.guildLevelChanged];

/**
 * Marks functions that have opened, until the player goes there for the first time. The server stores his visits. A function whose window
 * is missing in this client has no mark, because nobody could remove it.
 */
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

  override DoUpdate(): void {
    this._flag.clear();
    for (const [index, [func, window]] of Object.entries(FUNCTIONS)) {
      const { key, bit } = placeOf(Number(index));
      if (!BitTest(UserDataMgr.Ins.GetData(key), bit) && FuncOpen(func) && hasWindow(window)) this._flag.add(func);
    }
  }

  GetFlag(func: number): boolean {
    return this._flag.has(func) && !!s_getway_detail.Ins.Query(func) && FuncOpen(func);
  }

  GetFlagArr(functions: readonly number[]): boolean {
    return functions.some((func) => this.GetFlag(func));
  }

  /** Called when the player goes to a function. */
  SetFlag(func: number): void {
    const index = Object.keys(FUNCTIONS).find((place) => FUNCTIONS[Number(place)][0] === func);
    if (index === undefined) return;
    this._flag.delete(func);
    const { key, bit } = placeOf(Number(index));
    const visited = UserDataMgr.Ins.GetData(key);
    if (UserDataMgr.Ins.SetData(key, BitSet(visited, bit, true))) this.OnNotifyToUpdate();
  }
}
