import { expect } from 'vitest';
import { ReportMgr } from '#game/battle/ReportMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { getWnd } from '#game/ui/getWnd';
import type { Actor } from '#world/game/Actor';
import { fightOffstage } from '#world/game/fight';
import { guardsOf } from '#world/game/guards';
import { lineUpOf } from '#world/game/lineUps';
import { mapOf } from '#world/game/mapModes';
import { holdRecord } from '#world/game/replays';
import { road } from '#world/game/testing/road';

const MAP = 100002;

/** Gives a map a record with three fields, like those of the temple's maps. */
function threeFields(actor: Actor): void {
  const map = mapOf(actor.server, MAP);
  if (!map) return;
  const orders = [1, 2, 3].map((field) => {
    const pairing = { left: lineUpOf(actor), right: guardsOf(actor.server, map, field), field };
    return fightOffstage(actor.server, { mapId: MAP }, [pairing], { keep: false }).order;
  });
  holdRecord(actor, MAP, ...orders);
}

for (const [window, type] of [
  ['WndWarReportField', ReportType.ancientTemple],
  ['WndWarReportField2', ReportType.voidTower],
] as const)
  road(`${window} shows a field on each tab, and lets go of its reports`, { veteran: true, prepare: threeFields }, async (player) => {
    const reports = ReportMgr.Ins;
    reports.QueryReportMap(MAP);
    await player.until(() => !!reports.GetReportMapInfo(MAP));
    const { battleReport = 0, battleReport3 = 0 } = reports.GetReportMapInfo(MAP) ?? {};
    reports.QueryWarInfo(battleReport, type, MAP);
    await player.sees(window, 'own_name');
    expect([player.text(window, 'own_name'), player.text(window, 'round')]).toEqual([player.record.name, '1/20']);
    // For the void tower, the window has as many tabs as the map has fields.
    expect(player.shows(window, 'btnTab2')).toBe(type === ReportType.ancientTemple);
    if (type === ReportType.ancientTemple) {
      await player.tap(window, 'btnTab2');
      expect(getWnd('WndWarReportField').GetReportID()).toBe(battleReport3);
    }
    await player.close(window);
    await player.until(() => !reports.GetBtl(battleReport) && !reports.GetBtl(battleReport3));
  });
