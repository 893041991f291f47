import { s_card, type s_card_item } from '#game/data/tables/s_card';

/** The player's entry for one hero of the handbook. */
export class UserCardHandBookInfo {
  private card?: s_card_item;

  constructor(
    readonly handBookId: number,
    /** Whether its reward has been claimed. */
    readonly bRecvFlag: boolean,
    /** Whether the player has ever owned the hero. */
    readonly bActiveFlag: boolean,
  ) {}

  get CardInfo(): s_card_item | undefined {
    return (this.card ??= s_card.Ins.QueryHandbook(this.handBookId));
  }

  get cardType(): number {
    return this.CardInfo?.sk_id ?? 0;
  }

  get Camp(): number {
    return this.CardInfo?.sk_camp ?? 0;
  }
}
