import { expect } from 'vitest';
import { UIMgr } from '#core/window/UIMgr';
import type { GuildMemberInfo } from '#game/ui/guild/home/guildRecords';
import { WND } from '#game/ui/windows';
import { GuildCode } from '#wire/GuildCode';
import { GuildJob } from '#wire/GuildJob';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import { residentsOf } from '#world/game/residents';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { addMember, guildOf, ownGuild, rankedGuilds, removeMember, standings } from '../home/guilds';
import { tellOwnGuild, tellPeople } from '../home/telling';
import { leadGuild, openGuild, openInGuild } from '../home/testing';

const [HOME, MEMBERS, CARD] = ['WndGuildMain', 'WndGuildMember', 'WndGuildAffair'];

/** No name that a player can choose needs more room. */
const WIDEST_NAME = 'W'.repeat(15);

const jobsOf = (player: Gamer) => (player.items(MEMBERS, 'list') as GuildMemberInfo[]).map(({ job }) => job);

async function manage(player: Gamer, row: number, affair: RegExp): Promise<void> {
  await player.tap(MEMBERS, 'list', row, 'btnAffair');
  await player.tap(CARD, affair);
}

road('a guild is founded and run', { level: 20, items: { [Item.diamonds]: 300 } }, async (player) => {
  await openGuild(player);
  await player.tap('WndGuildList', 'btnCreateGuild');
  await player.type('Pioneers', 'WndGuildCreate', 'EditGuildName');
  await player.tap('WndGuildCreate', 'check2');
  await player.tap('WndGuildCreate', 'BtnCreate');
  expect(await player.confirm()).toContain('Spend 200 diamonds to found Pioneers?');
  expect(player.gains()).toEqual({ [Item.diamonds]: -200 });

  await player.pass({ minutes: 1 });
  await player.sees(HOME, 'FlagRatify');
  await player.tap(HOME, 'btnGuildMember');
  await manage(player, 0, /Applications/);
  await player.tap('WndGuildMemberRatify', 'list', 0, 'btnYES');
  await player.tap('WndGuildMemberRatify', 'list', 0, 'btnNO');
  await player.tap('WndGuildMemberRatify', 'btnAgreeAll');
  await player.close('WndGuildMemberRatify');
  expect(player.text(MEMBERS, 'CurMember')).toBe('4/10');

  await player.tap(MEMBERS, 'btnMemberSort');
  await player.tap('WndGuildMemberSort', 'check1');
  await manage(player, 2, /Set job/);
  await player.tap('WndGuildJob', 'check0');
  await player.tap('WndGuildJob', 'btnYes');
  expect(jobsOf(player)).toEqual([0, 0, 100, 200]);
  await player.tap(MEMBERS, 'btnSetJob');
  await player.tap('WndGuildJobQuickSet', 'btnYes');
  expect(jobsOf(player)).toEqual([100, 99, 98, 200]);
  await manage(player, 1, /Remove/);
  await player.confirm();

  await player.tap(MEMBERS, 'btnSetPower');
  await player.tap('WndGuildRecruitSetUp', 'check1');
  await player.type('12', 'WndGuildRecruitSetUp', 'power');
  await player.tap('WndGuildRecruitSetUp', 'btnOK');
  await player.tap(MEMBERS, 'btnRecruit');
  await player.confirm();
  expect(player.tips().at(-1)).toBe('Your invitation has been posted.');
  await player.close(MEMBERS);

  await player.tap(HOME, 'btnAnnounce');
  for (const text of ['Meet at 8', '长'.repeat(43), 'Meet at dusk']) {
    await player.type(text, 'WndGuildAnnounce', 'Announce');
    await player.tap('WndGuildAnnounce', 'BtnOK');
  }
  expect(player.tips()).toEqual(['An announcement may not contain digits.', 'The announcement is too long.', 'Done.']);
  await player.tap(HOME, 'FamilyList');
  expect(player.text('WndGuildRank', 'list', -1)).toMatch(/13.*Pioneers/s);
  await player.close('WndGuildRank');

  await player.tap(HOME, 'btnGuildMember');
  await manage(player, 0, /Make leader/);
  await player.confirm();
  await player.relogin();
  await openGuild(player);
  await player.sees(HOME, /Meet at dusk/);
  await player.tap(HOME, 'btnGuildMember');
  await player.sees(MEMBERS, 'list', 2);
  expect(jobsOf(player)).toEqual([200, 98, 0]);
  expect([guildOf(player.session), player.gains()]).toMatchObject([{ neededPower: 120_000, needsApproval: false }, {}]);
});

