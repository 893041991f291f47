import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { changeHero } from '#world/game/power';
import { opener, road } from '#world/game/testing/road';
import { isPointedAt } from '../../hub/guides/testing';

/** The player needs one more point of experience for the next level, and his team is far too strong for the first chapter. */
function nearNextLevel(actor: Actor): void {
  const { player, server } = actor;
  player.attributes[Attr.teamExp] = (server.tables.row('s_team', { sk_lev: 20 })?.sk_exp ?? 0) - 1;
  for (const id of Object.keys(player.heroes)) changeHero(actor, Number(id), { u8Lev: 40 });
  player.userData[UserData.autoNextOff] = 1;
}

road(
  "a chapter's last boss brings the popups in their order, and the next chapter",
  { level: 20, map: 100009, prepare: nearNextLevel },
  async (player) => {
    await player.tap('WndBarrageTalkBattle', 'btnTask');
    await player.watchBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    await player.sees('WndTeamLevUp', 'levCur');
    expect([player.text('WndTeamLevUp', 'levPre'), player.text('WndTeamLevUp', 'levCur'), player.popups]).toEqual([
      '20',
      '21',
      ['WndTeamLevUp'],
    ]);
    player.gains();
    await player.tap('WndTeamLevUp', 'btnClose');
    expect(player.gains()).toEqual({ [Item.diamonds]: 10 });
    await player.sees('WndBattleProfitUp', 'NextMoney');
    expect([player.text('WndBattleProfitUp', 'CurMoney'), player.text('WndBattleProfitUp', 'NextMoney')]).toEqual(['87/min', '90/min']);
    await player.picture('more income');
    await player.until(() => !player.popups.length);

    await player.tap('WndBarrageTalkBattle', 'btnTask');
    await player.wait(1500);
    expect(player.rows('WndLegendJourney', 'list').map(String)[1]).toMatch(/Silverwood.*0\/10|0\/10.*Silverwood/);
    await player.until(() => isPointedAt(player, 'WndLegendJourney', 'list', 1, 'effect'));
    await player.picture('unlocked');
    await player.tap('WndLegendJourney', 'list', 1);
    await player.relogin();
    expect([player.popups, player.record.userData[UserData.newChapterWaits]]).toEqual([[], 0]);
  },
);

road(
  'the next chapter opens in front of what the player has turned to',
  { level: 20, map: 100009, prepare: nearNextLevel },
  async (player) => {
    await player.tap('WndBarrageTalkBattle', 'btnTask');
    await player.tap('WndBattle', 'btnMap');
    await player.tap('WndMapEntrance', 'btnShop');
    await player.tap('WndBattleRes', 'btnNext');
    await player.close('WndTeamLevUp');
    await player.close('WndBattleProfitUp');
    await player.wait(1500);
    await player.tap('WndLegendJourney', 'list', 1);
    expect(player.popups).toEqual(['WndShopNew']);
  },
);

opener('WndHangUpDrop');
