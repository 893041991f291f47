/**
 * The same type with functions instead of methods. Only for functions, the type checker compares exactly what they are given. So a line such
 * as `wx satisfies Exact<MiniGameApi>` does not compile if the client's view of a host contradicts the host's own definitions.
 */
export type Exact<T> = {
  [K in keyof T]: NonNullable<T[K]> extends (...given: infer Given) => infer Answer ? (...given: Given) => Exact<Answer> : T[K];
};
