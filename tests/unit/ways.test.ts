import { expect, it } from 'vitest';
import { WND_INFO } from '#core/window/WND_INFO';
import { GetRelWay } from '#game/data/tables/s_getway_detail';
import { GetActIdByGetway } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { hubRoutes } from '#game/ui/hub/hubRoutes';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import type { Gamer } from '#world/game/testing/Gamer';
import { walk } from '#world/game/testing/walk';
import { gameCode } from './gameCode';

/** Columns that hold where a "Go" leads. */
const LINKS = [
  ['s_achieve_getway', 'sk_getway'],
  ['s_act_getway_detail', 'sk_goway'],
  ['s_activity_config', 'sk_getway'],
  ['s_activity_part_entrance', 'sk_get_way'],
  ['s_activity_push', 'sk_getway'],
  ['s_adventure', 'sk_getway'],
  ['s_en_activity_part_entrance', 'sk_get_way'],
  ['s_fail_getway', 'sk_getways'],
  ['s_function_preview', 'sk_getway'],
  ['s_item_getway', 'sk_getway'],
  ['s_item_getway', 'sk_go_getway'],
  ['s_league_activity', 'sk_goto'],
  ['s_sgmap_type', 'sk_getway'],
] as const;
/** In `sk_go_getway`, for an item that is used where the player is. */
const ON_THE_SPOT = 1;
/** A function that the code names as the target of a jump, or as the place to which a replay returns. */
const JUMP_IN_CODE = /(?:\b(?:OnGoFunc|leave\w*For|goesTo|ReqReplay|Query\w*Report)\([^()]*?|\b(?:way|goWay): )\bFunc\.(\w+)/g;

/** The tabs that only house functions: who lands on one has not arrived yet. */
const HOUSES = ['WndMapEntrance', 'WndAdventure'];
const [NOWHERE, NOT_RUNNING] = ['nowhere', 'This event is not running at the moment.'];

/** What opens no window of its own for the long-time player, and where he lands or what he is told. */
const EXCEPTIONS: Partial<Record<keyof typeof Func, string>> = {
  // They are the main screens, or a part of them.
  mainLineBattle: NOWHERE,
  offlineIncome: NOWHERE,
  cityActivityFold: NOWHERE,
  contestLineUps: NOWHERE,
  contestReplayReturn: NOWHERE,
  city: 'WndMapEntrance',
  cityAuctionTips: 'WndMapEntrance',
  dailyBattles: 'WndAdventure',
  trialBattles: 'WndAdventure',
  // They belong to a server's first weeks.
  carnival4000: NOT_RUNNING,
  carnival4100: NOT_RUNNING,
  carnival4200: NOT_RUNNING,
  carnival4300: NOT_RUNNING,
  creationDayRecharge: NOWHERE,
  guildCompetition: NOWHERE,
  familyOffers: 'WndMapEntrance',
  // It does not run in the week of the test.
  festival: NOWHERE,
  // They need a mini-game host, a eudemon to show, or a deed.
  authorisationGift: NOWHERE,
  eudemonDetails: NOWHERE,
  hardExpedition: 'Finish the expedition first',
};

const nameOf = (func: number) => Object.entries(Func).find(([, id]) => id === func)?.[0] ?? `${func}`;

/** Every function that a table or the code leads to, and every one that has a route. */
function allWays({ server }: Gamer): number[] {
  const inTables = LINKS.flatMap(([table, column]) =>
    server.tables.rows<Record<string, number | number[]>>(table).flatMap((row) => row[column]),
  );
  const inCode = [...gameCode().matchAll(JUMP_IN_CODE)].map(([, name]) => Func[name as keyof typeof Func]);
  const routed = Object.values(Func).filter((func) => hubRoutes.placeOf(func) ?? hubRoutes.openerOf(func));
  const ways = [...inTables.filter((way) => way > ON_THE_SPOT).map(GetRelWay), ...inCode, ...routed];
  // An activity is only linked to while it runs.
  return [...new Set(ways)].filter(
    (func) => routed.some((one) => one === func) || !GetActIdByGetway(func) || ActInfoMgr.Ins.IsOpen(GetActIdByGetway(func)),
  );
}

/** Jumps from the running map. Returns nothing if that opens the function's window, else what the player gets in its place. */
async function missOf(player: Gamer, func: number): Promise<string | undefined> {
  for (const tab of [TabNo.city, TabNo.fight]) WndBattle.Ins.OnBtnTab(tab);
  await player.wait(100);
  const before = player.windows;
  player.tips();
  ZXGoFuncMgr.Ins.OnGoFunc(func);
  await player.wait(300);
  const opened = player.windows.filter((window) => !before.includes(window));
  if (opened.some((window) => !HOUSES.includes(window))) return undefined;
  const tip = player.tips().at(0);
  // The client does not repeat a tip that still floats.
  if (tip) await player.wait(4000);
  return tip ?? opened[0] ?? NOWHERE;
}

it(
  'every window id has its class, and every "Go" leads to a window',
  () =>
    walk({
      title: 'all ways',
      start: { veteran: true },
      async steps(player) {
        // An id that is known by its number only ("Wnd207") has no window in this client.
        expect(Object.entries(WND).filter(([name, id]) => !WND_INFO[id] && name !== `Wnd${id}`)).toEqual([]);
        const misses: Record<string, string> = {};
        for (const func of allWays(player)) {
          const miss = await missOf(player, func);
          if (miss) misses[nameOf(func)] = miss;
        }
        expect(misses).toEqual(EXCEPTIONS);
      },
    }),
  180_000,
);
