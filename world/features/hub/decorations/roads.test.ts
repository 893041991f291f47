import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { CreateUSEITEM_REQ } from '#wire/MsgCard2';
import { CreateUserDetailInfoReq, parsePlayerInfoAdd } from '#wire/MsgT7VQ2';
import { parseRecvChatMsg } from '#wire/MsgVD';
import { amountOf, attributeOf } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { CHAT, openChat, say } from '../../social/chat/testing';
import { CARD, openOwnCard } from '../playerCard/testing';
import { Decoration } from './content';

const MAIN = 'WndDecorateMain';
const PAGES = ['ComDecorateIcon', 'ComDecorateHeadFrame', 'ComDecorateNameFrame', 'ComDecorateChatBubble'];
const { dragon, fox, frostFrame, laurelFrame, royalRibbon, skyBubble } = Decoration;
const PLAIN = 0;

type Entry = { row: { sk_id: number } };
const listed = (player: Gamer, tab: number) => (player.items(MAIN, PAGES[tab], 'DataList') as Entry[]).map(({ row }) => row.sk_id);

async function use(player: Gamer, tab: number, id: number): Promise<void> {
  await player.tap(MAIN, `btnTab${tab}`);
  await player.tap(MAIN, PAGES[tab], 'DataList', ({ row }: Entry) => row.sk_id === id);
  await player.tap(MAIN, PAGES[tab], 'btnUse');
}

/** The decorations by tab. */
const OUTFIT = [dragon, frostFrame, royalRibbon, skyBubble];
const IN_THE_BAG = Object.fromEntries(OUTFIT.map((id) => [id, 1]));

road('decorations are activated and worn, and others see them', { level: 20, map: 100005, items: IN_THE_BAG }, async (player) => {
  const bob = player.meet('bob', { level: 20 });
  const power = attributeOf(player.record, Attr.battlePower);
  await openOwnCard(player);
  expect(player.shows(CARD, 'flagDecorate')).toBe(true);
  await player.tap(CARD, 'btnDecorate');
  expect(listed(player, 0)).toEqual([PLAIN, dragon, fox]);
  for (const [tab, id] of OUTFIT.entries()) {
    await use(player, tab, id);
    await use(player, tab, id);
    await player.picture(`tab ${tab}`);
    expect(listed(player, tab).slice(0, 2)).toEqual([id, PLAIN]);
  }
  expect(player.gains()).toEqual(Object.fromEntries(OUTFIT.map((id) => [id, -1])));
  expect(attributeOf(player.record, Attr.battlePower)).toBeGreaterThan(power);
  await player.close(MAIN);
  expect(player.shows(CARD, 'flagDecorate')).toBe(false);
  await player.picture('dressed up');
  await player.close(CARD);
  expect(player.control('WndBattleInfo', 'headFrame')).toMatchObject({ source: `decoration_${frostFrame}_png` });
  expect(player.control('WndBattleInfo', 'player_head', 'head')).toMatchObject({ source: `decoration_${dragon}_png` });

  const seen = () => bob.say(CreateUserDetailInfoReq, { id: player.record.id }).heard(parsePlayerInfoAdd).at(-1);
  expect(seen()).toMatchObject({ lookface: dragon, nHeadFrame: frostFrame, nNameFrame: royalRibbon });
  await openChat(player, 'btnWorld');
  await say(player, 'Look at me');
  expect(bob.heard(parseRecvChatMsg).at(-1)).toMatchObject({ lookface: dragon, headFrame: frostFrame, chatBubble: skyBubble });
  await player.close(CHAT);

  await player.relogin();
  await openOwnCard(player);
  await player.tap(CARD, 'btnDecorate');
  await use(player, 0, PLAIN);
  await use(player, 1, PLAIN);
  expect(seen()).toMatchObject({ lookface: 100110, nHeadFrame: 0, nNameFrame: royalRibbon });
  expect(attributeOf(player.record, Attr.battlePower)).toBe(power);

  await use(player, 1, laurelFrame);
  await player.sees('WndAchieve');
  expect(player.popups).toEqual(['WndAchieve']);
});

road('the bag leads to a decoration, which is activated only once', { level: 20, items: { [royalRibbon]: 1 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: royalRibbon });
  await player.tap('WndTipItemInfo', 'btnR');
  await player.tap(MAIN, PAGES[2], 'btnUse');
  expect(player.gains()).toEqual({ [royalRibbon]: -1 });

  const bob = player.meet('bob', { items: { [fox]: 2 } });
  for (const _ of [1, 2]) bob.say(CreateUSEITEM_REQ, { itemType: fox, count: 1 });
  expect(amountOf(player.recordOf('bob'), fox)).toBe(1);
});

road(
  'a picture is taken off where the host has no avatar',
  { host: 'wechat', level: 20, map: 100005, items: { [dragon]: 1 } },
  async (player) => {
    await openOwnCard(player);
    await player.tap(CARD, 'btnDecorate');
    for (const id of [dragon, dragon, PLAIN]) await use(player, 0, id);
    expect(player.record.lookFace).toBe(100110);
  },
);
