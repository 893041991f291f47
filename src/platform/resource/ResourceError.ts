/** A resource that cannot be loaded. */
export class ResourceError extends Error {
  readonly code = 1001;

  constructor(
    readonly url: string,
    reason = 'cannot be loaded',
  ) {
    super(`${url}: ${reason}`);
  }
}
