import { Attr } from '#wire/Attr';
import { refuseUnless } from './Feature';
import { startRunning } from './features/mainLine';
import { tellMapGoals } from './goals';
import { addHero, amountOf, give, setAttribute, take } from './goods';
import type { Session } from './Session';

/** What operators can do to their own player, by the word that the console sends. Numbers follow it. */
const commands: Record<string, (session: Session, a: number, b: number) => void> = {
  additem: (session, itemType, amount) => give(session, [{ itemType, amount: amount || 1 }]),
  DelItem2: (session, itemType, amount) => take(session, [{ itemType, amount: amount || amountOf(session.player, itemType) }]),
  addcard: (session, cardType, level) => addHero(session, cardType, level || 1),
  addmoney: (session, amount) =>
    give(
      session,
      [Attr.gold, Attr.diamonds].map((itemType) => ({ itemType, amount: amount || 1_000_000 })),
    ),
  lev: (session, level) => setAttribute(session, Attr.teamLevel, level),
  addgvlev: (session, level) => setAttribute(session, Attr.growthVipLevel, level),
  /** The highest main map passed. */
  map: (session, map) => {
    setAttribute(session, Attr.highestMap, map);
    startRunning(session);
    tellMapGoals(session);
  },
};

/** Carries out a line of the operator's console, such as "additem 101 5000". */
export function runCommand(session: Session, line: string): void {
  refuseUnless(session.server.settings.isOperator?.(session.uid), 'no operator');
  const [word, ...numbers] = line.trim().split(/\s+/);
  const command = Object.hasOwn(commands, word) ? commands[word] : undefined;
  refuseUnless(command && numbers.every((n) => /^\d{1,15}$/.test(n)), `no command: ${line}`);
  command(session, Number(numbers[0] ?? 0), Number(numbers[1] ?? 0));
}
