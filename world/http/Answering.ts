/** What a service knows of a request besides its fields. */
export interface Asked {
  /** The body as text, for services that are sent JSON. */
  readonly text: string;
  /** False for a phone on the same network. */
  readonly fromThisMachine: boolean;
}

/** What a web service answers to a request's fields: plain text, or anything else as JSON. */
export type Answering = (fields: URLSearchParams, asked: Asked) => string | object;

/** Web services by their paths, such as "/get_welcome". */
export type Routes = Record<string, Answering>;
