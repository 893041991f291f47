/** The places at the foot of the main screens. Their numbers are known to the whole game. */
export const TabNo = { fight: 0, heroes: 1, adventure: 2, city: 3, eudemons: 4, bag: 5, trials: 6 } as const;
