import { readdirSync, readFileSync } from 'node:fs';

/** The whole code of the game as one text, without tests and comments. */
export const gameCode = (): string =>
  readdirSync('src/game', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/\.test\.ts$|\btesting\b/.test(file))
    .map((file) => readFileSync(`src/game/${file}`, 'utf8').replace(/^\s*(\/\/|\/?\*).*$/gm, ''))
    .join('\n');
