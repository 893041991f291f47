/** What a singleton's class says that it keeps at a relogin, such as "ZXDecorateMgr.held". */
export function keptBy(instance: object): string[] {
  const cls: { name: string; keptAtRelogin?: readonly string[] } = instance.constructor;
  return (cls.keptAtRelogin ?? []).map((member) => `${cls.name}.${member}`);
}
