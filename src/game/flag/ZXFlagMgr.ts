import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { Events } from '#platform/events/GameEvent';
import { guarded } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { AchieveFlag } from './AchieveFlag';
import { ActInfoFlag } from './ActInfoFlag';
import { ActLevGiftFlag } from './ActLevGiftFlag';
import { ActRecharge8dayFlag } from './ActRecharge8dayFlag';
import { AddMoneyFlag } from './AddMoneyFlag';
import { AdventureFlag } from './AdventureFlag';
import { AncientTempleFlag } from './AncientTempleFlag';
import { AuctionFlag } from './AuctionFlag';
import { BagFlag } from './BagFlag';
import { ChapterFlag } from './ChapterFlag';
import { ChatFlag } from './ChatFlag';
import { ClergyFlag } from './ClergyFlag';
import { CrystalSlotFlag } from './CrystalSlotFlag';
import { DailyBattleFlag } from './DailyBattleFlag';
import { DailyFirstLoginTimeFlag } from './DailyFirstLoginTimeFlag';
import { ElementTowerFlag } from './ElementTowerFlag';
import { EquipFlag } from './EquipFlag';
import { EudemonFlag } from './EudemonFlag';
import { ExchangeFlag } from './ExchangeFlag';
import { FriendFlag } from './FriendFlag';
import { FusionTempleFlag } from './FusionTempleFlag';
import { flagSet } from './flagSet';
import { GetCardTypeFirstTimeFlag } from './GetCardTypeFirstTimeFlag';
import { GodKingContractFlag } from './GodKingContractFlag';
import { GodWeaponFlag } from './GodWeaponFlag';
import { GodWeaponGemFlag } from './GodWeaponGemFlag';
import { GrowthFlag } from './GrowthFlag';
import { GuildFlag } from './GuildFlag';
import { HeroFlag } from './HeroFlag';
import { HeroicBiographyFlag } from './HeroicBiographyFlag';
import { HeroSaintFlag } from './HeroSaintFlag';
import { InviteFlag } from './InviteFlag';
import { KataFlag } from './KataFlag';
import { LeagueFlag } from './LeagueFlag';
import { LotteryActFlag } from './LotteryActFlag';
import { LotteryFlag } from './LotteryFlag';
import { LuckyRouletteFlag } from './LuckyRouletteFlag';
import { MagicLotteryFlag } from './MagicLotteryFlag';
import { MailFlag } from './MailFlag';
import { MineFlag } from './MineFlag';
import { MistIllusionFlag } from './MistIllusionFlag';
import { MonthSignFlag } from './MonthSignFlag';
import { MSExpeditionFlag } from './MSExpeditionFlag';
import { OpenNewFlag } from './OpenNewFlag';
import { PKCSFlag } from './PKCSFlag';
import { PKMasterFlag } from './PKMasterFlag';
import { PokerCardsFlag } from './PokerCardsFlag';
import { PVPFlag } from './PVPFlag';
import { RewardOrderFlag } from './RewardOrderFlag';
import { RobPkFlag } from './RobPkFlag';
import { RuneFlag } from './RuneFlag';
import { RuvelVipFlag } from './RuvelVipFlag';
import { SeekHelpFlag } from './SeekHelpFlag';
import { ServerPKGuessFlag } from './ServerPKGuessFlag';
import { ShareFlag } from './ShareFlag';
import { ShopFlag } from './ShopFlag';
import { StoneLotteryFlag } from './StoneLotteryFlag';
import { TalentFlag } from './TalentFlag';
import { TotemFlag } from './TotemFlag';
import { TreasureFlag } from './TreasureFlag';
import { TrialTowerAwardFlag } from './TrialTowerAwardFlag';
import { VipPrivilegeFlag } from './VipPrivilegeFlag';
import { VoidTowerAwardFlag } from './VoidTowerAwardFlag';
import { VoyageFlag } from './VoyageFlag';
import { WickedEquipFlag } from './WickedEquipFlag';
import { WishesFlag } from './WishesFlag';
import type { ZXFlagBase } from './ZXFlagBase';

/**
 * The order counts: each second the flags are computed from the last to the first, so a flag that reads others
 * hears at once of those behind it, and a second later of those before it.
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

/** Keeps the red dots up to date: whatever was marked since the last second is computed once. */
export class ZXFlagMgr {
  static get Ins(): ZXFlagMgr {
    return singleton(this);
  }

  private timerToUpdate?: ZXTimer;

  constructor() {
    Observer.addEventListener(Evt.relogin, this.ReloginClearData, this);
  }

  /** At the end of each login, when the model and the tables are there. */
  Init(): boolean {
    this.timerToUpdate?.stop();
    this.timerToUpdate = new ZXTimer(TICK);
    this.timerToUpdate.addEventListener(Events.TIMER, this.OnUpdate, this);
    this.timerToUpdate.start();
    for (const { Ins: flag } of inOrder()) guarded('red dots', () => flag.Init());
    return true;
  }

  /** The login record has been read. */
  FirstLogin(): void {
    ShopFlag.Ins.SetFirstAction(FIRST_SHOP_ACTION, true);
  }

  private OnUpdate(): void {
    for (const flag of [...flagSet].reverse()) if (flag.IsNeedUpdate()) guarded('red dots', () => update(flag));
  }

  private ReloginClearData(): void {
    this.timerToUpdate?.stop();
  }
}

const FIRST_SHOP_ACTION = 151;

function update(flag: ZXFlagBase): void {
  flag.DoUpdate();
  flag.UpdateDone();
}
