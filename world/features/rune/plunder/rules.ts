/*
 * Runs the plunder on the server. The player's part holds the chosen chip and the offered
 * opponent, and a plunder is accepted only with a chip chosen and against exactly that opponent.
 * Each fight leaves a record under `Ranking.talentRob`, and revenge starts from such a record.
 * Robberies suffered by the player wait as bare ages until the records are read, and are fought at
 * that moment.
 */
import { IsTalentChip } from '#game/data/itemKinds';
import type { s_talent_rob_item } from '#game/data/tables/s_talent_rob';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';
import { strengthened } from '#world/battle/health';
import { chipOf } from '#world/features/forge/talents/content';
import { talentType } from '#world/features/hero/talents/kinds';
import { addRecord, fightRecords, recordsOf } from '#world/features/pvp/arena/records';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf } from '#world/game/dice';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightOffstage, fightPlayer, refuseFight } from '#world/game/fight';
import { addToAttribute, attributeOf, canPay, packageOf, take } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import { playerPart } from '#world/game/parts';
import { residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { CHIP_CHANCES, CHIPS_AT_STAKE } from './content';
import { payTry, recoverTry, setTries, triesRecovered } from './tries';

export const plunderOf = playerPart('rune/plunder', () => ({
  chip: 0,
  idTarget: 0,
  /** Whether the player has had his free opponent since the login. */
  hasAsked: false,
  /** For each robbery still to be fought, how many hours ago it happened. They are fought when the player next opens his records. */
  robberiesDue: [] as number[],
}));

/** The factors by which the first robbers are stronger than usual, so that they win. */
const AMBUSH = { hp: 200, attack: 200 };

/** Players plunder talent chips from residents, and take revenge on those who have robbed them. */
export const rules = (): Feature => ({
  // `setTries` caps the number at the maximum of 5, and starts no recovery because the tries are
  // full.
  newPlayer: (actor) => setTries(actor, Number.POSITIVE_INFINITY),
  longTimePlayer(actor) {
    plunderOf.of(actor.player).robberiesDue = [30, 1];
  },
  upToDate: (actor) => setTries(actor, 0),
  // Clearing the flag gives the player one free draw per login. The opponent offered before stays
  // in place until then.
  atLogin(session) {
    plunderOf.of(session.player).hasAsked = false;
    tellChip(session);
  },
  adds: [triesRecovered.on(recoverTry), fightRecords.add(Ranking.talentRob, recordsWithRobberies)],
  answers: [
    answer(wire.CreateSetTalentInfotRes, chooseChip, tellChip),
    answer(wire.CreateMSGT7VQ_ROB_TARGET_REQ, drawTarget, tellTarget),
    answerCase(wire.CreatePKReq, 'type', Ranking.talentRob, plunder),
    answer(wire.CreateRobReventReq, takeRevenge, refuseFight),
  ],
});

const tellChip = (actor: Actor) => actor.send(wire.ParseTalentChipInfo, { chipItemType: plunderOf.of(actor.player).chip });
const tellTarget = (actor: Actor) => actor.send(wire.ParseTalentRobTargetInfo, { idTarget: plunderOf.of(actor.player).idTarget });

/**
 * Owning a single chip of the kind is enough to choose it, and none is spent here.
 */
function chooseChip(actor: Actor, { chipItemType }: RequestOf<typeof wire.CreateSetTalentInfotRes>): void {
  refuseUnless(IsTalentChip(chipItemType) && canPay(actor, [{ itemType: chipItemType, amount: 1 }]), `he has no chip ${chipItemType}`);
  plunderOf.of(actor.player).chip = chipItemType;
  tellChip(actor);
}

/** The residents who can be plundered: those of up to half the player's level, but at least the three weakest. */
function victimsFor({ server, player }: Actor): Actor[] {
  const level = attributeOf(player, Attr.teamLevel);
  // At level 50, residents up to level 25 qualify. The test on `place` means the weakest three
  // only as long as `residentsOf` lists the weakest first.
  return residentsOf(server).filter((one, place) => place < 3 || attributeOf(one.player, Attr.teamLevel) <= level / 2);
}

function drawTarget(actor: Actor): void {
  const own = plunderOf.of(actor.player);
  // Payment comes before the draw, so a player who can't pay keeps his present opponent.
  if (own.hasAsked) take(actor, [{ itemType: Item.diamonds, amount: actor.server.tables.setting('TALENT_ROB_REFRESH_COMSUME') }]);
  own.hasAsked = true;
  nextTarget(actor);
}

function nextTarget(actor: Actor): void {
  const own = plunderOf.of(actor.player);
  // Leaving out the current opponent makes sure that the new one differs. The minimum of three
  // victims keeps others to pick from, even at a low level.
  own.idTarget = diceOf(actor, 'plunder').pick(victimsFor(actor).filter(({ player }) => player.id !== own.idTarget)).player.id;
  tellTarget(actor);
}

/** Fights for chips. `pos` is the chosen option. After a victory the next opponent is drawn. */
function plunder(session: Session, { idTarget, pos }: RequestOf<typeof wire.CreatePKReq>): void {
  const { server, player } = session;
  const { chip, idTarget: offered } = plunderOf.of(player);
  const option = server.tables.row<s_talent_rob_item & { sk_id: number }>('s_talent_rob', { sk_id: pos });
  const victim = server.actorOf(idTarget);
  // A chip of 0 means that none has been chosen. These checks stand before `payTry`, so a refused
  // plunder costs no try.
  refuseUnless(option && chip && victim && idTarget === offered, `no plunder of ${idTarget} with option ${pos}`);
  payTry(session);
  // The dice are thrown before the fight because the whole prize is handed to it. With option 1
  // and a hit, the prize is 10 talent dust and 2 chips.
  const chips = diceOf(session, 'plunder').hits(CHIP_CHANCES[pos]) ? [{ itemType: chip, amount: CHIPS_AT_STAKE }] : [];
  const prize = [...packageOf(server, option.sk_gain_package), ...chips];
  const { won, idReport } = fightPlayer(session, idTarget, Ranking.talentRob, { keep: true, prize });
  // `i32Money` carries the id of the reward package here, not a sum of money. `i32ChangeValue` is
  // the number of chips won, 2 or 0. A defeat is recorded without either.
  const loot = won ? { i32Money: option.sk_gain_package, i32ChangeValue: chips.length * CHIPS_AT_STAKE } : {};
  addRecord(session, Ranking.talentRob, victim, {
    atker: player.id,
    defender: idTarget,
    atkwin: won,
    reportId: idReport,
    nData: chip,
    ...loot,
  });
  // After a defeat the try is gone but the opponent stays, so he can be attacked again.
  if (!won) return;
  addToAttribute(session, Attr.talentPlunderValue);
  countDeed(session, 'talentPlundered');
  // Calls `nextTarget` rather than `drawTarget`, so the opponent after a victory costs no
  // diamonds.
  nextTarget(session);
}

/**
 * Fights the robber of the robbery `idEvent`. A lost revenge can be repeated. After a victory the robbery gets the report of the revenge,
 * by which the client sees that it is avenged.
 */
function takeRevenge(session: Session, { idEvent }: RequestOf<typeof wire.CreateRobReventReq>): void {
  const { server, player, now } = session;
  // `i32Exp` is 1 on a robbery that the robber won. The player's own plunders are in the same list
  // but are recorded without it, so they can't be avenged.
  const robbery = recordsOf(session, Ranking.talentRob).find((record) => record.idEvent === idEvent && record.i32Exp);
  const robber = robbery && server.actorOf(Number(robbery.atker));
  refuseUnless(
    robbery && robber && now < Number(robbery.time) + server.tables.setting('TALENT_ROB_REVENGE_CD'),
    `no revenge for ${idEvent}`,
  );
  // After a won revenge, the robbery and the record of the revenge carry the same report id, and
  // this test finds the pair. After a lost one the robbery keeps its old id, nothing matches, and
  // another attempt is allowed.
  refuseUnless(!recordsOf(session, Ranking.talentRevenge).some(({ reportId }) => reportId === robbery.reportId), 'avenged already');
  const { nData } = robbery;
  // The prize is the kind of chip named in the robbery, whatever chip is chosen in the hall now.
  const prize = [{ itemType: Number(nData), amount: CHIPS_AT_STAKE }];
  const { won, idReport } = fightPlayer(session, robber.player.id, Ranking.talentRevenge, { keep: true, prize });
  if (won) Object.assign(robbery, { reportId: idReport });
  addRecord(session, Ranking.talentRevenge, robber, {
    atker: player.id,
    defender: robber.player.id,
    atkwin: won,
    reportId: idReport,
    nData,
  });
}

/**
 * Fights the robberies that are due, then returns the records including them.
 */
function recordsWithRobberies(actor: Actor) {
  const { server, player, now } = actor;
  // `splice(0)` empties the list while handing over its contents, so opening the records again
  // doesn't repeat the robberies. With `[30, 1]`, the first victim robbed the player 30 hours ago
  // and the second one 1 hour ago.
  for (const [n, hoursAgo] of plunderOf.of(player).robberiesDue.splice(0).entries()) {
    const robber = victimsFor(actor)[n];
    const sides = { left: strengthened(lineUpOf(robber), AMBUSH), right: lineUpOf(actor) };
    // The robber stands on the left, and `won` is his victory, not the player's. It therefore sets
    // `atkwin` and the `i32Exp` that makes revenge possible.
    const { won, idReport } = fightOffstage(server, { idTarget: player.id, topType: Ranking.talentRob }, [sides]);
    const loss = { nData: chipOf(talentType(32)), i32ChangeValue: won ? CHIPS_AT_STAKE : 0, i32Exp: Number(won) };
    // The fight happens now but is dated back, and the time limit for revenge counts from this
    // earlier time.
    const fought = { atker: robber.player.id, defender: player.id, atkwin: won, reportId: idReport, time: now - hoursAgo * HOUR_S };
    addRecord(actor, Ranking.talentRob, robber, { ...fought, ...loss });
  }
  return recordsOf(actor, Ranking.talentRob);
}
