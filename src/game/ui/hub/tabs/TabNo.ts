/** The tabs at the bottom of the main screens. The whole game uses these numbers. */
export const TabNo = { fight: 0, heroes: 1, adventure: 2, city: 3, eudemons: 4, bag: 5, trials: 6 } as const;
