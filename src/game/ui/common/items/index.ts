/** Everything that `item` offers. */

export { ItemTbl as Tbl } from './ItemTbl';
export * from './icons';
export * from './labels';
export { ShowGemItemRotation } from './marks';
export { GetItemImgInfo } from './pictures';
export * from './smallIcons';
export { ShowItemTip } from './tips';
