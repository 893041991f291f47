/** The fields of a JSON body. Any other body has none. */
export function jsonFields(body: string): Record<string, unknown> {
  try {
    return Object(JSON.parse(body));
  } catch {
    return {};
  }
}
