import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { Create_BattleReq } from '#wire/MsgVD';
import { fullHpOf } from '#world/features/guild/boss/lastingHp';
import { takeMail } from '#world/features/social/mail/testing';
import { road } from '#world/game/testing/road';
import { fightAndReturn, openInFamily } from '../league/testing';
import { campaign, currentMap, tellMap } from './rules';

const [MAP, RANK] = ['WndLeagueBattle', 'WndLeagueBattleRank'] as const;
const FOR_A_FIGHT = { [Item.merit]: 20, [Item.gold]: 8000 };

road("the family's map is fought until it falls, and the player is its first victor", { veteran: true }, async (player) => {
  await openInFamily(player, 'btnMapBattle');
  await player.sees(MAP, /4. Red Quarry/);
  await fightAndReturn(player, MAP, 'btnChallenge');
  expect([player.gains(), player.text(MAP, 'lab_remain')]).toEqual([FOR_A_FIGHT, 'Tries: 2']);
  expect(Number.parseInt(player.text(MAP, 'm_hp0'), 10)).toBeLessThan(100);

  campaign.of(player.server).wounds = fullHpOf(player.server, currentMap(player.server)) - 1;
  tellMap(player.session);
  await fightAndReturn(player, MAP, 'btnChallenge');
  expect(player.gains()).toEqual({ ...FOR_A_FIGHT, [Item.familyCrest]: 200, [Item.breakthroughStone]: 40 });
  expect(['m_ncikName', 'm_hp0'].map((part) => player.text(MAP, part))).toEqual(['5. Bone Field', '100%']);
  await player.tap(MAP, 'btnRecord');
  await player.settle(RANK);
  expect([player.text(RANK, 'list', 3, 'Name'), player.shows(RANK, 'list', 4, 'nobody')]).toEqual([player.record.name, true]);
  await player.tap(RANK, 'btnEnd');
  expect([player.text(RANK, 'page'), player.rows(RANK, 'list').length]).toEqual(['3/3', 2]);

  await player.relogin();
  await takeMail(player, /First at Red Quarry/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 90 });
});

road('a monster that a mate fells during the line-up is not replaced by the next one', { veteran: true }, async (player) => {
  const mate = player.meet('mate', { veteran: true });
  const { sk_id: mapId } = currentMap(player.server);
  await openInFamily(player, 'btnMapBattle');
  await player.tap(MAP, 'btnChallenge');
  await player.sees('WndForm');
  campaign.of(player.server).wounds = fullHpOf(player.server, currentMap(player.server)) - 1;
  mate.say(Create_BattleReq, { mapId, field: 1 });
  await player.wait(500);
  await player.tap('WndForm', 'btnSave');
  await player.until(() => player.popups[0] === MAP);
  expect(player.tips()).toEqual(['The battle did not begin. Things may have changed: please look again.']);
  expect(['m_ncikName', 'lab_remain'].map((part) => player.text(MAP, part))).toEqual(['5. Bone Field', 'Tries: 3']);
});

road(
  'a map that has fallen before shows its first victor and its bonus',
  { veteran: true, prepare: ({ server }) => void (campaign.of(server).felled = 12) },
  async (player) => {
    await openInFamily(player, 'btnMapBattle');
    await player.sees(MAP, /Attack \+10%/);
    expect(player.shows(MAP, 'p_nobody')).toBe(false);
  },
);
