/** The fields that a singleton keeps at a relogin according to its class, such as "ZXDecorateMgr.held". */
export function keptBy(instance: object): string[] {
  const cls: { name: string; keptAtRelogin?: readonly string[] } = instance.constructor;
  return (cls.keptAtRelogin ?? []).map((member) => `${cls.name}.${member}`);
}
