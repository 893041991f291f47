import type { ICacheAble } from '#core/base/CacheMgr';
import { fillGiven } from '#core/host/given';
import type { BattleReportPosItem, IBattleReportPos } from './BattleReportPosInfo';
import type { LocalBtlSet } from './IBattleReport';

/** A fighter as he enters the fight. */
export class BattleCard implements BattleReportPosItem, IBattleReportPos, ICacheAble, LocalBtlSet {
  /** The card's number in the report, from 0. */
  id = 0;
  mCardType = 0;
  /** The card's position in its own formation. */
  pos = 0;
  mHp = 0;
  mMP = 0;
  mMaxHP = 0;
  mMaxMP = 0;
  mCaptainType = 0;
  /** Bosses are drawn larger. */
  isBoss = 0;
  rating = 0;
  /** If it is empty, the name of the card is used. */
  capName = '';
  nMaxRagePoint = 0;
  nInitRagePoint = 0;

  // From the player's side information and the extensions.
  evolutionNum = 0;
  superEvolutionNum = 0;
  awakeId = 0;
  soulLev = 0;
  goldenLev = 0;
  destinyLev = 0;
  destinyShape = 0;
  dressId = 0;
  titleId = 0;
  toptenzPos = 0;
  lev = 0;
  star = 0;
  clergyLev = 0;
  nGodWeapon = 0;
  nGodWeaponStar = 0;
  /** The card whose look it wears. */
  nCardSkin = 0;

  /** Another unit has called it during the fight. */
  isCallee = false;
  /** The fallen fighter whose position a summoned one has taken. */
  replaced: BattleCard | undefined = undefined;

  Reset(): void {
    Object.assign(this, blank);
  }

  SetRawData(raw: object): void {
    fillGiven<BattleCard>(this, blank, raw);
  }

  CAOnRelease(): void {
    this.Reset();
  }
}

/** The values of a card before anything is known about it. */
const blank = new BattleCard();
