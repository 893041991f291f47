const DIGIT_UNITS = ['', '十', '百', '千', '万', '十', '百', '千', '亿', '十', '百', '千', '万', '十', '百', '千', '亿'];

export const timeConstants = {
  /** Hours ahead of universal time where the servers stand. */
  TIME_ZONE: 8,
  /** The same by server group, for the groups that stand elsewhere. */
  GS_SERVER_TIME_ZONE: {} as Readonly<Record<number, number>>,

  // Words behind the parts of a date and of a duration: "2026-05-03 08h 05m 30s", "1d 02h 05m 30s".
  NIAN: '-',
  YUE: '-',
  RI: ' ',
  SHI: 'h ',
  FEN: 'm ',
  MIAO: 's',
  TIAN: 'd ',
  XIAOSHI: 'h ',
  FENZHONG: 'm ',

  /** The number of a day as a word in texts. */
  GET_DAY_DESC(value?: number): string {
    if (!value) return '0';
    if (value === 1) return '1';
    if (value === 2) return 'time';
    const digits = String(value);
    return [...digits].map((digit, i) => digit + (DIGIT_UNITS[digits.length - 1 - i] ?? '')).join('');
  },
};
