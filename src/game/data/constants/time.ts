const DIGIT_UNITS = '十百千万十百千亿十百千万十百千亿';

export const timeConstants = {
  /** The servers' time zone, in hours ahead of UTC. */
  TIME_ZONE: 8,
  /** Time zones of server groups in other regions, by group number. */
  GS_SERVER_TIME_ZONE: {} as Readonly<Record<number, number>>,

  // What follows each part of a date ("2026-05-03 08h 05m 30s") and of a duration ("1d 02h 05m 30s"): year, month, day, hour…
  NIAN: '-',
  YUE: '-',
  RI: ' ',
  SHI: 'h ',
  FEN: 'm ',
  MIAO: 's',
  TIAN: 'd ',
  XIAOSHI: 'h ',
  FENZHONG: 'm ',

  /** The number of a day, each digit followed by its Chinese unit: 100 gives "1百0十0". 2 has a word of its own. */
  GET_DAY_DESC(value?: number): string {
    if (!value) return '0';
    if (value === 1) return '1';
    if (value === 2) return 'time';
    const digits = String(value);
    return [...digits].map((digit, i) => digit + (DIGIT_UNITS[digits.length - 2 - i] ?? '')).join('');
  },
};
