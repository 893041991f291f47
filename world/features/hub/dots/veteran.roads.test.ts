/** Who comes to look around as "veteran" finds few red dots, which lead to what is worth a visit. His heroes are in order. */

import { expect } from 'vitest';
import type { EntranceButton } from '#game/ui/activity/frame/entrances/entranceList';
import type { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { Act } from '#wire/Act';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Hub } from '#world/features/activity/frame/calendar/groups';
import { RED_DOT } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { partsWith } from './testing';

const [BAR, CITY, LIST] = ['WndBattle', 'WndMapEntrance', 'WndHeroList'];
/** The list of activities. Most of them are folded away. */
const ENTRANCES = 'act_btn_list';
const MAIN_SCREEN = [BAR, 'WndBattleInfo', 'WndBarrageTalkBattle'];
const NEWS = 'ui_new_png';
/** Dots are computed once a second, and some depend on others. */
const COMPUTED_MS = 3000;

road('a visitor finds few red dots, and his best heroes first', { upToDate: true, time: 'Mon 19:00' }, async (player) => {
  await player.wait(COMPUTED_MS);
  expect(partsWith(RED_DOT, ...MAIN_SCREEN)).toEqual([
    'WndBattle FlagEudemon',
    'WndBattle FlagMap',
    'WndBattle FlagAdventure',
    'WndBattle FlagTrialBattle',
    'WndBattle FlagBagNew',
    'WndBarrageTalkBattle flagFree',
    'WndBarrageTalkBattle flag_voyage',
  ]);
  await player.tap(BAR, 'btnMap');
  await player.wait(COMPUTED_MS);
  const ofHouses = partsWith(RED_DOT, CITY).filter((part) => !part.includes(` ${ENTRANCES} `));
  expect(ofHouses).toEqual([
    'WndMapEntrance EudArenaFlag',
    'WndMapEntrance ancientTempleFlag',
    'WndMapEntrance goddessBlessFlag',
    'WndMapEntrance flagSeek',
    'WndMapEntrance lotteryFlag',
    'WndMapEntrance guildFlag',
    'WndMapEntrance familyFlag',
    'WndMapEntrance mailFlag',
    'WndMapEntrance friendFlag',
  ]);
  const waiting = player.items<EntranceButton>(CITY, ENTRANCES).filter(({ flag }) => flag);
  expect(waiting.map(({ id }) => id)).toEqual([Hub.welfare, Hub.draws, Hub.spring, Act.fortuneCat, Func.activity300]);
  expect(partsWith(NEWS, ...MAIN_SCREEN, CITY)).toEqual([]);

  await player.tap(BAR, 'btnCard');
  const { heroes, formations } = player.record;
  const byPower = Object.values(heroes).sort((a, b) => (b.nBattlePower ?? 0) - (a.nBattlePower ?? 0));
  const best = byPower.slice(0, 5).map(({ idCard }) => idCard);
  expect(formations[FormType.main].posObj.filter(Boolean).sort()).toEqual(best.toSorted());
  // The first cell is for the god-king contract.
  const shown = player.items<HeroInfo[]>(LIST, 'list').flat();
  expect(shown.slice(1, 6).map(({ idCard }) => idCard)).toEqual(best);
});
