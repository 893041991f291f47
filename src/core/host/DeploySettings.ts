/**
 * The settings that differ between installations: hosts, keys and salts. The page's record contains them under `deploy`; the client has no
 * built-in values. Hosts are written with their scheme and without a path. An empty host means that there is no such service.
 */
export class DeploySettings {
  accountHost = '';
  /** The account host for channel type 0. */
  testAccountHost = '';
  dataHost = '';
  /** The data host for channel type 0. */
  testDataHost = '';
  wordFilterHost = '';
  /** The log host for page builds. */
  logHost = '';
  miniGameLogHost = '';
  /** The host of documents such as agreements. */
  contentHost = '';
  /** The host for invitations and for the heartbeat of the running game. */
  gatewayHost = '';
  /** The secret that signs requests to the invite service. Without it, invitations are not possible. */
  inviteSecret = '';
  /** Whether the invite service uses a secure connection. This is only false in the local world, which has no certificate. */
  inviteSecure = true;
  /** The host of the QQ promotion pages. */
  promotionHost = '';
  staticDataHost = '';
  pictureHost = '';
  /** The text filter of a channel partner. */
  partnerFilterHost = '';
  /** The text filter of channel 8812, and the text before the checked text in its signature. */
  portalFilterHost = '';
  portalFilterPrefix = '';
  /** The key of this client for the account service's word check. */
  wordCheckKey = '';
  /** The key of this game for the partner statistics of mini-game builds. */
  statisticsKey = '';
  /** The address of the remote switches document if the usual address keeps failing. */
  remoteSwitchesFallback = '';
  /** The app ids of this mini-game and of the customer service's. */
  ownAppId = '';
  serviceAppId = '';
  /** The key of this client for the account service's login check. */
  loginCheckKey = '';
  /** The salt for the tokens of accounts that log in without a channel. The account service has the same salt. */
  loginFreeSalt = '';
  /** The host of the chat servers' gate, without a scheme. */
  chatHost = '';
  chatPort = '7401';
  /** Whether the chat uses a secure connection. This is only false if the chat servers have no certificate, as in the local world. */
  chatSecure = true;
  /** The host that stores a copy of players' chat lines. The second one is for pages opened with `chatDebug`. */
  chatLogHost = '';
  testChatLogHost = '';
  /** The host of the questionnaire service, without a scheme, and the key of this client. */
  questionnaireHost = '';
  questionnaireKey = '';
  /** Whether the questionnaire service uses a secure connection. This is only false in the local world, which has no certificate. */
  questionnaireSecure = true;
  /** The account router of the channel that stores phone bindings, and the key of this game. */
  phoneRouterHost = '';
  phoneRouterKey = '';
  /** The key in the address query that opens the operators' console. */
  consoleKey = 'PM';
  /** Players whose name contains this text also get the console. */
  consoleMarker = '[RJ]';
}
