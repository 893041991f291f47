import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { GetTime } from '#platform/time/clock';
import type { RecordOf } from '#wire/layout';
import type { parsePlayerInfoAdd } from '#wire/MsgT7VQ2';
import type { ICardMP } from './ICardMP';
import { PlayerCard } from './PlayerCard';

type Record = RecordOf<(typeof parsePlayerInfoAdd)['body']>;

/** The details of another player, with the heroes of the formation that was requested. */
export class PlayerInfo implements ICardMP {
  id = 0;
  name = '';
  lookface = 0;
  lev = 0;
  vip = 0;
  growthVip = 0;
  power = 0;
  /** The position in the arena, from 1. */
  pk_pos = 0;
  /** His server. */
  gs_id = 0;
  maxMapId = 0;

  szLeagueName = '';
  leagueJob = 0;

  month_card_expire_time = 0;
  forever_card = 0;

  /** The hero who represents him, with star, god weapon and skin. */
  nFacadeCard = 0;
  nFacadeCardStar = 0;
  u32FacadeCardGodWeapon = 0;
  u8nFacadeCardGodWeaponStar = 0;
  nFacadeCardSkinId = 0;

  artifactType = 0;
  medalLev = 0;
  nHeadFrame = 0;
  nNameFrame = 0;

  style = 0;
  u32FomationHpPercent = 0;
  readonly CardList: PlayerCard[] = [];

  /** When the record arrived, on the engine clock. */
  readonly time = GetTime();

  constructor({ cards, pk_pos, ...values }: Partial<Record> = {}) {
    Object.assign(this, values);
    // The server counts positions from 0.
    this.pk_pos = (pk_pos ?? -1) + 1;
    this.CardList = (cards ?? []).map((card) => Object.assign(new PlayerCard(), card));
  }

  get idCardType(): number {
    return this.nFacadeCard;
  }
  get nSkinId(): number {
    return this.nFacadeCardSkinId;
  }

  get is_month_card(): boolean {
    return this.month_card_expire_time > TimeSeviceGet.Ins.NowSec;
  }
  get is_forever_card(): boolean {
    return this.forever_card === 1;
  }

  /** The hero with the most stars. If there are several, the last of them. */
  GetMaxStarCard(): PlayerCard | undefined {
    return this.CardList.reduce<PlayerCard | undefined>((best, card) => (best && best.star > card.star ? best : card), undefined);
  }
}
