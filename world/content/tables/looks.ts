import type { s_ani_key_item } from '#game/data/tables/s_ani_key';
import { actions } from '../../anim/body/actions';
import { type CastName, cast } from '../figures/cast';
import type { Figure } from '../figures/Figure';
import { strikeOf } from '../skills/strikes';
import { eudemons, heroes, monsters } from './heroes';
import { outfits } from './outfits';
import { type Documents, table } from './table';

const everybody = { ...monsters, ...heroes, ...eudemons, ...outfits };

/** Figures are drawn larger than the places of a line-up are wide. */
const scaleOf = (look: CastName): number => 0.74 * ((cast[look] as Figure).scale ?? 1);

const roles = Object.fromEntries(
  Object.entries(everybody).map(([id, { look }]) => [
    id,
    { look, scaleMap: scaleOf(look), scaleUID: 1.6, scaleUID2: 1.3, strike: strikeOf[look] },
  ]),
);

const skeletons = Object.keys(cast).flatMap((look) =>
  Object.keys(actions).map((action) => ({
    look,
    action,
    img: `${look}_tex_png`,
    json: `${look}_tex_json`,
    bin: `${look}_ske_dbbin`,
  })),
);

export const lookTables: Documents = {
  ...table<s_ani_key_item & { look: string; action: string }>('s_ani_key', ['look', 'action'], skeletons),
  roleInfo_json: { roles, godWeapons: {} },
};
