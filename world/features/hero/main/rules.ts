/*
 * Connects the raising and equipping of heroes with the rest of the world. Each answer hands the
 * fields of a request to a function that checks them and does the work. Whenever a hero is used
 * up, `heroSpent` takes off his equipment and returns the cost of his levels. The correction of
 * stars can run at every login, since it passes over heroes whose star is in the tables.
 */
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import { answerOk, type Feature } from '#world/game/Feature';
import { give } from '#world/game/goods';
import { heroSpent } from '#world/game/heroes';
import { heroShares } from '#world/game/power';
import { setEquipment, shareOfEquipment, takeEquipmentOff } from './equipment';
import { raiseLevel, raiseStar, returnLevels, returnToHighestStars } from './raising';

/** With this, a long-time player can raise his team by some levels. */
const SAVED_EXPERIENCE = 2_000_000;

/** The requests of the hero window: levels, stars and equipment. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => give(actor, [{ itemType: Item.heroExperience, amount: SAVED_EXPERIENCE }]),
  atLogin: returnToHighestStars,
  answers: [
    answerOk(wire.CreateCardUpLev, wire.OnCardUpLevRet, (session, { idCard, levels }) => raiseLevel(session, idCard, levels)),
    answerOk(wire.CreateUPSTARReq, wire.OnUPSTARRet, (session, { idCard, idMaterials }) => raiseStar(session, idCard, idMaterials)),
    answerOk(wire.CreateEquipSet, wire.OnEquipSetRet, (session, { idCard, IDs }) => setEquipment(session, idCard, IDs)),
  ],
  adds: [heroShares.add(shareOfEquipment), heroSpent.on(takeEquipmentOff), heroSpent.on(returnLevels)],
});
