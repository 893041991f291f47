/** Libraries look at the browser while they load; mini-game hosts have none. To be imported before them. */
const scope = globalThis as { navigator?: object };
scope.navigator ??= { userAgent: '', platform: '' };

export {};
