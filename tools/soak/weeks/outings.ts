import { Item } from '#wire/Item';
import { findView } from '#world/game/testing/screen';
import type { Visitor } from './Visitor';

const DUNGEONS = 'WndDailyBattle';
const ARENA = 'WndPKMain2';
const GUILDS = 'WndGuildList';
/** The first dungeon's stones are worth this many diamonds for one more try. */
const STONES_PRICE = 20;
export const STONES_IN_SOULS = 40;
const TRIES = 4;
const FLOORS = 12;
const FLEET = 6;
const CALLS = 'WndSeekHelp';
/** The open calls for help are never more than this. */
const MOST_CALLS = 3;
const MOST_HELPS = 10;

/** Opens a place by its card on one of the two tabs for battles. */
export async function goTo(visitor: Visitor, tab: string, func: number): Promise<boolean> {
  await visitor.home();
  if (!(await visitor.tap('WndBattle', tab))) return false;
  if (!(await visitor.tap('WndAdventure', 'list', { sk_getway: func }, 'img_adv'))) return false;
  await visitor.player.wait(1000);
  return true;
}

/** Takes the free quick fights, and the cheap one after them. */
export async function fightQuickly(visitor: Visitor): Promise<void> {
  await visitor.home();
  if (!(await visitor.tap('WndBarrageTalkBattle', 'btnQuickFight'))) return;
  visitor.mayPay = true;
  for (let before = -1; before !== visitor.diary.changes && /^(quick fight|\d\d)$/i.test(visitor.text('WndRapidFight', 'btnOk')); ) {
    before = visitor.diary.changes;
    await visitor.tap('WndRapidFight', 'btnOk');
    await visitor.settle();
  }
  visitor.mayPay = false;
}

export async function fightInDungeons(visitor: Visitor): Promise<void> {
  const { diary, player } = visitor;
  for (const type of visitor.items(DUNGEONS, 'ListTop').keys()) {
    if (visitor.isTired || !(await visitor.tap(DUNGEONS, 'ListTop', type, 'btnType'))) return;
    for (let n = 0; n < TRIES; n++) {
      await player.wait(500);
      const label = visitor.text(DUNGEONS, 'btnFight');
      visitor.mayPay = type === 0 && label.startsWith(`${STONES_PRICE} `) && player.has(Item.diamonds) >= STONES_PRICE;
      if (!visitor.mayPay && !/^(Fight|Sweep)$/i.test(label)) break;
      const [before, lost] = [diary.changes, visitor.lostAt('dungeons')];
      await visitor.tap(DUNGEONS, 'btnFight');
      await player.wait(500);
      await visitor.settle('dungeons');
      if (diary.changes === before || visitor.lostAt('dungeons') > lost) break;
    }
    visitor.mayPay = false;
  }
}

export async function fightInArena(visitor: Visitor): Promise<void> {
  while (!visitor.isTired && Number.parseInt(visitor.text(ARENA, 'free_fight_num'), 10) > 0) {
    if (!(await visitor.tap(ARENA, 'btnTarget2'))) return;
    await visitor.player.wait(500);
    await visitor.settle('arena');
  }
  if (await visitor.tap(ARENA, 'btnShop')) await buyGoods(visitor, 'WndShopPK');
}

/** Buys what he can pay for with the coins that this shop takes. */
async function buyGoods(visitor: Visitor, shop: string): Promise<void> {
  for (const shelf of visitor.items(shop, 'DataList').keys())
    for (const place of ['item0', 'item1', 'item2']) {
      if (visitor.isTired || !visitor.find(shop, 'DataList', shelf, place, 'btn_buy')) continue;
      await visitor.tap(shop, 'DataList', shelf, place, 'btn_buy');
      await visitor.settle();
      if (visitor.front && visitor.front !== shop) await visitor.close(visitor.front);
    }
  if (visitor.front === shop) await visitor.close(shop);
}

/** Spends hero souls on the market's first ware, the cheapest. */
export async function buyStones(visitor: Visitor): Promise<void> {
  await visitor.home();
  if (visitor.player.has(Item.heroSoul) < STONES_IN_SOULS || !(await visitor.tap('WndBattle', 'btnMap'))) return;
  await visitor.tap('WndMapEntrance', 'btnShop');
  if (await visitor.tap('WndShopNew', 'list_goods', 0)) await visitor.tap('WndBuyCheck', 'btnYes');
}

/** Climbs a tower until he loses. */
export async function climb(visitor: Visitor, place: string, window: string): Promise<void> {
  const lost = visitor.lostAt(place);
  for (let floor = 0; floor < FLOORS && !visitor.isTired && visitor.lostAt(place) === lost; floor++) {
    const before = visitor.diary.changes;
    if (!(await visitor.tap(window, /^(Challenge|Fight)$/))) return;
    await visitor.player.wait(500);
    await visitor.settle(place);
    // The tower slides to its next floor.
    await visitor.player.wait(3000);
    if (visitor.diary.changes === before) return;
  }
}

