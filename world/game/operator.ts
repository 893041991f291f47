import type { Actor } from './Actor';
import { refuseUnless } from './Feature';

/** Runs a line of the operators' console, such as "additem 101 5000". The features define the commands. */
export function runCommand(actor: Actor, line: string): void {
  const { settings, rules } = actor.server;
  refuseUnless(settings.isOperator?.(actor.player.uid), 'no operator');
  const [word, ...numbers] = line.trim().split(/\s+/);
  const command = rules.commandOf(word);
  refuseUnless(command && numbers.every((n) => /^\d{1,15}$/.test(n)), `no command: ${line}`);
  // `length` includes the actor.
  const length = Math.max(numbers.length, command.length - 1);
  command(actor, ...Array.from({ length }, (_, i) => Number(numbers[i] ?? 0)));
}
