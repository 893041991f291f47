/** What the windows and the red dot of the mist illusion need to know about the player. */

import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitTest } from '#game/model/bits';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { PlayerFlag } from '#wire/PlayerFlag';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

export type MistData = (typeof ZX_GLOBAL.MistIllusionData)[number];

export const isMistOpened = (): boolean => BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), PlayerFlag.mistIllusionOpen);
export const firstMistMap = (): number => s_sgmap.Ins.GetBeginMapId(MapType.mistIllusion);
export const mistDataOf = (mapId: number): MistData | undefined => ZX_GLOBAL.MistIllusionData[mapId];
export const ticketTypes = (): number[] => Object.values(ZX_GLOBAL.MistIllusionData).map(({ costitem }) => costitem);
export const ticketsFor = ({ costitem }: MistData): number => amountHeld(costitem);
export const hasVipFor = ({ needvip }: MistData): boolean => ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) >= needvip;

/** Only the first map has free entries. */
export const GetFreeFightNum = (mapId: number): number =>
  mapId === firstMistMap() ? ZXActivityMapMgr.Ins.triesLeft(MapType.mistIllusion) : 0;

/** Whether the player has a free entry or holds a ticket. */
export function canEnter(mapId: number): boolean {
  const data = mistDataOf(mapId);
  return GetFreeFightNum(mapId) > 0 || (!!data && !!s_sgmap.Ins.Query(mapId) && ticketsFor(data) > 0);
}

/** Whether an event about progress on maps concerns the mist illusion. */
export const concernsMist = ({ data: mapTypes }: Heard<'mapProgressChanged'>): boolean => !!mapTypes?.includes(MapType.mistIllusion);
