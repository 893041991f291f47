/** Values of `gamePF`. */
export const [WECHAT, TIKTOK] = [1, 6];

/** The channel type of the game inside QQ. */
export const QQ_GAME = 451;
