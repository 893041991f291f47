import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightPlayer } from '#world/game/fight';
import { playerPart } from '#world/game/parts';
import { framesOfReport, reportLists } from '#world/game/replays';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';

const CONTESTS: Readonly<Record<number, { mapType: number; form: readonly number[] }>> = {
  [Ranking.contest]: { mapType: MapType.contest, form: [FormType.main] },
  [Ranking.contest3v3]: { mapType: MapType.contest3v3, form: [FormType.contest1, FormType.contest2, FormType.contest3] },
};

/** The report of the player's last contest, by map type. */
const lastReports = playerPart('pvp/contests', (): Record<number, number> => ({}));

/** Friendly fights. They cost nothing and bring nothing, but can be replayed and shared. */
export const rules = (): Feature => ({
  adds: [reportLists.add(({ players }) => players.flatMap((player) => (isResident(player) ? [] : Object.values(lastReports.of(player)))))],
  answers: [
    answerCase(wire.CreatePKReq, 'type', [Ranking.contest, Ranking.contest3v3], (session, { idTarget, type }) => {
      const { mapType, form } = CONTESTS[type];
      lastReports.of(session.player)[mapType] = fightPlayer(session, idTarget, type, { form, keep: true }).idReport;
    }),
    answer(wire.CreateContestShareReportReq, tellLastReport, (session, { share }) => session.send(wire.parseContestShareRet, { share })),
  ],
});

/** For sharing, the client only needs the report's id. For a replay it needs the report first. */
function tellLastReport(session: Session, { mapType, share }: RequestOf<typeof wire.CreateContestShareReportReq>): void {
  const idReport = lastReports.of(session.player)[mapType];
  const frames = framesOfReport(session.server, idReport);
  refuseUnless(frames, `no contest of map type ${mapType} is kept`);
  if (!share) for (const frame of frames) session.sendFrame(frame);
  session.send(wire.parseContestShareRet, { suc: 1, share, idReport });
}
