/** The fields of a body that is JSON; none of any other. */
export function jsonFields(body: string): Record<string, unknown> {
  try {
    return Object(JSON.parse(body));
  } catch {
    return {};
  }
}
