import type { Gamer } from '#world/game/testing/Gamer';

/** Goes from the main screen through the city to the mailbox. The city requests new mail only when it opens. */
export async function openMailbox(player: Gamer): Promise<void> {
  if (player.shows('WndMapEntrance')) await player.tap('WndBattle', 'btnFight');
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnMail');
  await player.sees('WndMail');
}

/**
 * Takes the attachments of the mail with this title, and leaves the player in the city. This is for the tests of features that send mail.
 */
export async function takeMail(player: Gamer, title: RegExp): Promise<void> {
  await openMailbox(player);
  await player.tap('WndMail', 'DataList', title);
  await player.tap('WndMailRead', 'BtnGet');
  await player.closeRewards();
  await player.close('WndMail');
}
