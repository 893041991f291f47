import type { ColorMatrix } from '#platform/display/DisplayObject';

/** Removes all colour; `brightness` 1 keeps the brightness. */
function grey(brightness: number): ColorMatrix {
  const row = [0.3 * brightness, 0.59 * brightness, 0.11 * brightness, 0, 0];
  return [...row, ...row, ...row, 0, 0, 0, 1, 0];
}

/** Keeps the colours and darkens them; `brightness` 1 changes nothing. */
function dark(brightness: number): ColorMatrix {
  return [brightness, 0, 0, 0, 0, 0, brightness, 0, 0, 0, 0, 0, brightness, 0, 0, 0, 0, 0, 1, 0];
}

/** Colour filters for what is over, locked or beaten. */
export const colourConstants = {
  /** Sign-in days whose reward is taken. */
  SIGNIN_TBL_COLOR_FILTER: dark(0.6),
  SHOP_GOODS_SELL_OUT_COLOR_FILTER: grey(0.9),
  /** Adventures that are still locked. */
  ADVENTURE_TBL_COLOR_FILTER: grey(0.8),
  /** Bosses that are still locked. */
  HEROIC_ROLE_FILTER: dark(0.25),
  /** The figure of a beaten player. */
  SERVER_PK_ROLE_FILTER: grey(0.8),
  /** The orb of a beaten player's god weapon. */
  SERVER_PK_BALL_FILTER: grey(0.8),
  /** God weapons that are not activated. */
  GOD_WEAPON_DARK: dark(0.4),
};
