/*
 * Fills three ranking dialogs with rewards: two rank guilds, one ranks players by damage. Each
 * class answers the same questions for BossRankWindow: who holds which place, what each place
 * earns, how the player stands and which notes to show. The guild rankings share one base class
 * and differ in their ranking, award table and texts, and their rewards depend on the guild job as
 * well as the place. The players' rewards depend on the batch of the awakened boss activity
 * instead.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { RankAwards } from '#game/data/bases/RankAwards';
import { s_guild_eudemon_boss_award } from '#game/data/tables/s_guild_eudemon_boss_award';
import { s_guild_job } from '#game/data/tables/s_guild_job';
import { s_hero_trial_award } from '#game/data/tables/s_hero_trial_award';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { clockText } from '#game/data/timeOfDay';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Ranking } from '#wire/Ranking';
import { shownCondition, testedValue } from '../rankings/conditions';
import { type Prize, prizeOf } from '../rankings/PrizeTbl';
import { type BossPlace, BossRankWindow, bossRankParts, jobTabOf, type Standing } from './BossRankWindow';
import { DAMAGE_RECORD } from './yearBosses';

const UNKNOWN_GUILD = 21000112;
const NOT_RANKED = 10000385;
const SERVER_AND_NAME = 420000237;
const DAMAGE = 22000083;
const PLAYER = 22000086;
/**
 * The first entry holds the ids of the notes in the order shown, the second the id of the
 * condition text, into which prizes puts the number a place needs.
 */
const [TRIAL_NOTES, TRIAL_NEEDS] = [[22000072, 22000073], 22000071];
const [HARM_NOTES, HARM_NEEDS] = [[22000081, 22000082], 22000080];
const OWN_DAMAGE = 10000390;
const PAID_AT = 10000391;
const DAMAGE_NEEDS = 22000084;
const PLAYERS_LISTED = 10;

/** Guilds are ranked, and each job has its own reward. */
abstract class GuildRankWindow extends BossRankWindow {
  protected abstract get awards(): RankAwards;
  /** The id of the text that names a place's condition. */
  protected abstract readonly needs: number;

  protected places(): BossPlace[] {
    return ZXToptenzMgr.Ins.guildsOf(this.topType).map(({ pos, guildName, val }) => ({ pos, name: guildName, val }));
  }

  /**
   * The award table is keyed by place, so each key becomes a prize for exactly one place.
   * Object.keys gives whole-number keys in rising order but as strings, hence the Number. The gift
   * is looked up for the job that GetJob returns, so the result changes with it.
   */
  protected prizes(): Prize[] {
    const { awards } = this;
    const places = Object.keys(awards.QueryAll()).map(Number);
    return places.map((place) => ({
      from: place,
      to: place,
      gift: awards.QueryGift(place, this.GetJob()),
      needDesc: strFormat(this.needs, awards.Query(place)?.sk_limit_num ?? 0),
    }));
  }

  protected standing(place: number, value: number): Standing {
    const job = ZXGuildMgr.Ins.GetMyJob();
    // A value of 0 gives the text for an unknown guild even if the player is in one, and so does a
    // missing guild or an empty guild name.
    const name = (value && ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName) || strGet(UNKNOWN_GUILD);
    // The gift follows the player's own job, which jobTabOf turns into the key that the awards
    // use. It does not depend on GetJob, as the list of prizes does.
    return { name, job: s_guild_job.Ins.QueryName(job), gift: this.awards.QueryGift(place, jobTabOf(job)) };
  }
}

