import { s_sgmap } from '#game/data/tables/s_sgmap';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import type { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import { MapType } from '#wire/MapType';
import type { LeagueMapPass } from '../league/leagueRecords';

const COUNTED_PASSES = 5;
const PERCENT_A_PASS = 10;

/** By how many percent heroes hit harder on a map that the family has passed this often. */
export const buffOf = (passes: number): number => PERCENT_A_PASS * Math.min(passes, COUNTED_PASSES);

export const firstCampaignMap = (): number => s_sgmap.Ins.GetBeginMapId(MapType.leagueBattle);

export function showPasser(face: Component, name: Label, pass: LeagueMapPass): void {
  head.SetHead(face, tmpHeadParam.get().SetCardType(pass.nLookface).SetLev(pass.u16Lev).SetSvip(pass.u8Vip).SetPlayerID(pass.idUser));
  SetUserNameWithGrowthVip(name, pass.szName, pass.growthVip);
}
