/*
 * Plays the guild boss through the windows as a player would, and compares gains, texts and tips
 * with what the content promises. Where a boss has to fall, the test sets the HP of the guild's
 * hunt on the server to 1 and lets the next fight finish him. The expected amounts are written out
 * as numbers, so a change of the tiers, bands or weights in the content has to be repeated here.
 */
import { expect } from 'vitest';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { WndGuildLevRank } from '#game/ui/guild/boss/WndGuildLevRank';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Create_BattleReq } from '#wire/MsgVD';
import { pay } from '#world/features/shop/pay/testing';
import { takeMail } from '#world/features/social/mail/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener, road } from '#world/game/testing/road';
import { ownGuild, removeMember } from '../home/guilds';
import { tellOwnGuild } from '../home/telling';
import { openInGuild } from '../home/testing';
import { huntOf, tellBoss } from './rules';
import { leaveResult } from './testing';

const BOSS = 'WndGuildBossFight';
/**
 * The attack package of tier 2: 20 * 2 contribution and 5000 * 2 gold.
 */
const FOR_A_FIGHT = { [Item.contribution]: 40, [Item.gold]: 10_000 };

/**
 * Expects the formation window to be open already, so `btnFight` and a possible question about a
 * ticket come before it. It ends back at the boss window.
 */
async function fightBoss(player: Gamer): Promise<void> {
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await leaveResult(player);
  await player.sees(BOSS);
}

/**
 * `parseInt` stops at the first character that is no digit, so a sign behind the number does no
 * harm.
 */
const percentShown = (player: Gamer) => Number.parseInt(player.text(BOSS, 'm_hp0'), 10);

road(
  'the boss is fought until the attempts are gone, then with a ticket, and falls',
  { veteran: true, items: { [Item.bossTicket]: 0 } },
  async (player) => {
    await openInGuild(player, 'g_guild_boss');
    await player.sees(BOSS, /Magma Titan/);
    await player.picture('at first');
    const before = percentShown(player);
    // The label is checked before each fight, so it shows the attempts that are left, not those
    // used.
    for (const left of ['2/2', '1/2']) {
      expect([player.text(BOSS, 'fight_num'), player.shows(BOSS, 'fight_flag')]).toEqual([left, true]);
      await player.tap(BOSS, 'btnFight');
      await fightBoss(player);
      expect(player.gains()).toEqual(FOR_A_FIGHT);
    }
    expect(percentShown(player)).toBeLessThan(before);
    expect(player.shows(BOSS, 'fight_flag')).toBe(false);
    // No attempts and no ticket, as the road starts with 0 of them: the button leads to the ways
    // of getting one instead of to a fight.
    await player.tap(BOSS, 'btnFight');
    await player.close('WndTipItemGetway');

    await player.tap(BOSS, 'btnBuy');
    await player.tap('WndGuildBossItemBuy', 'btnBuy');
    await pay(player);
    // The 80 diamonds are the 60 of the paid package and the 20 in its gift.
    expect(player.gains()).toMatchObject({ [Item.bossTicket]: 1, [Item.diamonds]: 80, [Item.contribution]: 100 });
    expect(player.tips()).toContain('Boss Ticket x1');
    expect(player.windows).not.toContain('WndGuildBossItemBuy');

    huntOf(player.server, ownGuild(player.session)).hp = 1;
    // The HP was changed behind the client's back, so the boss must be sent again before the
    // player goes on.
    tellBoss(player.session);
    await player.tap(BOSS, 'btnFight');
    expect(await player.confirm()).toMatch(/Boss Ticket/);
    await fightBoss(player);
    // The fight cost a ticket but paid as usual, and the next boss stands there with full HP.
    expect([player.gains(), player.text(BOSS, 'boss_name'), percentShown(player)]).toEqual([
      { ...FOR_A_FIGHT, [Item.bossTicket]: -1 },
      'Lich King',
      100,
    ]);

    await player.tap(BOSS, 'btnHurtRank');
    await player.tap('WndGuildBossHurt', 'list', { idRole: player.record.id }, 'imgReport');
    await player.skipBattle();
    await player.relogin();
    await takeMail(player, /Magma Titan has fallen/);
    // The package for the fall of the first boss in tier 2: 50 * 2 contribution, 10 * 1 diamonds
    // and 10 * 2 stones.
    expect(player.gains()).toEqual({ [Item.contribution]: 100, [Item.diamonds]: 10, [Item.breakthroughStone]: 20 });
    await player.pass({ hours: 3 });
    await player.relogin();
    await takeMail(player, /Guild boss ranking/);
    // First place in tier 2 with job weight 5: 20 * 5 * 5 contribution and 4 * 5 * 5 diamonds.
    expect(player.gains()).toEqual({ [Item.contribution]: 500, [Item.diamonds]: 100 });
  },
);

