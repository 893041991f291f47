import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';

/** What tells the tournament of one server from that of all. */
export interface Edition {
  readonly topType: number;
  readonly func: number;
  readonly firstSeason: number;
  readonly form: number;
  readonly chat: number;
  /** The item that lends the guess points its picture. */
  readonly points: number;
  readonly rulesText: number;
  readonly tooEarlyText: number;
}

export const IN_SERVER: Edition = {
  topType: Ranking.masterServer,
  func: Func.masterServer,
  firstSeason: 1,
  form: FormType.masterServer,
  chat: E_CHAT_TYPE.eCT_CHAMPION,
  points: 168,
  rulesText: 1000000,
  tooEarlyText: 320000118,
};

export const CROSS_SERVER: Edition = {
  topType: Ranking.masterCrossServer,
  func: Func.masterCrossServer,
  firstSeason: 2,
  form: FormType.masterCrossServer,
  chat: E_CHAT_TYPE.CS_NORMAL,
  points: 169,
  rulesText: 1000001,
  tooEarlyText: 320000119,
};

export const EDITIONS = [IN_SERVER, CROSS_SERVER];

export const editionOf = (topType: number): Edition | undefined => EDITIONS.find((edition) => edition.topType === topType);

/** The places of the podium, whose holders can be liked. */
export const PODIUM = [1, 2, 3];

/** What can be staked on a match. */
export const [LEAST_STAKE, STAKE_LIMIT] = [10, 100];