road(
  'what others do meanwhile is seen: an applicant joins elsewhere, and a job is taken',
  { level: 30, prepare: leadGuild },
  async (player) => {
    const guild = ownGuild(player.session);
    const [rival, fellow] = residentsOf(player.server);
    removeMember(guildOf(fellow) ?? guild, fellow);
    addMember(guild, fellow);
    removeMember(guildOf(rival) ?? guild, rival);
    Object.assign(guild, { needsApproval: true, applicants: [rival.player.id] });
    for (const someone of [player.record, rival.player, fellow.player]) someone.name = WIDEST_NAME;
    await openInGuild(player, 'btnGuildMember');
    await player.picture('with wide names');
    await manage(player, 0, /Applications/);
    await player.sees('WndGuildMemberRatify', 'list', 0);
    await player.picture('with wide names');
    addMember(rankedGuilds(player.server)[0], rival);
    await player.tap('WndGuildMemberRatify', 'list', 0, 'btnYES');
    expect([player.tips(), player.items('WndGuildMemberRatify', 'list')]).toEqual([['That application is gone.'], []]);
    await player.close('WndGuildMemberRatify');

    await manage(player, 1, /Set job/);
    expect(player.text('WndGuildJob', 'job_num0')).toMatch(/^0/);
    standings.of(fellow.player).job = GuildJob.deputy;
    tellPeople(player.server, guild);
    await player.sees('WndGuildJob', 'job_num0', /^1/);
  },
);

road(
  'a member cannot do what his job forbids, and one who is fired is shown out',
  { level: 30, commands: ['joinguild'] },
  async (player) => {
    const bob = player.meet('bob', { veteran: true });
    const idBob = player.recordOf('bob').id;
    await openInGuild(player, 'btnGuildHall');
    const promotion = bob.say(wire.CreateMSGGUILD_SETUSERJOB_REQ, { idMember: player.record.id, job: GuildJob.deputy });
    expect(promotion.heard(wire.OnSETUSERJOBRet)).toEqual([{ code: GuildCode.noRight }]);
    expect(bob.say(wire.CreateSetMultJob, { jobs: [{ idMember: idBob, job: 200 }] }).heard(wire.OnSetMultJobRet)).toEqual([{ ok: 0 }]);
    bob.say(wire.CreateMSGGUILD_DELMEMBER_REQ, { idMember: player.record.id });
    await player.until(() => !player.windows.some((name) => name.startsWith('WndGuild')));
  },
);

/** They need no guild. */
const OPEN_TO_ALL = ['WndGuildList', 'WndGuildCreate', 'WndGuildRank', 'WndGuildMelting', 'WndGuildMeltingSelect'];
const OF_MEMBERS = Object.entries(WND).filter(([name]) => /^Wnd(Shop)?Guild/.test(name) && !OPEN_TO_ALL.includes(name));

road('whatever window of the guild is open, it closes for somebody who is no member any more', { veteran: true }, async (player) => {
  await openInGuild(player, 'g_guild_boss');
  await player.tap('WndGuildBossFight', 'btnFight');
  await player.sees('WndForm');
  const areOpen = () => OF_MEMBERS.flatMap(([name, id]) => (UIMgr.Ins.IsOpen(id) ? name : []));
  for (const [, id] of OF_MEMBERS) UIMgr.Ins.OpenWindow(id);
  await player.wait(1000);
  expect(areOpen().length).toBeGreaterThan(30);
  removeMember(ownGuild(player.session), player.session);
  tellOwnGuild(player.session);
  await player.wait(1000);
  expect(areOpen()).toEqual([]);
  player.tips();
  await player.tap('WndForm', 'btnSave');
  expect(player.tips()).toEqual(['Join a guild first.']);
});