road('who leaves his guild before he pays for the Boss Pack gets what was promised', { veteran: true }, async (player) => {
  await openInGuild(player, 'g_guild_boss');
  await player.tap(BOSS, 'btnBuy');
  await player.tap('WndGuildBossItemBuy', 'btnBuy');
  // He leaves between the order and the payment, so the pack must not depend on his guild when it
  // is delivered.
  removeMember(ownGuild(player.session), player.session);
  tellOwnGuild(player.session);
  await pay(player);
  expect(player.gains()).toMatchObject({ [Item.bossTicket]: 1, [Item.diamonds]: 80, [Item.contribution]: 100 });
});

road('whoever lines up for a boss that a mate fells does not fight the next one unasked', { veteran: true }, async (player) => {
  const mate = player.meet('mate', { veteran: true });
  await openInGuild(player, 'g_guild_boss');
  await player.tap(BOSS, 'btnFight');
  await player.sees('WndForm');
  const hunt = huntOf(player.server, ownGuild(player.session));
  hunt.hp = 1;
  // The mate sends his request directly, without windows. The boss falls while the player still
  // has the formation for him open.
  mate.say(Create_BattleReq, { mapId: hunt.mapId, field: 1 });
  await player.wait(500);
  await player.tap('WndForm', 'btnSave');
  await player.until(() => player.popups[0] === BOSS);
  expect(player.tips()).toEqual(['The battle did not begin. Things may have changed: please look again.']);
  // The refused fight has cost no attempt, and the window already shows the next boss.
  expect(['boss_name', 'fight_num'].map((part) => player.text(BOSS, part))).toEqual(['Lich King', '2/2']);
});

road('rewards are paged, and the boss is shared once a minute', { veteran: true }, async (player) => {
  await openInGuild(player, 'g_guild_boss');
  await player.tap(BOSS, 'btnReward');
  await player.picture('the first boss');
  expect(player.shows('WndGuildBossReward', 'btnLeft')).toBe(false);
  // Three steps lead from the first boss to the fourth, the last of his tier. He has no auction
  // gift, so `no_auction` appears, and there is no page further right.
  for (let page = 0; page < 3; page++) await player.tap('WndGuildBossReward', 'btnRight');
  expect(['btnRight', 'no_auction'].map((part) => player.shows('WndGuildBossReward', part))).toEqual([false, true]);
  await player.close('WndGuildBossReward');

  await player.tap(BOSS, 'btnDtl');
  await player.sees('WndGuildBossRank', 'g_my_rank', /Dawnguard/);
  await player.picture('the guilds');
  await player.tap('WndGuildBossRank', 'btnType1');
  await player.tap('WndGuildBossRank', 'btnJob4');
  await player.picture('by job');
  // For first place in tier 2, job weight 2 gives 40 diamonds and 200 contribution. The player's
  // own line shows weight 5, with 100 and 500.
  expect([player.text('WndGuildBossRank', 'rewards', 0), player.text('WndGuildBossRank', 'list0')]).toEqual([
    expect.stringMatching(/40.*200/),
    expect.stringMatching(/100.*500/),
  ]);
  await player.close('WndGuildBossRank');

  await player.tap(BOSS, 'btnShare');
  await player.confirm();
  // The second tap comes within the minute and is answered with a tip, so there is no question to
  // confirm.
  await player.tap(BOSS, 'btnShare');
  expect(player.tips()).toEqual(['Shared with your guild.', 'You have just shared this. Wait a minute.']);
});

// Level 29 is one below the opening level, so the window must stay closed even for a member of a
// guild.
road('the boss opens no earlier than the attack check lets a member at him', { level: 29, commands: ['joinguild'] }, async (player) => {
  await openInGuild(player, 'g_guild_boss');
  expect(player.windows).not.toContain(BOSS);
  // A missing row counts as level 0. For the gate that would pass unnoticed, but for the boss
  // itself the comparison would fail as soon as the gate is above 0.
  const [gate, own] = [Func.leagueBoss, Func.guildBoss].map((func) => s_getway_detail.Ins.Query(func)?.sk_open_lev ?? 0);
  expect(gate).toBeLessThanOrEqual(own);
});

// None of the roads above visits this window, so it is opened directly.
opener('WndGuildLevRank', () => WndGuildLevRank.Ins.Open());
