import { getDefinitionByName } from '#platform/registry';

/** A member by its name; undefined if the object or the member is missing. */
export function GetObjVal(object: object | null | undefined, name: string): unknown {
  return (object as Record<string, unknown> | null | undefined)?.[name];
}

export const getClassFunc = GetObjVal;

/** Whether an object is of the class that is registered under this name. */
export function isType(object: unknown, name: string): boolean {
  const cls = getDefinitionByName(name);
  return typeof cls === 'function' && object instanceof cls;
}
