/** Red dots lead from the bar at the lower edge of the screen to something that the player can do, and go out when he has done it. */

import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Hub } from '#world/features/activity/frame/calendar/groups';
import { openActivity, tapEntrance } from '#world/features/activity/frame/testing';
import { EUDEMON_STALL } from '#world/features/activity/shops/activities';
import { buyOnce } from '#world/features/activity/shops/testing';
import { godWeapons } from '#world/features/forge/godWeapon/content';
import { BLUE, talentType } from '#world/features/hero/talents/kinds';
import { boards } from '#world/features/pve/voyage/rules';
import { runeOfQuality } from '#world/features/rune/runes/things';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { changeHero } from '#world/game/power';
import { road } from '#world/game/testing/road';
import { dark, lit } from './testing';

const [BAR, LIST, HERO, CITY] = ['WndBattle', 'WndHeroList', 'WndHeroMain', 'WndMapEntrance'];
const BLADE = 21001;

/** Removes the equipment and the items, and gives the player one hero whose level allows talents. */
function bare(actor: Actor): void {
  const { player } = actor;
  Object.assign(player, { equipment: {}, items: {} });
  const [main] = Object.values(player.heroes);
  changeHero(actor, main.idCard, { u8Lev: 50, u32Star: 6 });
}

road('what a hero can use lights the way to its button', { level: 50, items: { [Item.gold]: 0 }, prepare: bare }, async (player) => {
  const gain = (itemType: number, amount = 1) => player.command(`additem ${itemType} ${amount}`);
  const leadsTo = async (dot: string, use: () => Promise<void>) => {
    await lit(player, [BAR, 'FlagCard']);
    await player.tap(BAR, 'btnCard');
    await lit(player, [LIST, 'flag_hero'], [LIST, 'list', 0, 'flag0']);
    await player.tap(LIST, 'list', 0, 'g0');
    if (dot.startsWith('talent')) await player.tap(HERO, 'tab1');
    await lit(player, [HERO, dot]);
    await use();
    await dark(player, [HERO, dot]);
    await player.closeAll();
  };
  await dark(player, [BAR, 'FlagCard']);

  await gain(BLADE);
  await leadsTo('AutoEquipFlag', () => player.tap(HERO, 'btnAutoEquip'));
  await gain(runeOfQuality(3));
  await leadsTo('RuneFlag1', async () => {
    await player.tap(HERO, 'g_rune1');
    await player.tap('WndRuneList', 'list', 0, 'btnEquip');
  });
  await gain(talentType(12, BLUE));
  await leadsTo('talentFlag1', async () => {
    await player.tap(HERO, 'g_talent1');
    await player.tap('WndTalentLearn', 'btnLearn');
  });
  await dark(player, [BAR, 'FlagCard']);

  // God weapons are still locked.
  await gain(godWeapons[0].shard, 20);
  await player.tap(BAR, 'btnCard');
  await dark(player, [LIST, 'flag_artifact']);
});

road('gold lights the level of a hero, until it is spent', { items: { [Item.gold]: 0, [Item.heroExperience]: 44 } }, async (player) => {
  await player.tap(BAR, 'btnCard');
  await player.tap(LIST, 'list', 0, 'g0');
  await dark(player, [HERO, 'f_levUp']);
  await player.command(`additem ${Item.gold} 66`);
  await lit(player, [HERO, 'f_levUp'], [BAR, 'FlagCard']);
  await player.tap(HERO, 'btnUp');
  await dark(player, [HERO, 'f_levUp']);
});

const withWeaponsOpen = { level: 45, attributes: { [Attr.godWeaponsOpen]: 1 }, prepare: bare };

road("a god weapon's pieces light the way to its activation", withWeaponsOpen, async (player) => {
  const weapon = [LIST, 'compGodWeaponList', 'DataList', 0] as const;
  await player.tap(BAR, 'btnCard');
  await dark(player, [LIST, 'flag_artifact']);
  await player.command(`additem ${godWeapons[0].shard} 20`);
  await lit(player, [LIST, 'flag_artifact']);
  await player.tap(LIST, 'btnEnt4');
  await lit(player, [...weapon, 'flag']);
  await player.tap(...weapon);
  await lit(player, ['WndGodWeaponMain', 'flagActive0']);
  await player.tap('WndGodWeaponMain', 'btnActive0');
  await player.close('WndGodWeaponMain');
  await dark(player, [...weapon, 'flag'], [LIST, 'flag_artifact']);
});

