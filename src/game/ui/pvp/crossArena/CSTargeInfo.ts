import type { ICardMP } from '#game/model/ICardMP';
import type { PlayerInfo } from '#game/model/PlayerInfo';

/** An opponent in the cross-server arena, with the heroes of his defence. */
export class CSTargeInfo implements ICardMP {
  id = 0;
  name = '';
  power = 0;
  /** The opponent's server; 0 for a robot. */
  gs_id = 0;
  look_face = 0;
  growthVip = 0;
  nHeadFrame = 0;
  nNameFrame = 0;
  medalLev = 0;
  /** The hero whom the opponent has chosen as his figure, and the god weapon beside that hero. */
  nFacadeCard = 0;
  nSkinId = 0;
  god_weapon_type = 0;
  god_weapon_star = 0;
  arrCard: readonly { card_type: number; card_lev: number; card_star: number; pos: number }[] = [];

  /** Robots come as `PlayerInfo`. This converts them, so that they can be shown like other opponents. */
  static of(target: CSTargeInfo | PlayerInfo): CSTargeInfo {
    if (target instanceof CSTargeInfo) return target;
    const { id, name, power, growthVip, nHeadFrame, nNameFrame, medalLev, nFacadeCard, nSkinId } = target;
    return Object.assign(new CSTargeInfo(), {
      id,
      name,
      power,
      growthVip,
      nHeadFrame,
      nNameFrame,
      medalLev,
      nFacadeCard,
      nSkinId,
      look_face: target.lookface,
      god_weapon_type: target.u32FacadeCardGodWeapon,
      god_weapon_star: target.u8nFacadeCardGodWeaponStar,
      arrCard: target.CardList.map(({ card_type, lev, star, pos }) => ({ card_type, card_lev: lev, card_star: star, pos })),
    });
  }

  get idCardType(): number {
    return this.nFacadeCard;
  }
}
