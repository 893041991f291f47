import { expect } from 'vitest';
import { getWnd } from '#game/ui/getWnd';
import { ANY_LEVEL } from '#game/ui/rune/wicked/WickedEquipInfo';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Item } from '#wire/Item';
import { openHero } from '#world/features/hero/main/testing';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { inscriptions } from '../inscriptions/things';
import { offerPiece } from '../market/offers';
import { addPiece, dropPiece, type Piece } from './pieces';
import { openInVoid, piecesHeld } from './testing';
import { DARK, GOLD, POSITIONS, pieceType, RED, VOID_ORE } from './things';

const [HERO, LIST, TIP, INLAY, FINDS] = [
  'WndHeroMain',
  'WndWickedEquipList',
  'WndTipWickedEquip',
  'WndInscriptionChoice',
  'WndWickedEquipDelBind',
];
const THALASSA = 108101;
const HEALER = 3;
const [VIGOUR, , , , TYRANT, ETERNITY] = inscriptions.map(({ type }) => type);
const piece = (pos: number, quality: number) => pieceType(200, HEALER, pos, quality);

function withSuit(actor: Actor): void {
  addHero(actor, THALASSA);
  addPiece(actor, piece(1, GOLD), { realLevDecay: ANY_LEVEL, realScore: 3000 });
  addPiece(actor, piece(1, RED), { realLevDecay: 0 });
  for (const pos of POSITIONS) addPiece(actor, piece(pos, DARK), { bind: 1, idSuit: 1, realLevDecay: ANY_LEVEL, realScore: 5000 });
}

road(
  'a god king wears a piece, replaces it, and has it inscribed',
  { level: 50, items: { [VIGOUR]: 1, [TYRANT]: 1, [ETERNITY]: 1 }, prepare: withSuit },
  async (player) => {
    const attack = () => Object.values(player.record.heroes).find(({ idCardType }) => idCardType === THALASSA)?.nAtk ?? 0;
    const inlay = async (slot: number, TypeID: number) => {
      await player.tap(TIP, `g_ins${slot}`);
      await player.tap(INLAY, 'list', { TypeID }, 'sel_num');
      await player.tap(INLAY, 'btnYes');
      await player.wait(1500);
    };
    const bare = attack();
    await openHero(player, THALASSA);
    await player.tap(HERO, 'btnWickedEquip');
    await player.tap(HERO, 'g_equip1');
    await player.sees(LIST, 'list', 1);
    expect(player.items(LIST, 'list')).toMatchObject([{ score: 5000 }, { score: 3000 }]);
    await player.tap(LIST, 'list', 1, 'btnEquip');
    expect(await player.confirm()).toContain('bound');
    expect(attack()).toBeGreaterThanOrEqual(bare + 450);

    await player.tap(HERO, 'g_equip1');
    await player.tap(TIP, 'btnEquipList');
    await player.tap(LIST, 'list', 0, 'btnEquip');
    await player.tap(HERO, 'btnAutoEquip');
    expect(piecesHeld(player).map(({ idOwner, bind }) => [!!idOwner, bind])).toEqual([
      [false, 1],
      [false, 0],
      ...POSITIONS.map(() => [true, 1]),
    ]);
    await player.picture('the whole suit');

    await player.tap(HERO, 'g_equip1');
    expect(player.shows(TIP, 'btnDecompose')).toBe(false);
    await inlay(0, VIGOUR);
    await inlay(4, TYRANT);
    expect([player.text(TIP, 'equip_score'), player.gains()]).toEqual(['5600', { [VIGOUR]: -1, [TYRANT]: -1 }]);
    await player.picture('inscribed');
    await inlay(1, ETERNITY);
    expect([player.tips(), player.gains()]).toEqual([['A piece takes only one exclusive inscription.'], {}]);

    await player.close(INLAY);
    const dressed = attack();
    await player.tap(TIP, 'btnUninstall');
    expect(attack()).toBeLessThanOrEqual(dressed - 600);
    await player.relogin();
    expect(WickedEquipMgr.Ins.GetBagWEInfo().at(-1)?.score).toBe(5600);
  },
);

road('the filter decomposes the bound red pieces of the bag', { veteran: true }, async (player) => {
  const FILTER = 'WndWickedEquipBatchSell';
  const before = piecesHeld(player).length;
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /Equipment|Gear/);
  await player.tap('WndBagNew', 'btnWickedEquipBag');
  await player.picture('the wicked bag');
  await player.tap('WndBagNew', 'btnSellAll');
  await player.tap(FILTER, 'btnYes');
  expect(player.tips()).toEqual(['No piece matches your choice.']);
  for (const box of ['cb_qua_3', 'cb_qua_5', 'btnYes']) await player.tap(FILTER, box);
  await player.sees('WndWickedEquipDecompose', 'list', 1);
  expect(player.items('WndWickedEquipDecompose', 'list')).toMatchObject([{ itemNum: 120 }, { itemNum: 20 }]);
  await player.tap('WndWickedEquipDecompose', 'btnYes');
  await player.closeRewards();
  expect([player.gains(), piecesHeld(player).length]).toEqual([{ [Item.voidShard]: 120, [VOID_ORE]: 20 }, before - 4]);
  expect(player.items('WndBagNew', 'list')).toHaveLength(8);
});

