/** The week cards that a player has. */
import { WeekCardInfo } from '#wire/Msgh5new';
import { WEEK_CARD_ATTRIBUTES } from '#wire/WeekCard';
import type { Actor } from '#world/game/Actor';
import { attributeOf, setAttribute } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

interface Card {
  readonly nEndTime: number;
  /** 1 if today's reward was claimed, otherwise 0. */
  readonly u8IsSign: number;
}

/** The cards that have no attributes of their own. */
const records = playerPart('activity/weekCards', (): Record<number, Card> => ({}));

export function weekCardOf({ player }: Actor, type: number): Card {
  const attributes = WEEK_CARD_ATTRIBUTES[type];
  if (attributes) return { nEndTime: attributeOf(player, attributes.end), u8IsSign: attributeOf(player, attributes.claimed) };
  return records.of(player)[type] ?? { nEndTime: 0, u8IsSign: 0 };
}

export const hasWeekCard = (actor: Actor, type: number): boolean => weekCardOf(actor, type).nEndTime > actor.now;

export function changeWeekCard(actor: Actor, type: number, change: Partial<Card>): void {
  const card = { ...weekCardOf(actor, type), ...change };
  const attributes = WEEK_CARD_ATTRIBUTES[type];
  if (attributes) {
    setAttribute(actor, attributes.end, card.nEndTime);
    setAttribute(actor, attributes.claimed, card.u8IsSign);
  } else records.of(actor.player)[type] = card;
  tellWeekCards(actor);
}

export function tellWeekCards(actor: Actor): void {
  const cards = Object.entries(records.of(actor.player)).map(([type, card]) => ({ cardType: Number(type), ...card }));
  actor.send(WeekCardInfo, cards);
}
