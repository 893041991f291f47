/**
 * What differs from installation to installation: hosts, keys and salts. The page's record carries them under `deploy`;
 * none is built into the client. Hosts are written with their scheme and without a path; an empty one means no such service.
 */
export class DeploySettings {
  accountHost = '';
  /** For channel type 0. */
  testAccountHost = '';
  dataHost = '';
  /** For channel type 0. */
  testDataHost = '';
  wordFilterHost = '';
  /** The log host for builds that run in a page. */
  logHost = '';
  miniGameLogHost = '';
  /** Agreement documents and the like. */
  contentHost = '';
  /** Invitations, and the sign of life that the game gives once it is entered. */
  gatewayHost = '';
  /** Signs the requests to the invite service. Without it nobody can invite. */
  inviteSecret = '';
  /** Off only for the local world, whose account service has no certificate. */
  inviteSecure = true;
  /** The QQ host's pages of promotions. */
  promotionHost = '';
  staticDataHost = '';
  pictureHost = '';
  /** A channel partner's check of what players write. */
  partnerFilterHost = '';
  /** The text check of channel 8812, and what precedes the text in its signature. */
  portalFilterHost = '';
  portalFilterPrefix = '';
  /** Names this client to the account service's word check. */
  wordCheckKey = '';
  /** Names this game to the partner statistics of mini-game builds. */
  statisticsKey = '';
  /** Where the remote switches document is looked for when its own address keeps failing. */
  remoteSwitchesFallback = '';
  /** This mini-game, and the one of the customer service. */
  ownAppId = '';
  serviceAppId = '';
  /** Names this client to the account service's login check. */
  loginCheckKey = '';
  /** Makes the token of accounts that log in without a channel; the account service knows it too. */
  loginFreeSalt = '';
  /** The gate of the chat servers, without a scheme. */
  chatHost = '';
  chatPort = '7401';
  /** Off only where the chat servers have no certificate, as on a developer's machine. */
  chatSecure = true;
  /** Keeps a copy of the lines that players send; the second one is for pages opened with `chatDebug`. */
  chatLogHost = '';
  testChatLogHost = '';
  /** The questionnaire service, without a scheme, and what names this client to it. */
  questionnaireHost = '';
  questionnaireKey = '';
  /** Off only for the local world, which has no certificate. */
  questionnaireSecure = true;
  /** The account router of the channel that keeps phone bindings, and this game's key there. */
  phoneRouterHost = '';
  phoneRouterKey = '';
  /** The address query's key that brings up the operator's console. */
  consoleKey = 'PM';
  /** A player whose name holds it gets the console too. */
  consoleMarker = '[RJ]';
}
