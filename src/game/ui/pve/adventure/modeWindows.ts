import type { WndHolyLand } from '#game/ui/family/holyLand/WndHolyLand';
import type { WndFamilyKingMain } from '#game/ui/family/ladder/WndFamilyKingMain';
import { getWnd } from '#game/ui/getWnd';
import type { WndPKMain2 } from '#game/ui/pvp/arena/WndPKMain2';
import type { WndPKCSMain } from '#game/ui/pvp/crossArena/WndPKCSMain';
import type { WndPKMasterMain } from '#game/ui/pvp/tournament/WndPKMasterMain';
import type { WndTalentRob } from '#game/ui/rune/plunder/WndTalentRob';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import type { WndHeroicBiography } from '../biography/WndHeroicBiography';
import type { WndDailyBattle } from '../dungeons/WndDailyBattle';
import type { WndElementTowerEntrance } from '../elementTower/WndElementTowerEntrance';
import type { WndMSExpeditionMain } from '../expedition/WndMSExpeditionMain';
import type { WndMineMain } from '../mine/WndMineMain';
import type { WndTrialTower } from '../trialTower/WndTrialTower';

const dungeon = (mapType?: number) => () => getWnd<WndDailyBattle>('WndDailyBattle').Open(mapType);
const expedition = () => getWnd<WndMSExpeditionMain>('WndMSExpeditionMain').Open();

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
  [Func.trialTower]: () => getWnd<WndTrialTower>('WndTrialTower').OpenWindow(),
  [Func.arena]: () => getWnd<WndPKMain2>('WndPKMain2').Open(),
  [Func.mine]: () => getWnd<WndMineMain>('WndMineMain').OpenFor(false),
  [Func.heroicBiography]: () => getWnd<WndHeroicBiography>('WndHeroicBiography').Open(),
  [Func.elementTowers]: () => getWnd<WndElementTowerEntrance>('WndElementTowerEntrance').OpenWindow(),
  [Func.masterServer]: () => getWnd<WndPKMasterMain>('WndPKMasterMain').OpenPKMaster(),
  [Func.masterCrossServer]: () => getWnd<WndPKMasterMain>('WndPKMasterMain').OpenPKMaster2(),
  [Func.talentPlunder]: () => getWnd<WndTalentRob>('WndTalentRob').Open(),
  [Func.familyKing]: () => getWnd<WndFamilyKingMain>('WndFamilyKingMain').Open(),
  [Func.holyLand]: () => getWnd<WndHolyLand>('WndHolyLand').Open(),
  [Func.easyExpedition]: expedition,
  [Func.hardExpedition]: expedition,
  [Func.csArena]: () => getWnd<WndPKCSMain>('WndPKCSMain').Open(),
};
