/** Where a line of chat is read. */
export enum E_CHAT_TYPE {
  eCT_WORLD = 1,
  eCT_GUILD = 6,
}
