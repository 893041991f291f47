import type { ColorMatrix } from '#platform/display/DisplayObject';

/** Grey at this brightness. */
function grey(brightness: number): ColorMatrix {
  const row = [0.3 * brightness, 0.59 * brightness, 0.11 * brightness, 0, 0];
  return [...row, ...row, ...row, 0, 0, 0, 1, 0];
}

/** The colours as they are, at this brightness. */
function dark(brightness: number): ColorMatrix {
  return [brightness, 0, 0, 0, 0, 0, brightness, 0, 0, 0, 0, 0, brightness, 0, 0, 0, 0, 0, 1, 0];
}

/** Looks of things that are over, locked or beaten. */
export const colourConstants = {
  /** Claimed and still waiting sign-in days. */
  SIGNIN_TBL_COLOR_FILTER: dark(0.6),
  SHOP_GOODS_SELL_OUT_COLOR_FILTER: grey(0.9),
  /** Adventures that are still closed. */
  ADVENTURE_TBL_COLOR_FILTER: grey(0.8),
  /** Bosses that are still locked. */
  HEROIC_ROLE_FILTER: dark(0.25),
  /** The figure of a beaten player. */
  SERVER_PK_ROLE_FILTER: grey(0.8),
  /** And his god weapon's ball. */
  SERVER_PK_BALL_FILTER: grey(0.8),
  /** God weapons that are not activated. */
  GOD_WEAPON_DARK: dark(0.4),
};
