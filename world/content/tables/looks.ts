import type { s_ani_key_item } from '#game/data/tables/s_ani_key';
import { actions } from '../../anim/body/actions';
import type { FeatureContent } from '../FeatureContent';
import type { Figure } from '../figures/Figure';
import { strikeOf } from '../skills/strikes';
import { type Documents, table } from './table';

type Looks = Readonly<Record<string, string>>;

/** The scale of figures in a line-up, because they are drawn wider than its places. */
const SCALE = 0.74;

/** The name of the figure for each id. */
export const looksOf = ({ fighters = {}, looks }: FeatureContent): Looks => ({
  ...Object.fromEntries(Object.entries(fighters).map(([id, { look }]) => [id, look])),
  ...looks,
});

/** The documents that assign figures to heroes and eudemons, and that list the files of the `added` figures. */
export function lookTables(looks: Looks, figures: Readonly<Record<string, Figure | undefined>>, added: readonly string[]): Documents {
  const strikes: Readonly<Record<string, unknown>> = strikeOf;
  const roles = Object.entries(looks).map(([id, look]) => {
    const figure = figures[look];
    if (!figure) throw new Error(`there is no figure "${look}" for ${id}`);
    return [id, { look, scaleMap: SCALE * (figure.scale ?? 1), scaleUID: 1.6, scaleUID2: 1.3, strike: strikes[look] }];
  });
  const skeletons = added.flatMap((look) =>
    Object.keys(actions).map((action) => ({
      look,
      action,
      img: `${look}_tex_png`,
      json: `${look}_tex_json`,
      bin: `${look}_ske_dbbin`,
      ...(figures[look]?.awakened && { subImg: { 1: `${look}_awake_tex_png` } }),
    })),
  );
  return {
    ...table<s_ani_key_item & { look: string; action: string }>('s_ani_key', ['look', 'action'], skeletons),
    roleInfo_json: { roles: Object.fromEntries(roles) },
  };
}
