const UNITS: Readonly<Record<string, number>> = { K: 1e3, M: 1e6, B: 1e9 };

/** Whether one of the texts holds this amount, perhaps in a short form that is rounded up or leaves little out. */
export const isNamedIn = (texts: readonly string[], amount: number): boolean =>
  texts
    .flatMap((text) => [...text.matchAll(/(\d+(?:\.\d+)?)([KMB]?)/g)])
    .some(([, figure, unit]) => {
      const size = UNITS[unit] ?? 1;
      const missing = amount - Number(figure) * size;
      return unit ? missing <= amount / 10 && missing > -size : !missing;
    });
