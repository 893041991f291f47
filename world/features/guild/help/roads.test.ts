/*
 * These roads play the guild help window from the taps of a player to the tips, gains and dots
 * that he sees. The first follows one request through help, claim, logs and commissions to the
 * mail of the next day. The second takes the askers out of the guild, and the third does
 * everything there is to do. Each step builds on the state left by the one before, and the
 * expected numbers rest on the requests and helps that the residents make by themselves.
 */
import { expect } from 'vitest';
import type { GuildHelpInfo } from '#game/ui/guild/help/helpRules';
import { Item } from '#wire/Item';
import { takeMail } from '#world/features/social/mail/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { ownGuild, removeMember } from '../home/guilds';
import { tellPeople } from '../home/telling';
import { openInGuild } from '../home/testing';

const HELP = 'WndGuildHelp';

/**
 * Makes two requests, each for a different item, because `ask` refuses a second request for the
 * same one.
 */
async function makeAllRequests(player: Gamer): Promise<void> {
  for (const slot of [0, 1]) {
    await player.tap(HELP, `btnRewardAdd${slot}`);
    await player.tap('WndGuildHelpChoose', `g_item${slot}`);
    await player.tap('WndGuildHelpChoose', 'btnYes');
  }
}

road('a member asks for an item, helps others, and claims a box and a commission', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnGuildHelp');
  await player.tap(HELP, 'btnRewardAdd0');
  await player.tap('WndGuildHelpChoose', 'g_item0');
  await player.tap('WndGuildHelpChoose', 'btnYes');
  await player.tap(HELP, 'btnReward0');
  await player.tap(HELP, 'btnReward0');
  expect(player.tips()).toEqual(['Your request is in the guild chat.', 'You have only just asked.']);
  // Residents help once every 60 seconds, so two helps arrive, and the claim below yields two
  // stones.
  await player.pass({ minutes: 2 });
  await player.sees(HELP, 'btnReward0', /Claim/);
  await player.tap(HELP, 'btnReward0');
  expect(player.gains()).toEqual({ [Item.breakthroughStone]: 2 });

  for (let i = 0; i < 3; i++) await player.tap(HELP, 'list_help', 0, 'btnHelp');
  expect([player.gains(), player.text(HELP, 'help_num')]).toEqual([{ [Item.contribution]: 45 }, 'Paid helps: 7/7']);
  await player.picture('when helps cost diamonds');
  // The first three helps brought 15 contribution each and cost nothing. This fourth one brings
  // the same, but is paid for with diamonds.
  await player.tap(HELP, 'list_help', 0, 'btnHelp');
  expect(player.gains()).toEqual({ [Item.contribution]: 15, [Item.diamonds]: -10 });
  await player.tap(HELP, 'box_eft0');
  expect(player.gains()).toEqual({ [Item.gold]: 20_000 });

  await player.tap(HELP, 'btnTab1');
  // The player's own log has the two helps he received and the four he gave. The other log has the
  // two helps with which the residents' requests started.
  expect([player.rows(HELP, 'list_mylog').length, player.rows(HELP, 'list_otherlog').length]).toEqual([6, 2]);
  await player.picture('the logs');
  await player.close(HELP);
  expect(player.hasDot('WndGuildMain', 'FlagEntrust')).toBe(true);
  await player.tap('WndGuildMain', 'entrust');
  await player.tap('WndGuildEntrust', 'DataList', /Helping Hand/, 'btnFinish');
  expect(player.gains()).toEqual({ [Item.contribution]: 40, [Item.guildHonour]: 5 });
  await player.tap('WndGuildEntrust', 'DataList', /No Shame in Asking/, 'btnFinish');
  expect(player.gains()).toEqual({ [Item.contribution]: 20, [Item.guildHonour]: 5 });
  await player.close('WndGuildEntrust');
  await player.until(() => !player.hasDot('WndGuildMain', 'FlagEntrust'));

  await player.pass({ days: 1 });
  await player.closeAll();
  await takeMail(player, /Help from your guild/);
  // Residents went on helping until the request was fulfilled at five. Two stones were claimed
  // before, so the mail brings the other three.
  expect(player.gains()).toEqual({ [Item.breakthroughStone]: 3 });
});

road('the requests of those who leave go with them, and so does the dot', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnGuildHelp');
  await makeAllRequests(player);
  const guild = ownGuild(player.session);
  const askers = (player.items(HELP, 'list_help') as GuildHelpInfo[]).flatMap(({ idUser }) => player.server.actorOf(idUser) ?? []);
  // The delay keeps the removed member's request on the screen, so that the tap below is for a
  // request that the server no longer finds in the guild.
  player.world.gameLine.delay = 1000;
  removeMember(guild, askers[0]);
  await player.tap(HELP, 'list_help', 0, 'btnHelp');
  await player.wait(2000);
  expect([player.tips(), player.gains()]).toEqual([['That request no longer needs your help.'], {}]);
  expect([player.items(HELP, 'list_help').length, player.hasDot(HELP, 'flag_tab0')]).toEqual([askers.length - 1, true]);

  // The first asker has left already. With the rest gone too, nobody is left to help, and the
  // player's own requests are all made, so nothing keeps the dot on.
  for (const asker of askers.slice(1)) removeMember(guild, asker);
  tellPeople(player.server, guild);
  await player.until(() => !player.hasDot(HELP, 'flag_tab0'));
});

road('its dot goes out when all is asked, given and claimed', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnGuildHelp');
  expect(player.hasDot(HELP, 'flag_tab0')).toBe(true);
  await makeAllRequests(player);
  // Three helps are enough for the box. The dot then goes out although further helps could still
  // be bought with diamonds.
  for (let i = 0; i < 3; i++) await player.tap(HELP, 'list_help', 0, 'btnHelp');
  await player.tap(HELP, 'box_eft0');
  expect(player.gains()).toEqual({ [Item.contribution]: 45, [Item.gold]: 20_000 });
  await player.until(() => !player.hasDot(HELP, 'flag_tab0'));
  await player.close(HELP);
  expect(player.hasDot('WndGuildMain', 'FlagHelp')).toBe(false);
});
