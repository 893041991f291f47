import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Events } from '#platform/events/GameEvent';
import { MINUTE_S } from '#platform/time/durations';
import { guarded } from '#platform/time/Ticker';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Answers } from './Answers';
import { ActInfoFlag } from './activity/ActInfoFlag';
import { ActRecharge8dayFlag } from './activity/ActRecharge8dayFlag';
import { AddMoneyFlag } from './activity/AddMoneyFlag';
import { LotteryActFlag } from './activity/LotteryActFlag';
import { LuckyRouletteFlag } from './activity/LuckyRouletteFlag';
import { MagicLotteryFlag } from './activity/MagicLotteryFlag';
import { MonthSignFlag } from './activity/MonthSignFlag';
import { PokerCardsFlag } from './activity/PokerCardsFlag';
import { RewardOrderFlag } from './activity/RewardOrderFlag';
import { StoneLotteryFlag } from './activity/StoneLotteryFlag';
import { TreasureFlag } from './activity/TreasureFlag';
import { DailyFirstLoginTimeFlag } from './DailyFirstLoginTimeFlag';
import { EudemonFlag } from './eudemon/EudemonFlag';
import { AuctionFlag } from './family/AuctionFlag';
import { LeagueFlag } from './family/LeagueFlag';
import { flagSet } from './flagSet';
import { EquipFlag } from './forge/EquipFlag';
import { GodWeaponFlag } from './forge/GodWeaponFlag';
import { GodWeaponGemFlag } from './forge/GodWeaponGemFlag';
import { GuildFlag } from './guild/GuildFlag';
import { ClergyFlag } from './hero/ClergyFlag';
import { CrystalSlotFlag } from './hero/CrystalSlotFlag';
import { FusionTempleFlag } from './hero/FusionTempleFlag';
import { GetCardTypeFirstTimeFlag } from './hero/GetCardTypeFirstTimeFlag';
import { GodKingContractFlag } from './hero/GodKingContractFlag';
import { HeroFlag } from './hero/HeroFlag';
import { HeroSaintFlag } from './hero/HeroSaintFlag';
import { LotteryFlag } from './hero/LotteryFlag';
import { TotemFlag } from './hero/TotemFlag';
import { AchieveFlag } from './hub/AchieveFlag';
import { BagFlag } from './hub/BagFlag';
import { ChapterFlag } from './hub/ChapterFlag';
import { KataFlag } from './kata/KataFlag';
import { OpenNewFlag } from './OpenNewFlag';
import { AdventureFlag } from './pve/AdventureFlag';
import { AncientTempleFlag } from './pve/AncientTempleFlag';
import { DailyBattleFlag } from './pve/DailyBattleFlag';
import { ElementTowerFlag } from './pve/ElementTowerFlag';
import { HeroicBiographyFlag } from './pve/HeroicBiographyFlag';
import { MineFlag } from './pve/MineFlag';
import { MistIllusionFlag } from './pve/MistIllusionFlag';
import { MSExpeditionFlag } from './pve/MSExpeditionFlag';
import { TrialTowerAwardFlag } from './pve/TrialTowerAwardFlag';
import { VoidTowerAwardFlag } from './pve/VoidTowerAwardFlag';
import { VoyageFlag } from './pve/VoyageFlag';
import { PKCSFlag } from './pvp/PKCSFlag';
import { PKMasterFlag } from './pvp/PKMasterFlag';
import { PVPFlag } from './pvp/PVPFlag';
import { ServerPKGuessFlag } from './pvp/ServerPKGuessFlag';
import { ExchangeFlag } from './rune/ExchangeFlag';
import { RobPkFlag } from './rune/RobPkFlag';
import { RuneFlag } from './rune/RuneFlag';
import { TalentFlag } from './rune/TalentFlag';
import { WickedEquipFlag } from './rune/WickedEquipFlag';
import { WishesFlag } from './rune/WishesFlag';
import { ActLevGiftFlag } from './shop/ActLevGiftFlag';
import { GrowthFlag } from './shop/GrowthFlag';
import { RuvelVipFlag } from './shop/RuvelVipFlag';
import { ShopFlag } from './shop/ShopFlag';
import { VipPrivilegeFlag } from './shop/VipPrivilegeFlag';
import { ChatFlag } from './social/ChatFlag';
import { FriendFlag } from './social/FriendFlag';
import { InviteFlag } from './social/InviteFlag';
import { MailFlag } from './social/MailFlag';
import { SeekHelpFlag } from './social/SeekHelpFlag';
import { ShareFlag } from './social/ShareFlag';
import type { ZXFlagBase } from './ZXFlagBase';

/**
 * The order matters: each second, the flags are updated from the last to the first. So a flag that reads others sees changes of those
 * behind it at once, and of those before it a second later.
 */