function withInscribed(actor: Actor): void {
  addPiece(actor, piece(1, RED), { bind: 1 });
  addPiece(actor, piece(2, RED), { bind: 1, arrInscriptio: [VIGOUR, 0, 0, 0, 0] });
}

road('the filter asks before it decomposes an inscribed piece', { level: 50, prepare: withInscribed }, async (player) => {
  WickedEquipMgr.Ins.CheckBag(Infinity, true);
  await player.confirm();
  for (const box of ['cb_qua_3', 'btnYes']) await player.tap('WndWickedEquipBatchSell', box);
  await player.picture('the question');
  expect(await player.decline()).toMatch(/Inscriptions would be lost.* Wicked Visage/);
  expect(player.windows).not.toContain('WndWickedEquipDecompose');
  await player.tap('WndWickedEquipBatchSell', 'btnYes');
  await player.confirm();
  await player.tap('WndWickedEquipDecompose', 'btnYes');
  await player.closeRewards();
  expect([player.gains(), piecesHeld(player)]).toEqual([{ [Item.voidShard]: 60, [VOID_ORE]: 10 }, []]);
});

function withSaleAndRest(actor: Actor): void {
  addHero(actor, THALASSA);
  addPiece(actor, piece(1, GOLD), { realLevDecay: ANY_LEVEL, realScore: 3000 });
  for (const pos of [1, 2]) addPiece(actor, piece(pos, RED), { realLevDecay: ANY_LEVEL, realScore: 200, bind: 1 });
  addPiece(actor, piece(1, RED), { realLevDecay: ANY_LEVEL, realScore: 100 });
}

road('a piece that is on sale is neither put on nor decomposed', { level: 50, prepare: withSaleAndRest }, async (player) => {
  const onSale = piecesHeld(player)[0];
  offerPiece(player.session, { idEquip: onSale.idEquip, goodsType: 1, price: 300 });
  await player.relogin();
  await openHero(player, THALASSA);
  await player.tap(HERO, 'btnWickedEquip');
  await player.tap(HERO, 'btnAutoEquip');
  expect(piecesHeld(player).map(({ idOwner }) => !!idOwner)).toEqual([false, true, true, false]);
  expect(player.text(HERO, 'btnAutoEquip')).toBe('Take all off');
  await player.tap(HERO, 'g_equip1');
  await player.tap(TIP, 'btnEquipList');
  await player.sees(LIST);
  expect(player.items(LIST, 'list')).toHaveLength(1);
  await player.close(LIST);
  player.tips();
  getWnd('WndTipWickedEquip').OpenShow(onSale.idEquip);
  for (const button of ['btnDecompose', 'g_ins0']) await player.tap(TIP, button);
  expect([player.tips(), player.popups[0]]).toEqual([['This piece is on sale.'], TIP]);
  await player.close(TIP);

  WickedEquipMgr.Ins.CheckBag(Infinity, true);
  await player.confirm();
  for (const box of ['cb_all', 'btnYes']) await player.tap('WndWickedEquipBatchSell', box);
  player.gains();
  await player.tap('WndWickedEquipDecompose', 'btnYes');
  await player.closeRewards();
  expect([player.gains(), piecesHeld(player).map(({ idOwner }) => !!idOwner)]).toEqual([
    { [Item.voidShard]: 30, [VOID_ORE]: 5 },
    [false, true, true],
  ]);
});

function withFinds(actor: Actor): void {
  addPiece(actor, piece(2, RED), { expireTime: actor.now + 600 });
  dropPiece(actor, piece(3, RED));
}

road(
  'finds are claimed by paying, from the tip of one and from the list, and another expires while the free claim asks',
  { veteran: true, prepare: withFinds },
  async (player) => {
    const [first, second, brief] = piecesHeld(player).filter(({ expireTime }) => expireTime);
    const now = ({ idEquip }: Piece) => piecesHeld(player).find((held) => held.idEquip === idEquip);
    await openInVoid(player, 'btnSurprise');
    player.gains();
    await player.tap(FINDS, 'hislist', 1, 'item');
    await player.wait(1200);
    await player.tap('WndTipWickedEquipDrop', 'btnGet');
    expect(await player.closeRewards()).toContain('Wicked Shroud');
    expect([player.gains(), now(second)]).toMatchObject([{ [Item.voidCoins]: -90 }, { bind: 0, expireTime: 0 }]);
    await player.tap(FINDS, 'hislist', 2, 'btnCheck');
    await player.tap(FINDS, 'btnGet');
    await player.closeRewards();
    expect([player.gains(), player.items(FINDS, 'hislist')]).toEqual([{ [Item.voidCoins]: -60 }, [first.idEquip, brief.idEquip]]);

    await player.tap(FINDS, 'hislist', 1, 'btnCheck');
    await player.tap(FINDS, 'btnGratis');
    await player.pass({ minutes: 11 });
    await player.wait(1200);
    await player.confirm();
    expect(player.items(FINDS, 'hislist')).toEqual([first.idEquip]);

    await player.tap(FINDS, 'btnGratis');
    await player.closeRewards();
    expect(player.windows).not.toContain(FINDS);
    await player.relogin();
    expect([now(first), now(brief)]).toMatchObject([{ bind: 1, expireTime: 0 }, undefined]);
  },
);
