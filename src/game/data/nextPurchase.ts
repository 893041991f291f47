/** The number of the next purchase in a table of prices, from 1. The price of the `last` row holds for all later purchases. */
export const nextPurchase = (bought: number, last: number): number => (last ? Math.min(bought + 1, last) : bought + 1);
