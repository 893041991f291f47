/*
 * Keeps the results of the guild's red dots in fields and recomputes them by parts. An event
 * handler marks a Check and requests an update; DoUpdate then asks TestUpdateFlag about the parts
 * and fills the fields from the rules in guildDots. Melting and entrust are computed on every
 * update. FlagCache joins most of the fields into the dot of the entrance, and two marks for
 * windows already opened quieten the dots of skills and storage.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { FuncOpen } from '#game/flag/check';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { WishesFlag } from '#game/flag/rune/WishesFlag';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AchieveUpdater } from '#game/model/AchieveUpdater';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { commissionTypes } from '#game/ui/guild/help/commissions';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import * as dots from './guildDots';

/** The parts that can be computed alone. */
enum Check {
  /**
   * Stands for two fields, FlagPray and FlagCacheX; the other checks fill one field each.
   */
  main,
  hall,
  skills,
  storage,
  redPackages,
  boss,
  auction,
  help,
  battle,
  melting,
  entrust,
}

/** The items that melting costs. */
const MELTING_COSTS = [120, 121];

/** The red dots of the guild and its services. */
export class GuildFlag extends ZXFlagBase {
  static get Ins(): GuildFlag {
    return singleton(this);
  }

  /** A window that was opened once counts as seen for the rest of the run. */
  static readonly keptAtRelogin = ['_logSkillOnce', '_logStorageOnce'];

  /** Whether the player has no guild and may join one. */
  FlagCacheX = false;
  FlagRedPackage = false;
  FlagGuildBoss = false;
  FlagAuction = false;
  FlagHelp = false;
  FlagGuildBattle = false;
  FlagGuildMelting = false;
  FlagGuildEntrust = false;

  /** No rule sets these three. */
  private readonly FlagApply = false;
  private readonly FlagHall = false;
  private readonly FlagGuildPK = false;

  private FlagPray = false;
  private FlagHallBox = false;
  private FlagStorage = false;
  /** The types of the skills that can be raised. */
  private FlagSkill: readonly number[] = [];
  /**
   * Silences FlagSkillAll, while GetFlagSKill goes on reporting the single skills.
   */
  private _logSkillOnce = false;
  /**
   * Handed to storageCalls, which from then on wants an item that can be paid for and not just any
   * item.
   */
  private _logStorageOnce = false;

  /** The dot of the entrance, for members. */
  get FlagCache(): boolean {
    // A player without a guild gets false here even when FlagCacheX is true; that dot has to be
    // read from FlagCacheX itself.
    if (!FuncOpen(Func.guild) || !ZXGuildMgr.Ins.GetMyGuildInfo()) return false;
    // FlagPray and FlagStorage are not among the parts, so building and the storage do not light
    // the entrance.
    const ofHome = [this.FlagCacheX, this.FlagApply, this.GetFlagHall(), this.FlagGuildPK, this.FlagSkillAll, this.FlagRedPackage];
    const ofServices = [this.FlagAuction, this.FlagHelp, this.FlagGuildMelting, this.FlagGuildEntrust, WishesFlag.Ins.FlagCache];
    return [...ofHome, ...ofServices, this.FlagGuildBoss, this.FlagGuildBattle].includes(true);
  }

  get FlagSkillAll(): boolean {
    // The mark is read at each call, so the dot goes out as soon as it is set, before the next
    // update.
    return !this._logSkillOnce && this.FlagSkill.length > 0;
  }

  GetFlagSKill(type: number): boolean {
    return this.FlagSkill.includes(type);
  }

  GetFlagPray(): boolean {
    return this.FlagPray;
  }

  GetFlagHall(): boolean {
    return this.FlagHall || this.FlagHallBox;
  }

  GetFlagApply(): boolean {
    return this.FlagApply;
  }

  GetFlagGuildPK(): boolean {
    return this.FlagGuildPK;
  }

  GetFlagStorage(): boolean {
    return this.FlagStorage;
  }

