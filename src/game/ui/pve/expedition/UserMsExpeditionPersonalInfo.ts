import { CardInfo } from '#game/model/CardInfo';
import type { RecordOf, ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgCommon';
import { MSLoanCardInfo, sketchHero } from './MSLoanCardInfo';

export type TeamRecord = ValueOf<typeof wire.parseUserExpeditionCard.body>;

/** One of the player's heroes in the expedition. He keeps the level with which he set out, even if the crystal has raised him since. */
class TeamHero extends CardInfo {
  protected override get lentLev(): number {
    return 0;
  }
}

/** The heroes who take part in the expedition, slot by slot, and their remaining HP. The same team fights in both difficulties. */
export class UserMsExpeditionPersonalInfo {
  /** The hero in each slot; 0 for an empty one. */
  idCard: readonly number[] = [];
  idHireCard = 0;
  idHireUser = 0;
  bLockCard = false;
  bLockEudemon = false;
  readonly mUserLCInfo = new MSLoanCardInfo();
  private CardInfo: readonly CardInfo[] = [];
  private record?: TeamRecord;

  SetData(record: TeamRecord): this {
    const { idCard, u32CardType, u16Lev, u8Star, i64Battlepower } = record;
    this.record = record;
    this.idCard = idCard;
    this.idHireCard = record.idHireCard;
    this.idHireUser = record.idHireUser;
    this.bLockCard = record.bLockCard === 1;
    this.bLockEudemon = record.bLockEudemon === 1;
    this.mUserLCInfo.SetData(record.hired);
    this.CardInfo = idCard.map((id, n) => sketchHero(new TeamHero(id), u32CardType[n], u16Lev[n], u8Star[n], i64Battlepower[n]));
    return this;
  }

  /** Reads the team from the record of a difficulty, which contains it too. */
  SetLocalData(record: RecordOf<typeof wire.expedition>): this {
    return this.SetData(record);
  }

  GetCardInfo(id: number): CardInfo | undefined {
    if (!(id > 0)) return undefined;
    return id === this.idHireCard ? this.mUserLCInfo : this.CardInfo.find(({ idCard }) => idCard === id);
  }

  GetHp(id: number): number {
    if (!id || !this.record) return 0;
    return id === this.idHireCard ? this.record.nHireCardHp : (this.record.nCardHp[this.idCard.indexOf(id)] ?? 0);
  }

  GetMaxHp(id: number): number {
    if (!this.record) return 0;
    return id === this.idHireCard ? this.record.nHireCardMaxHp : (this.record.nCardMaxHp[this.idCard.indexOf(id)] ?? 0);
  }

  GetIsHaveHire(): boolean {
    return this.idHireCard > 0 && this.idHireUser > 0;
  }

  IsOneDead(): boolean {
    return this.hpOfAll().includes(0);
  }

  IsAllDead(): boolean {
    return this.IsOneDead() && !this.hpOfAll().some((hp) => hp > 0);
  }

  /** The health of all heroes in the team; empty until the team has been confirmed. */
  private hpOfAll(): number[] {
    if (!this.bLockCard || !this.idCard.some(Boolean)) return [];
    return [...this.idCard, this.idHireCard].filter(Boolean).map((id) => this.GetHp(id));
  }
}
