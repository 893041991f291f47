/**
 * Small helpers that windows of every feature share.
 *
 * ```ts
 * if (MainCommon.CheckItemNum(100, price, true)) this.buy();
 * ```
 *
 * Tables and whatever is loaded before the windows take them from the files in `main/`, so as not to load all the others.
 */
export * as MainCommon from './main/index';
