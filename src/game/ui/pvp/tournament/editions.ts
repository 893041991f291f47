import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';

/** The differences between the server's own tournament and that of all servers. */
export interface Edition {
  readonly topType: number;
  readonly func: number;
  readonly firstSeason: number;
  readonly form: number;
  readonly chat: number;
  /** The item whose picture is used for the guess points. */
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

/** The places that are shown on the podium. Players can like them. */
export const PODIUM = [1, 2, 3];

/** The lowest and the highest stake on a match. */
export const [LEAST_STAKE, STAKE_LIMIT] = [10, 100];
