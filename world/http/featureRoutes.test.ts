import { expect, test } from 'vitest';
import { joinRoutes, type RoutedWorld } from './featureRoutes';

const world = { origin: 'http://here' } as RoutedWorld;
const feature = (file: string, path: string) => ({ file, module: { routes: ({ origin }: RoutedWorld) => ({ [path]: () => origin }) } });

test('the routes of features are joined, and a path given twice names both givers', () => {
  const [poll, invite] = [feature('poll/routes.ts', '/poll'), feature('invite/routes.ts', '/invite')];
  expect(Object.keys(joinRoutes([poll, invite], world, ['/login']))).toEqual(['/poll', '/invite']);
  expect(() => joinRoutes([poll, feature('other/routes.ts', '/poll')], world, [])).toThrow(/poll\/routes.ts.*other\/routes.ts/);
  expect(() => joinRoutes([poll], world, ['/poll'])).toThrow('twice');
});
