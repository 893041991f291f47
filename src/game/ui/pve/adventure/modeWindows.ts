/*
 * Maps each function to what opens its window, for `GoFunc` to call when no battle is to be
 * continued. Windows are looked up by name at the call, so this table neither imports them nor
 * needs them when it loads. A function that is absent yields `undefined`, which the type makes
 * callers check.
 */
import { getWnd } from '#game/ui/getWnd';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';

/**
 * The outer call fixes the map type while the table is built, the inner one opens the window.
 * `dungeon()` passes `undefined`, so no dungeon is chosen in advance.
 */
const dungeon = (mapType?: number) => () => getWnd('WndDailyBattle').Open(mapType);
/**
 * Shared by the easy and the hard expedition; the window is not told which card was tapped.
 */
const expedition = () => getWnd('WndMSExpeditionMain').Open();

/** Function of a game mode → what opens its window. */
export const modeWindows: Readonly<Record<number, (() => void) | undefined>> = {
  [Func.dailyDungeon1]: dungeon(MapType.dailyDungeon1),
  [Func.dailyDungeon2]: dungeon(MapType.dailyDungeon2),
  [Func.dailyDungeon3]: dungeon(MapType.dailyDungeon3),
  [Func.dailyDungeon4]: dungeon(MapType.dailyDungeon4),
  [Func.dailyDungeon5]: dungeon(MapType.dailyDungeon5),
  [Func.dailyDungeon6]: dungeon(MapType.dailyDungeon6),
  [Func.dailyDungeon7]: dungeon(MapType.dailyDungeon7),
  [Func.dailyDungeons]: dungeon(),
  [Func.trialTower]: () => getWnd('WndTrialTower').OpenWindow(),
  [Func.arena]: () => getWnd('WndPKMain2').Open(),
  [Func.mine]: () => getWnd('WndMineMain').OpenFor(false),
  [Func.heroicBiography]: () => getWnd('WndHeroicBiography').Open(),
  [Func.elementTowers]: () => getWnd('WndElementTowerEntrance').OpenWindow(),
  // Both master modes use one window object and differ only in the method called.
  [Func.masterServer]: () => getWnd('WndPKMasterMain').OpenPKMaster(),
  [Func.masterCrossServer]: () => getWnd('WndPKMasterMain').OpenPKMaster2(),
  [Func.talentPlunder]: () => getWnd('WndTalentRob').Open(),
  [Func.familyKing]: () => getWnd('WndFamilyKingMain').Open(),
  [Func.holyLand]: () => getWnd('WndHolyLand').Open(),
  [Func.easyExpedition]: expedition,
  [Func.hardExpedition]: expedition,
  [Func.csArena]: () => getWnd('WndPKCSMain').Open(),
};