  override Init(): boolean {
    Observer.addEventListenerGroup([Evt.serverTimeApplied, Evt.guildBattlePairingChanged], this.NotifyTimeSyn, this);
    Observer.addEventListenerGroup([Evt.guildRedPackagesChanged, Evt.guildRedPackageLogsChanged], this.NotifyRedPackage, this);
    Observer.addEventListenerGroup([Evt.guildSkillUpAnswered, Evt.guildSkillResetAnswered], this.NotifySkill, this);
    Observer.addEventListener(Evt.bagRecordChanged, this.OnItem, this);
    Observer.addEventListener(Evt.guildBossArrived, this.NotifyGuildBoss, this);
    Observer.addEventListener(Evt.guildTalentMeltAnswered, this.NotifyMelting, this);
    Observer.addEventListener(Evt.firstGuildRecord, this.FstSetGuildInfo, this);
    Observer.addEventListener(Evt.rankingArrived, this.NotifyBattle, this);
    // These costs are watched through AttrObser, apart from the bag event above, whose handler
    // looks at skill prices alone.
    for (const itemType of MELTING_COSTS) AttrObser.addEventListener(itemType, this.NotifyMelting, this);
    AchieveObserver.addEventListener(AchieveType.guildHelpBoxes, this.NotifyHelp, this);
    AchieveUpdater.Ins.RegAchieveType(commissionTypes(), this.NotifyEntrust, this);
    // This requests an update but marks no check itself. Melting and entrust are computed in it
    // regardless, the rest as far as TestUpdateFlag says so.
    this.OnNotifyToUpdate();
    return super.Init();
  }

  override Notify(): void {
    this.mark(Check.main);
  }

  NotifyAtItem(): void {
    this.mark(Check.hall);
  }

  NotifySkill(): void {
    this.mark(Check.skills);
  }

  NotifyRedPackage(): void {
    this.mark(Check.redPackages);
  }

  NotifyGuildBoss(): void {
    this.mark(Check.boss);
  }

  NotifyAuction(): void {
    this.mark(Check.auction);
  }

  NotifyHelp(): void {
    this.mark(Check.help);
  }

  NotifyBattle(): void {
    this.mark(Check.battle);
  }

  NotifyTimeSyn(): void {
    this.mark(Check.battle);
    this.mark(Check.boss);
  }

  NotifyMelting(): void {
    this.mark(Check.melting);
  }

  NotifyEntrust(): void {
    this.mark(Check.entrust);
  }

  /**
   * Nearly all the rules depend on the guild record, so its first arrival concerns every check.
   * They are marked together and followed by one request, instead of one request per check as with
   * mark.
   */
  FstSetGuildInfo(): void {
    this.SetUpdateFlagAll();
    this.OnNotifyToUpdate();
  }

  SetFlagSkillOnce(): void {
    this._logSkillOnce = true;
    this.mark(Check.skills);
  }

  SetFlagStorageOnce(): void {
    // Must be set before the update runs, because DoUpdate passes it to storageCalls.
    this._logStorageOnce = true;
    this.mark(Check.storage);
  }

  CheckMelting(): void {
    this.FlagGuildMelting = dots.mayMelt();
  }

  CheckEntrust(): void {
    this.FlagGuildEntrust = dots.commissionWaits();
  }

  override DoUpdate(): void {
    if (this.TestUpdateFlag(Check.main)) {
      this.FlagPray = dots.mayBuild();
      this.FlagCacheX = dots.mayJoin();
    }
    if (this.TestUpdateFlag(Check.battle)) this.FlagGuildBattle = dots.battleCalls();
    if (this.TestUpdateFlag(Check.skills)) this.FlagSkill = dots.raisableSkills();
    if (this.TestUpdateFlag(Check.storage)) this.FlagStorage = dots.storageCalls(this._logStorageOnce);
    if (this.TestUpdateFlag(Check.hall)) this.FlagHallBox = dots.hallBoxWaits();
    if (this.TestUpdateFlag(Check.redPackages)) this.FlagRedPackage = dots.redPackageWaits();
    if (this.TestUpdateFlag(Check.boss)) this.FlagGuildBoss = dots.bossWaits();
    // While IsIOSShopClose holds, FlagAuction is not written and keeps its value, which is false
    // from the start.
    if (this.TestUpdateFlag(Check.auction) && !gGameAdp.GetData().IsIOSShopClose()) {
      this.FlagAuction = FuncOpen(Func.guild) && AuctionFlag.Ins.GuildMail;
    }
    if (this.TestUpdateFlag(Check.help)) this.FlagHelp = dots.helpWaits();
    // These two run without asking TestUpdateFlag. NotifyMelting and NotifyEntrust therefore take
    // effect through the update they request, and any other request refreshes both fields as well.
    this.CheckMelting();
    this.CheckEntrust();
  }

  private OnItem({ data: itemType }: Heard<'bagRecordChanged'>): void {
    // Bag changes are frequent, so an item that no next skill level costs causes neither a mark
    // nor an update.
    if (dots.isSkillPrice(itemType)) this.NotifySkill();
  }

  private mark(check: Check): void {
    // The mark comes before the request, so that the update finds it however soon it runs.
    this.SetUpdateFlag(check);
    this.OnNotifyToUpdate();
  }
}
