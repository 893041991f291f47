import { expect } from 'vitest';
import type { RedPackageGet } from '#game/ui/social/envelopes/RedPackageInfo';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { CreateRedPackageReq, OnRedPackageRet, parseRedPackageInfoData } from '#wire/MsgT7VQ2';
import { tapEntrance } from '#world/features/activity/frame/testing';
import { setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { envelopesOn } from './envelopes';

const LIST = 'WndHBKList';
const PAGE = 'WndAct_RedenvelopeReward';
const VIP = { level: 20, attributes: { [Attr.vipLevel]: 2 }, items: { [Item.envelopeKey]: 1 } };

/** Returns the player's share that the open envelope lists, and closes the envelope. */
async function ownShare(player: Gamer): Promise<Record<number, number>> {
  await player.sees('WndHBKOpen', 'g_get');
  const own = (player.items('WndHBKOpen', 'DataList') as RedPackageGet[]).filter(({ idUser }) => idUser === player.record.id);
  expect(own.map(({ itemNum }) => String(itemNum))).toEqual([player.text('WndHBKOpen', 'getNum')]);
  await player.settle('WndHBKOpen');
  await player.close('WndHBKOpen');
  return { [own[0].itemType]: own[0].itemNum };
}

/** Waits until the envelope is far enough down to be caught. */
async function letOneFall(player: Gamer): Promise<void> {
  await player.command('envelope');
  await player.sees('UIHongbaoDrop');
  await player.wait(4000);
}

async function catchIt(player: Gamer): Promise<void> {
  const { x, y } = player.control('UIHongbaoDrop', 'btnHb').localToGlobal(50, 100);
  await player.tapAt(x, y);
}

road('a falling envelope is caught; the free openings are used up in the list, then a key', VIP, async (player) => {
  await letOneFall(player);
  await player.picture('falling');
  await catchIt(player);
  await player.tap('WndHBK', 'g_close');
  expect(await ownShare(player)).toEqual(player.gains());

  await player.tap('WndBattleInfo', 'btnHbLIst');
  await player.sees(LIST);
  expect([player.text(LIST, 'txt_page'), player.text(LIST, 'DataList', 0, 'btnGet')]).toEqual(['1/2', 'Look']);
  // Residents celebrate nothing that they have not done.
  expect(player.text(LIST, 'DataList')).not.toMatch(/reached/);
  expect(player.shows(LIST, 'DataList', 1, 'btnGet', 'iconDisplay')).toBe(false);
  for (const row of [1, 2, 3]) {
    await player.tap(LIST, 'DataList', row, 'btnGet');
    expect(await ownShare(player)).toEqual(player.gains());
  }
  expect(player.text(LIST, 'leftTime')).toBe('Opened today: 4/4');
  await player.tap(LIST, 'btnNext');
  await player.picture('with a key');
  await player.tap(LIST, 'DataList', 0, 'btnGet');
  expect({ ...(await ownShare(player)), [Item.envelopeKey]: -1 }).toEqual(player.gains());
  await player.tap(LIST, 'DataList', 1, 'btnGet');
  await player.sees('WndTipItemGetway');

  player.record.name = 'Renamed';
  await player.relogin();
  await player.tap('WndBattleInfo', 'btnHbLIst');
  await player.tap(LIST, 'DataList', 0, 'btnGet');
  await ownShare(player);
  expect(player.gains()).toEqual({});
});

road('no key is spent on an envelope that others have emptied', VIP, async (player) => {
  setAttribute(player.session, Attr.redEnvelopeOpensLeft, 0);
  await letOneFall(player);
  await catchIt(player);
  await player.sees('WndHBK', 'keyIcon');
  const idRedPackage = envelopesOn(player.server).at(-1)?.info.idRedPackage;
  for (const name of ['a1', 'a2', 'a3']) player.meet(name, { level: 20 }).say(CreateRedPackageReq, { idRedPackage });
  // The servers tell him of it.
  await player.wait(500);
  await player.tap('WndHBK', 'g_close');
  await player.until(() => player.tips().includes('Too late: this envelope is empty.'));
  expect(player.gains()).toEqual({});
});

road("a player's milestone leaves five shares, one for each, which last a day", { level: 20 }, async (player) => {
  const others = ['a1', 'a2', 'a3', 'a4', 'a5', 'a6'].map((name) => player.meet(name, { level: 20 }));
  setAttribute(player.session, Attr.vipLevel, 8);
  const [{ idRedPackage }] = others[0].heard(parseRedPackageInfoData);
  const answers = [others[0], ...others].map((one) => one.say(CreateRedPackageReq, { idRedPackage }).heard(OnRedPackageRet).at(-1)?.ok);
  expect(answers).toEqual([1, 0, 1, 1, 1, 1, 0]);
  expect(
    envelopesOn(player.server)
      .at(-1)
      ?.takers.reduce((sum, { itemNum }) => sum + itemNum, 0),
  ).toBe(100);
  await player.pass({ days: 1, hours: 1 });
  expect(envelopesOn(player.server).map(({ info }) => info.idRedPackage)).not.toContain(idRedPackage);
});

road('an envelope of the activity is claimed, and stands first in its log', { level: 20 }, async (player) => {
  await player.command('actprogress 5000 100');
  await tapEntrance(player, 'sk_get_way', Func.redEnvelopeRewards);
  await player.sees(PAGE);
  expect([player.text(PAGE, 'prg'), player.shows(PAGE, 'flagBtn')]).toEqual(['60/60', true]);
  await player.tap(PAGE, 'btnGet');
  await player.closeRewards();
  expect([player.gains(), player.text(PAGE, 'prg')]).toEqual([{ [Item.diamonds]: 18, [Item.envelopeKey]: 1 }, '100/300']);
  expect(player.shows(PAGE, 'flagBtn')).toBe(false);

  await player.tap(PAGE, 'btnLog');
  await player.settle('WndAct_RedenvelopOpenList');
  expect(player.texts('WndAct_RedenvelopOpenList', 'DataList', 0)).toEqual([player.record.name, '18']);
  await player.close('WndAct_RedenvelopOpenList');
  await player.tap(PAGE, 'btnGet');
  await player.sees('WndRmbMain');
});
