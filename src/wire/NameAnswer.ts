/** The answers to the name that a player wants for himself. */
export enum NameAnswer {
  accepted = 0,
  taken = 1,
  cannotPay = 2,
  /** The name is empty, too long, or has characters that are not allowed. */
  impossible = 3,
}
