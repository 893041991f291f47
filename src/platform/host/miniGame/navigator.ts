/** Some libraries read `navigator` while they load, but mini-game hosts have none. Import this module before them. */
const scope = globalThis as { navigator?: object };
scope.navigator ??= { userAgent: '', platform: '' };

export {};