const inOrder = (): readonly { readonly Ins: ZXFlagBase }[] => [
  OpenNewFlag,
  AchieveFlag,
  LotteryFlag,
  PVPFlag,
  RobPkFlag,
  MailFlag,
  MineFlag,
  BagFlag,
  AuctionFlag,
  ShopFlag,
  MonthSignFlag,
  MSExpeditionFlag,
  ActInfoFlag,
  GrowthFlag,
  GuildFlag,
  LeagueFlag,
  SeekHelpFlag,
  InviteFlag,
  ShareFlag,
  AddMoneyFlag,
  ActLevGiftFlag,
  LotteryActFlag,
  PokerCardsFlag,
  RuvelVipFlag,
  FriendFlag,
  ChapterFlag,
  ClergyFlag,
  EquipFlag,
  TalentFlag,
  RuneFlag,
  HeroFlag,
  WishesFlag,
  ChatFlag,
  ActRecharge8dayFlag,
  VoyageFlag,
  FusionTempleFlag,
  EudemonFlag,
  DailyBattleFlag,
  AdventureFlag,
  CrystalSlotFlag,
  GetCardTypeFirstTimeFlag,
  VipPrivilegeFlag,
  TrialTowerAwardFlag,
  VoidTowerAwardFlag,
  DailyFirstLoginTimeFlag,
  LuckyRouletteFlag,
  PKMasterFlag,
  TreasureFlag,
  ElementTowerFlag,
  HeroicBiographyFlag,
  TotemFlag,
  PKCSFlag,
  HeroSaintFlag,
  StoneLotteryFlag,
  KataFlag,
  AncientTempleFlag,
  RewardOrderFlag,
  MagicLotteryFlag,
  GodWeaponFlag,
  MistIllusionFlag,
  GodWeaponGemFlag,
  ServerPKGuessFlag,
  WickedEquipFlag,
  ExchangeFlag,
  GodKingContractFlag,
];

const TICK = 1000;
/** What affects all flags: everything that opens functions. */
const COMMON_INPUTS = {
  attributes: [Attr.teamLevel, Attr.vipLevel, Attr.growthVipLevel, Attr.highestMap],
  events: [Evt.newDay, Evt.mapProgressChanged, Evt.guildLevelChanged],
};

/**
 * Keeps the red dots up to date: each second, the flags that have requested an update are computed. The same happens if a flag has asked
 * whether the player can pay for something, and the answer has changed.
 */
export class ZXFlagMgr {
  static get Ins(): ZXFlagMgr {
    return singleton(this);
  }

  private timerToUpdate?: ZXTimer;
  /** The last one in which all flags were updated because of the time, counted from 1970. */
  private minute = 0;
  private readonly answers = new Map<ZXFlagBase, Answers>();

  /** Called at the end of each login, when the model and the tables are there. */
  Init(): boolean {
    this.minute = thisMinute();
    this.timerToUpdate?.stop();
    this.timerToUpdate = new ZXTimer(TICK);
    this.timerToUpdate.addEventListener(Events.TIMER, this.OnUpdate, this);
    this.timerToUpdate.start();
    for (const { Ins: flag } of inOrder()) guarded('red dots', () => this.answersTo(flag).during(() => flag.Init()));
    AttrObser.addEventListenerGroup(COMMON_INPUTS.attributes, this.NotifyAll, this);
    Observer.addEventListenerGroup(COMMON_INPUTS.events, this.NotifyAll, this);
    Observer.addEventListener(Evt.serverTimeApplied, this.onTime, this);
    return true;
  }

  /** Called when the login record has been read. */
  FirstLogin(): void {
    ShopFlag.Ins.SetFirstAction(FIRST_SHOP_ACTION, true);
  }

  private OnUpdate(): void {
    for (const flag of [...flagSet].reverse()) {
      if (this.hasOtherAnswers(flag)) notifyAll(flag);
      if (flag.IsNeedUpdate()) guarded('red dots', () => this.update(flag));
    }
  }

  /** Whether no flag needs an update. */
  get IsSettled(): boolean {
    return !flagSet.some((flag) => flag.IsNeedUpdate() || this.hasOtherAnswers(flag));
  }

  private hasOtherAnswers(flag: ZXFlagBase): boolean {
    return this.answersTo(flag).areOutdated(amountHeld);
  }

  private update(flag: ZXFlagBase): void {
    const answers = this.answersTo(flag);
    if (flag.TestFlagAll()) answers.clear();
    answers.during(() => flag.DoUpdate());
    flag.UpdateDone();
  }

  private answersTo(flag: ZXFlagBase): Answers {
    const known = this.answers.get(flag) ?? new Answers();
    this.answers.set(flag, known);
    return known;
  }

  /** The server sends its time every 15 seconds, and at the start of each minute, which is when most things begin and end. */
  private onTime(): void {
    const minute = thisMinute();
    if (minute === this.minute) return;
    this.minute = minute;
    this.NotifyAll();
  }

  /** Called when a function may have opened, or something may have begun or ended, so that any dot may change. */
  private NotifyAll(): void {
    for (const flag of flagSet) notifyAll(flag);
  }

  ReloginClearData(): void {
    this.timerToUpdate?.stop();
    this.answers.clear();
  }
}

const FIRST_SHOP_ACTION = 151;

const thisMinute = () => Math.floor(TimeSeviceGet.Ins.NowSec / MINUTE_S);

function notifyAll(flag: ZXFlagBase): void {
  flag.SetUpdateFlagAll();
  flag.OnNotifyToUpdate();
}