export class WndAct_HeroTrial extends GuildRankWindow {
  static get Ins(): WndAct_HeroTrial {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_HeroTrial;
  protected readonly topType = Ranking.heroTrialGuilds;
  protected readonly needs = TRIAL_NEEDS;

  protected get awards(): RankAwards {
    return s_hero_trial_award.Ins;
  }

  protected notes(): string[] {
    return TRIAL_NOTES.map((note) => strGet(note));
  }
}

export class WndAct_HeroHarm extends GuildRankWindow {
  static get Ins(): WndAct_HeroHarm {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_HeroHarm;
  protected readonly topType = Ranking.heroHarmGuilds;
  protected readonly needs = HARM_NEEDS;

  override OnInit(): void {
    // The base class sets itself up first, so the heading written below is the one that stays.
    super.OnInit();
    this.ui.b_type.text = strGet(DAMAGE);
  }

  protected get awards(): RankAwards {
    return s_guild_eudemon_boss_award.Ins;
  }

  protected notes(): string[] {
    return HARM_NOTES.map((note) => strGet(note));
  }
}

/**
 * Read anew at each call, because the activity's data can arrive or change later. Both prizes and
 * standing pass it on, so that the player's reward is looked for in the same batch as the listed
 * ones. Without the activity it is 0.
 */
const batch = (): number => ActInfoMgr.Ins.QueryActInfo(Act.awakenedBoss)?.u32Param5 ?? 0;

export class WndAct_HeroIndividualHarm extends BossRankWindow {
  static get Ins(): WndAct_HeroIndividualHarm {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_HeroIndividualHarm;
  protected readonly topType = Ranking.heroHarm;
  protected override readonly hasJobs = false;

  override OnInit(): void {
    super.OnInit();
    this.ui.b_type.text = strGet(DAMAGE);
    this.ui.nickname.text = strGet(PLAYER);
  }

  protected places(): BossPlace[] {
    // The place decides, not the position in the list: place 10 is kept and place 11 is dropped,
    // even if fewer than ten players remain.
    const best = ZXToptenzMgr.Ins.playersOf(this.topType).filter(({ pos }) => pos <= PLAYERS_LISTED);
    return best.map(({ pos, GsId, name, val }) => ({ pos, name: strFormat(SERVER_AND_NAME, GsId, name), val }));
  }

  protected prizes(): Prize[] {
    // The condition text and the tilde come after the spread, so they win over fields of the same
    // name from prizeOf.
    return s_pk_daypos_award.Ins.QueryAll(this.topType, batch()).map((row) => ({
      ...prizeOf(row),
      needDesc: strFormat(DAMAGE_NEEDS, MoneyFormate(shownCondition(row))),
      hasTilde: true,
    }));
  }

  protected standing(place: number, value: number): Standing {
    // The ranking's entry at this place tells the server. If there is none, as for a player
    // outside the ranking, the account's SELSVRID stands in.
    const server = ZXToptenzMgr.Ins.GetTUInfo(this.topType, place)?.GsId ?? ZXAccMgr.Ins.SELSVRID;
    const name = value ? strFormat(SERVER_AND_NAME, server, ZXComAttrMgr.Ins.Query(Attr.roleName, '')) : strGet(NOT_RANKED);
    // The gift depends on the place and on the damage, which testedValue prepares for the
    // comparison. If no row fits, the gift is 0.
    const reward = s_pk_daypos_award.Ins.FilterCond(this.topType, place, testedValue(this.topType, value), batch());
    // There are no jobs in this ranking, so the name fills that field too.
    return { name, job: name, gift: reward?.sk_gift ?? 0 };
  }

  protected notes(): string[] {
    // The player's damage comes from this activity and not from the ranking, so it can be shown
    // without a place. Without the record the damage reads as 0 and the time stays blank.
    const record = ActInfoMgr.Ins.QueryActInfo(DAMAGE_RECORD);
    return [strFormat(OWN_DAMAGE, MoneyFormate(record?.curPrg ?? 0)), strFormat(PAID_AT, record ? clockText(record.u32Param4) : '')];
  }
}

registerWindow('WndAct_HeroTrial', WndAct_HeroTrial, bossRankParts, DIALOG);
registerWindow('WndAct_HeroHarm', WndAct_HeroHarm, bossRankParts, DIALOG);
registerWindow('WndAct_HeroIndividualHarm', WndAct_HeroIndividualHarm, bossRankParts, DIALOG);
