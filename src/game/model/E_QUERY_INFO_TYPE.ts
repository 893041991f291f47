/** Which details of a player a request asks for. */
export enum E_QUERY_INFO_TYPE {
  eQIT_USER = 0,
  eQIT_ROB = 1,
  eQIT_MAP = 2,
  eQIT_ROBOT = 3,
  eQIT_SERVER_PK = 4,
  eQIT_SERVER_BATTLE = 5,
}
