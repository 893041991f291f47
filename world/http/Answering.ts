/** What a service learns about a request besides its fields. */
export interface Asked {
  /** The body as text, for services that expect JSON. */
  readonly text: string;
  /** False for another device, such as a phone on the same network. */
  readonly fromThisMachine: boolean;
}

/** A web service. It gets the fields of a request and answers with plain text, or with anything else as JSON. */
export type Answering = (fields: URLSearchParams, asked: Asked) => string | object;

/** Web services by their paths, such as "/get_welcome". */
export type Routes = Record<string, Answering>;
