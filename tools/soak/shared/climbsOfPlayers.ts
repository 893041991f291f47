import { SKILL_TYPES } from '#game/ui/guild/skills/skillRules';
import { Attr } from '#wire/Attr';
import { openActivity } from '#world/features/activity/frame/testing';
import { payPass } from '#world/features/activity/ladder/testing';
import { COMBAT_PASS, RAPID_FREE, WISH_PASS } from '#world/features/activity/passes/activities';
import { enrol, membership } from '#world/features/family/league/league';
import { openInFamily } from '#world/features/family/league/testing';
import { foundGuild } from '#world/features/guild/home/guilds';
import { leadGuild, openGuild } from '#world/features/guild/home/testing';
import { skillLevel } from '#world/features/guild/skills/rules';
import { Growth } from '#world/features/shop/growthVip/content';
import { countDeed, type Deed } from '#world/game/deeds';
import { reachGoal } from '#world/game/goals';
import type { Path } from '#world/game/testing/paths';
import { canTap } from '../players/RoadWalk';
import { type Climb, type Climbs, offeredIn, tryTap, type Way } from './climbsKit';

const MUCH = 1_000_000;
const LADDER = 'WndVipPrivilege';

/** A board with four skills, each on a tab. Their levels are rows of a table. */
const skills = (page: string, table: string): Pick<Climb, 'ways' | 'isAtTop'> => ({
  ways: SKILL_TYPES.map((type) => async (player, look) => {
    await player.tap(page, `btnTab${type}`);
    look();
    await tryTap(player, page, 'btnUp');
  }),
  isAtTop: ({ session, server }) =>
    SKILL_TYPES.every((sk_type) => !server.tables.row(table, { sk_type, sk_lev: skillLevel(session, sk_type) + 1 })),
});

/** Claims what these slots offer. */
const claim =
  (button: Path, slots: Path): Way =>
  async (player, look) => {
    if (!canTap(button)) return;
    look(offeredIn(slots));
    await player.tap(...button);
  };

/** Claims everything on a list. Some passes claim one track after the other. */
const claimAll =
  (page: string): Way =>
  async (player, look) => {
    look(offeredIn(...player.items(page, 'list').map((_, row): Path => [page, 'list', row])));
    const next = () => player.items(page, 'list').findIndex((_, row) => /^Claim(?!ed)/.test(player.text(page, 'list', row, 'btnGet')));
    for (let row = next(); row >= 0; row = next()) {
      await player.tap(page, 'list', row, 'btnGet');
      await player.closeRewards();
    }
  };

const pass = (actId: number, page: string, deed: Deed, buy: string, window: string): Climb => ({
  feature: 'activity/passes',
  start: { level: 20 },
  async open(player) {
    countDeed(player.session, deed, MUCH);
    await openActivity(player, actId);
  },
  ways: [
    claimAll(page),
    async (player, look) => {
      if (player.shows(page, buy)) {
        await player.tap(page, buy);
        await payPass(player, window);
      }
      await claimAll(page)(player, look);
    },
  ],
  isAtTop: (player) => player.items(page, 'list').every((_, row) => player.text(page, 'list', row, 'btnGet') === 'Claimed'),
});

export const climbsOfPlayers: Climbs = {
  'guild skills': {
    feature: 'guild/skills',
    start: { level: 30, prepare: (actor) => foundGuild(actor, 'Pioneers', { points: MUCH }) },
    async open(player) {
      await openGuild(player);
      while (player.shows('WndGuildMain', 'BtnGuildUp')) await player.tap('WndGuildMain', 'BtnGuildUp');
      await player.tap('WndGuildMain', 'btnGuildSkill');
    },
    ...skills('WndGuildSkill', 's_guild_skill'),
  },
  'family skills': {
    feature: 'family/skills',
    start: { level: 30, prepare: leadGuild },
    open: (player) => openInFamily(player, 'btnSkill'),
    ...skills('WndLeagueSkill', 's_league_skill'),
  },
  'glory in the family': {
    feature: 'family/glory',
    start: {
      level: 30,
      prepare(actor) {
        enrol(actor);
        membership.of(actor.player).points.total = MUCH;
      },
    },
    open: (player) => openInFamily(player, 'btnGlory'),
    ways: [
      async (player, look) => {
        await tryTap(player, 'WndFamilyHonor', 'btnUpgrade');
        await claim(['WndFamilyHonor', 'btnUpgradeAward'], ['WndFamilyHonor', 'g_upgradeAward'])(player, look);
      },
    ],
    isAtTop: (player) => player.shows('WndFamilyHonor', 'maxlevUp'),
  },
  'VIP levels': {
    feature: 'shop/vip',
    start: { level: 20, attributes: { [Attr.rechargedEMoney]: MUCH }, commands: ['pay 1'] },
    async open(player) {
      await player.tap('WndBattleInfo', 'btn_addEMoney');
      await player.tap('WndAddrmb', 'btnIntro');
    },
    ways: [claim(['WndAddrmb', 'btnAchiGift'], ['WndAddrmb', 'g_achi_gift'])],
    isAtTop: (player) => /VIP 15/.test(player.text('WndAddrmb', 'intro_title')) && !player.control('WndAddrmb', 'btnAchiGift').enabled,
  },
  'the growth VIP': {
    feature: 'shop/growthVip',
    start: {
      level: 80,
      prepare(actor) {
        for (const counter of Object.values(Growth)) reachGoal(actor, counter, MUCH);
      },
    },
    open: (player) => player.tap('WndBarrageTalkBattle', 'btnGrowthVip'),
    ways: [
      async (player, look) => {
        // The button claims what the conditions bring, and then leads to the next level.
        await claim([LADDER, 'btnOneKey'], [LADDER, 'g_conditions'])(player, look);
        await tryTap(player, LADDER, 'btnOneKey');
      },
    ],
    isAtTop: (player) => player.shows(LADDER, 'g_max'),
  },
  'the wish pass': pass(WISH_PASS, 'WndActWishFight', 'dailyPoints', 'btnGuildAdvance', 'WndTipWishFightBuy'),
  'the combat pass': pass(COMBAT_PASS, 'WndFightOrder', 'quickFight', 'btnGuildAdvance', 'WndTipWishFightBuy'),
  'the rapid pass': pass(RAPID_FREE, 'WndAct_RapidFight', 'quickFight', 'btnBuy', 'WndRewardOrderBuy'),
};
