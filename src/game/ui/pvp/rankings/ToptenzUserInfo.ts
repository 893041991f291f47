import { strFormat } from '#core/base/strings';
import type { ICardMP } from '#game/model/ICardMP';
import { GetTime } from '#platform/time/clock';
import type { RecordOf } from '#wire/layout';
import type { parseToptenzInfoUser } from '#wire/MsgCard2';

const NAME_WITH_SERVER = 560015578;
const SERVERS_A_GROUP = 1000;

/** "S2 Ada" for a player Ada on server 2002. */
export const nameWithServer = (idServer: number, name: string): string =>
  strFormat(NAME_WITH_SERVER, Math.max(idServer % SERVERS_A_GROUP, 1), name);

/** A player or a robot in a ranking, or among the opponents in the arena. */
export class ToptenzUserInfo implements ICardMP {
  /** The player's place, from 1. */
  pos = 0;
  /** The value by which the ranking is sorted: points, power, damage, or a map. */
  val = 0;
  /** In rankings of heroes or eudemons, which one is ranked. In the ranking of a boss, the points. */
  extData = 0;
  extData2 = 0;

  idRole = 0;
  name = '';
  lev = 0;
  battlePower = 0;
  lookface = 0;
  avatarUrl = '';
  qua = 0;
  vipLev = 0;
  growthVip = 0;
  guildName = '';
  GsId = 0;
  headFrame = 0;
  nNameFrame = 0;

  // The hero whom the player has chosen as his figure.
  cardType = 0;
  cardStar = 0;
  u32FacadeCardGodWeapon = 0;
  u8FacadeCardGodWeaponStar = 0;
  nFacadeCardSkinId = 0;

  // The ranked hero. Only in rankings of heroes.
  showCardLev = 0;
  showCardStar = 0;
  u32GodWeapon = 0;
  u8GodWeaponStar = 0;
  nCardSkinId = 0;

  // The ranked eudemon. Only in rankings of eudemons.
  eudemonAttrQua = 0;
  eudemonName = '';
  eudemonAwake = 0;
  eudemonScore = 0;

  likedTimes = 0;
  likedState = true;
  /** When the server has sent this row, in milliseconds of the engine's clock. */
  time = 0;

  /** Fills in a row from the server. Its places begin at 0. */
  parse({ pos = -1, card, eudemon, topType: _, ...values }: Partial<RecordOf<typeof parseToptenzInfoUser.body>>): this {
    return Object.assign(this, values, card, eudemon, { pos: pos + 1, time: GetTime() });
  }

  get idCardType(): number {
    return this.cardType;
  }
  get nSkinId(): number {
    return this.nFacadeCardSkinId;
  }
  get nRankSkinId(): number {
    return this.nCardSkinId;
  }

  NameByGS(): string {
    return nameWithServer(this.GsId, this.name);
  }
}
