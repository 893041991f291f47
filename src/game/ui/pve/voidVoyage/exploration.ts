/** The level of void voyages, and the pictures of their qualities. */

import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_void_explore_lev } from '#game/data/tables/s_void_explore_lev';
import { MapType } from '#wire/MapType';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

const HIGHEST_WITH_PICTURES = 11;
const LEAST_STOP_QUALITY = 2;

/** The number in the names of a quality's pictures. Two qualities share a picture; 0 if there is none. */
export const GetRealBG = (quality: number): number => (quality >= 1 && quality <= HIGHEST_WITH_PICTURES ? Math.ceil(quality / 2) : 0);

export const voidStarOf = (quality: number): string => `ywtybg001_${GetRealBG(quality) + 1}_png`;

export const floorsPassed = (): number =>
  s_sgmap.Ins.numberOf(ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.voidTower), MapType.voidTower);

/** The voyages of the void open with a certain map of the void tower. */
export const hasVoidVoyages = (): boolean =>
  ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.voidTower) >= s_config.Ins.QueryVal('VOID_EXPLORE_OPEN_HOLY_MAP');

const reachedLevel = () => s_void_explore_lev.Ins.QueryAll().findLast(({ sk_pass }) => sk_pass <= floorsPassed());

export const ExploreLev = (): number => reachedLevel()?.sk_id ?? 1;

export const ExploreQua = (): number => Math.max(LEAST_STOP_QUALITY, reachedLevel()?.sk_quality ?? 0);
