import { expect } from 'vitest';
import { Notice } from '#game/ui/pvp/serverBattle/home/notices';
import { WndServerBattleGo } from '#game/ui/pvp/serverBattle/home/WndServerBattleGo';
import { followFinger, OVERLAY, seesFinger } from '#world/features/hub/guides/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { welcomesNotices } from './testing';

const [BAR, PANEL, NOTICE] = ['WndBattle', 'WndBarrageTalkBattle', 'WndServerBattleGo'];

async function winBattle(player: Gamer): Promise<void> {
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  for (await player.wait(1000); !player.shows(OVERLAY) && player.popups.length; await player.wait(1000)) {
    expect(player.popups).not.toContain(NOTICE);
    await player.close();
  }
}

road(
  'a newcomer gets no notice of a battle that he cannot enter, and after a notice his guide goes on',
  { guided: true, time: 'Thu 19:00', prepare: welcomesNotices },
  async (player) => {
    await followFinger(player, BAR, 'btnFight');
    expect(player.shows(NOTICE)).toBe(false);
    await followFinger(player, PANEL, 'btnTask');
    await winBattle(player);
    await player.tap(BAR, 'btnFight');
    await player.wait(6000);
    await player.tap(PANEL, 'btnTask');
    await winBattle(player);

    await seesFinger(player, BAR, 'btnMap');
    await player.pass('Thu 20:00');
    expect(player.shows(NOTICE)).toBe(false);
    WndServerBattleGo.Ins.Open(Notice.register);
    await player.sees(NOTICE);
    await player.close(NOTICE);
    await followFinger(player, BAR, 'btnMap');
    await followFinger(player, 'WndMapEntrance', 'btnLottery');
    await followFinger(player, 'WndLotteryPreview2', 'btnItem1');
    expect(player.shows(NOTICE)).toBe(false);
  },
);