road(
  'a daily dungeon has its dot until its tries are used, and again next day',
  { veteran: true, attributes: { [Attr.growthVipLevel]: 0 } },
  async (player) => {
    const [DUNGEON, card] = ['WndDailyBattle', ['WndAdventure', 'list', { sk_getway: Func.dailyDungeons }] as const];
    const first = [DUNGEON, 'ListTop', 0, 'flag'] as const;
    await lit(player, [BAR, 'FlagAdventure']);
    await player.tap(BAR, 'btnAdventure');
    await lit(player, [...card, 'flagAdventure']);
    await player.tap(...card, 'img_adv');
    await lit(player, first);
    await player.tap(DUNGEON, 'btnFight');
    await player.tap('WndForm', 'btnSave');
    await player.skipBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    await player.settle(DUNGEON);
    await player.drag([DUNGEON, 'scr'], { dx: 280 });
    await player.sees(DUNGEON, 'btnFight', /Sweep/);
    for (const _ of ['free', 'bought']) await player.tap(DUNGEON, 'btnFight');
    await dark(player, first);
    await player.pass({ days: 1 });
    await lit(player, first);
  },
);

const HERRING = 1;
const withHerring = { veteran: true, prepare: (actor: Actor) => void (boards.of(actor.player).offer = [HERRING]) };

road('a finished voyage lights its way until it is collected', withHerring, async (player) => {
  const [PANEL, BOARD] = ['WndBarrageTalkBattle', 'WndVoyageList'];
  await player.tap(PANEL, 'btnVoyage');
  await player.tap(BOARD, 'list', 0, 'btnDispatch');
  for (const button of ['btnAutoSet', 'btnDispatch']) await player.tap('WndVoyageDetail', button);
  await dark(player, [BOARD, 'flag1']);

  await player.relogin({ hours: 2 });
  await player.closeAll();
  await lit(player, [PANEL, 'flag_voyage']);
  await player.tap(PANEL, 'btnVoyage');
  await lit(player, [BOARD, 'flag1']);
  await player.tap(BOARD, 'btnTab1');
  await player.tap(BOARD, 'list', 0, 'btnComplete');
  await dark(player, [BOARD, 'flag1']);
});

road("an activity's dot leads from its entrance over its tab to the claim", { level: 10 }, async (player) => {
  const LONG_ROAD = 2667;
  const group = ({ info }: { info: { sk_act_wnd: number } }) => info.sk_act_wnd === Hub.goals + 1;
  const entrance = ['Wnd_En_ActMainEnter', 'TypeList', group] as const;
  const tab = ['WndActMainCombo_En', 'TypeList', ({ info }: { info: { sk_actID: number } }) => info.sk_actID === LONG_ROAD] as const;
  countDeed(player.session, 'bossBeaten', 2);
  await lit(player, ['WndBattleInfo', 'flagActivity']);
  await player.tap('WndBattleInfo', 'g_Activity');
  await lit(player, [...entrance, 'flag']);
  await player.tap(...entrance);
  await lit(player, [...tab, 'flag']);
  await player.tap(...tab);
  await player.tap(/^Claim$/);
  await player.closeRewards();
  await dark(player, [...tab, 'flag']);
});

road("a carnival's dot leads to its day and its tag, and the next day has its own", { level: 10, serverAge: 0 }, async (player) => {
  const CARNIVAL = 'WndOpenServiceCarnival';
  const entrance = [CITY, 'act_btn_list', ({ info }: { info: { sk_get_way: number } }) => info.sk_get_way === Func.carnival4200] as const;
  await lit(player, [BAR, 'FlagMap']);
  await player.tap(BAR, 'btnMap');
  await lit(player, [...entrance, 'flag']);
  await tapEntrance(player, 'sk_get_way', Func.carnival4200);
  await lit(player, [CARNIVAL, 'FlagDay1'], [CARNIVAL, 'FlagTag4']);
  await player.tap(CARNIVAL, 'btnTag4');
  await player.tap(CARNIVAL, 'list', /Bargain/, 'btn');
  await dark(player, [CARNIVAL, 'FlagTag4'], [CARNIVAL, 'FlagDay2']);

  await player.pass('00:01');
  await player.close(CARNIVAL);
  await tapEntrance(player, 'sk_get_way', Func.carnival4200);
  await lit(player, [CARNIVAL, 'FlagDay2']);
});

road('an exchange shop has its dot while something in it can be paid', { level: 30, items: { [Item.diamonds]: 0 } }, async (player) => {
  const tab = ['WndActMainNormal', 'TypeList', ({ info }: { info: { sk_actID: number } }) => info.sk_actID === EUDEMON_STALL] as const;
  // The client knows the prices after the shop has been opened once.
  await openActivity(player, EUDEMON_STALL);
  await dark(player, [...tab, 'flag']);
  await player.tap(BAR, 'btnMap');
  await player.command(`additem ${Item.spiritDust} 300`);
  await lit(player, [CITY, 'flagEudShop']);
  await openActivity(player, EUDEMON_STALL);
  await lit(player, [...tab, 'flag']);
  await player.tap('WndActEudemonShop', 'DataList', /Keeper/, 'btnBuy');
  await buyOnce(player, 'WndBuyPackage');
  await dark(player, [...tab, 'flag']);
});
