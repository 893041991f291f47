import { FormType } from '#wire/FormType';
import { detailsOf } from '#world/game/details';
import type { FeatureRoutes } from '#world/http/featureRoutes';

/** The web service that tells a client about the players of other servers. */
export const routes: FeatureRoutes = ({ games }) => ({
  '/cs_arena_card_info': (fields) => {
    const actor = games[0]?.world.actorOf(Number(fields.get('user_id')));
    if (!actor) return { code: 0 };
    const details = detailsOf(actor, FormType.defence);
    return {
      code: 1,
      user_info: {
        uid: details.id,
        name: details.name,
        battle_power: details.power,
        lookface: details.lookface,
        lookface_frame: details.nHeadFrame,
        growth_vip: details.growthVip,
        facade_card: details.nFacadeCard,
        medal_lev: details.medalLev,
        gs_id: details.gs_id,
        name_frame: details.nNameFrame,
        god_weapon_type: details.u32FacadeCardGodWeapon,
        god_weapon_star: details.u8nFacadeCardGodWeaponStar,
      },
      card_info: details.cards?.map(({ card_type, lev, star, pos }) => ({ card_type, card_lev: lev, star, pos })),
    };
  },
});