export async function climbElementTowers(visitor: Visitor): Promise<void> {
  const hub = visitor.front;
  if (!hub) return;
  for (const camp of [1, 2, 3, 4]) {
    if (visitor.isTired || !visitor.find(hub, `btnEnt${camp}`) || !(await visitor.tap(hub, `btnEnt${camp}`))) continue;
    await visitor.player.wait(800);
    const tower: string | undefined = visitor.front;
    if (tower && tower !== hub) await climb(visitor, 'element towers', tower);
    while (visitor.front && visitor.front !== hub && (await visitor.close(visitor.front)));
  }
}

/** Welcomes the ships that are back, and sends out others. */
export async function sendShips(visitor: Visitor): Promise<void> {
  const [BOARD, CREW] = ['WndVoyageList', 'WndVoyageDetail'];
  await visitor.home();
  if (!(await visitor.tap('WndBarrageTalkBattle', 'btnVoyage'))) return;
  await visitor.tap(BOARD, 'btnTab1');
  for (let n = 0; n < FLEET && (await visitor.tap(BOARD, 'list', 0, 'btnComplete')); n++) await visitor.settle();
  await visitor.tap(BOARD, 'btnTab0');
  for (let n = 0; n < FLEET && visitor.items(BOARD, 'list').length; n++) {
    const before = visitor.diary.changes;
    if (!(await visitor.tap(BOARD, 'list', 0, 'btnDispatch')) || !(await visitor.tap(CREW, 'btnAutoSet'))) break;
    await visitor.tap(CREW, 'btnDispatch');
    if (findView(CREW)) await visitor.close(CREW);
    if (visitor.diary.changes === before) break;
  }
}

/** Builds in his guild's hall. If he has no guild he asks to join all that he sees. */
export async function visitGuild(visitor: Visitor): Promise<void> {
  await visitor.home();
  if (!(await visitor.tap('WndBattle', 'btnMap')) || !(await visitor.tap('WndMapEntrance', 'btnGuild'))) return;
  await visitor.player.wait(800);
  if (!findView(GUILDS)) {
    if (await visitor.tap('WndGuildMain', 'btnShop')) await buyGoods(visitor, 'WndShopGuild');
    if (await visitor.tap('WndGuildMain', 'btnGuildHelp')) await shareHelp(visitor);
    if (await visitor.tap('WndGuildMain', 'btnRedPackage')) await openRedPackages(visitor);
    if (await visitor.tap('WndGuildMain', 'btnGuildHall')) await visitor.tap('WndGuildHall', 'btnBuild1');
    await visitor.settle();
    return answerCalls(visitor);
  }
  await visitor.tap(GUILDS, 'btnOneKeyJoin');
  await visitor.settle();
  if (findView(GUILDS)) visitor.complain('he has no guild yet');
}

/** Fights for members who have called for help. The way back from a fight does not always lead to the calls. */
async function answerCalls(visitor: Visitor): Promise<void> {
  for (let call = 0; call < MOST_CALLS && !visitor.isTired; call++) {
    await visitor.home();
    if (!(await visitor.tap('WndBattle', 'btnMap')) || !(await visitor.tap('WndMapEntrance', 'btnGuild'))) return;
    if (!(await visitor.tap('WndGuildMain', 'btnSeek')) || !(await visitor.tap(CALLS, 'listOthers', call, 'btnDo'))) return;
    await visitor.player.wait(500);
    await visitor.settle('calls');
  }
}

/** Asks the other members for two things, and helps them as long as that is free. */
async function shareHelp(visitor: Visitor): Promise<void> {
  const [HELP, CHOICE] = ['WndGuildHelp', 'WndGuildHelpChoose'];
  for (const slot of [0, 1]) {
    if (!visitor.find(HELP, `btnRewardAdd${slot}`) || !(await visitor.tap(HELP, `btnRewardAdd${slot}`))) continue;
    await visitor.tap(CHOICE, `g_item${slot}`);
    await visitor.tap(CHOICE, 'btnYes');
    if (findView(CHOICE)) await visitor.close(CHOICE);
  }
  const isFree = () => /^free/i.test(visitor.text(HELP, 'list_help', 0, 'btnHelp'));
  for (let n = 0; n < MOST_HELPS && isFree(); n++) await visitor.tap(HELP, 'list_help', 0, 'btnHelp');
  if (visitor.find(HELP, 'box_eft0')) await visitor.tap(HELP, 'box_eft0');
  await visitor.settle();
  if (findView(HELP)) await visitor.close(HELP);
}

async function openRedPackages(visitor: Visitor): Promise<void> {
  const [LIST, OPENED] = ['WndGuildRedPackage', 'WndGuildRedPackageOpen'];
  for (const row of visitor.items(LIST, 'list_all').keys()) {
    const before = visitor.diary.changes;
    await visitor.tap(LIST, 'list_all', row, 'group');
    if (findView(OPENED)) await visitor.close(OPENED);
    if (visitor.diary.changes === before) break;
  }
  await visitor.settle();
  if (findView(LIST)) await visitor.close(LIST);
}
