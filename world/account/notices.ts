/** The operator's notices for the players. */

const head = (text: string) => `<font color="0xB8620A">${text}</font>`;

/**
 * The maintenance paragraph repeats by hand what `gameServers` holds for server 3. When
 * `inMaintenance` changes there, this text has to change too.
 */
const notice = `${head('Welcome to Starveil!')}

The last star has woken, and with it your world. It runs on the machine of whoever has started it, and nowhere else.

${head('Gifts for newcomers')}
Two heroes and five summons wait for you as soon as you enter.

${head('Maintenance')}
Frostgorge (S3) is being worked on. All other servers are open.

${head('Idle rewards')}
Your team fights on while you are away, for up to twelve hours. Come back and collect!`;

/**
 * Line breaks in the template are part of the text, so indenting these lines would put blanks into
 * the notice.
 */
const preNotice = `${head('In the next update')}

1. A new hero: the Aurora Singer
2. The end of the arena season, with its rewards
3. Battles load faster

${head('Later this season')}
The guilds go to war again, and the mines open a deeper vein. The spring festival returns with lanterns, red envelopes and the beast of the year.

${head('When')}
Updates come on Thursday mornings. The servers are closed for about an hour, and your team earns on meanwhile.`;

const strategy = `${head('A first team')}

Put heroes with a shield in front, healers and archers behind them.
Three heroes of one camp make the whole team stronger.

${head('When a boss is too strong')}
Raise your heroes, give them the best equipment in your bag, and let the team earn for a while. A quick fight brings hours of income at once.

${head('Every day')}
Empty the chest, do the daily tasks, and follow the red dots: each of them leads to something that waits for you.`;

/**
 * The three texts travel as one string, the `content` of `/get_notify`, in this order. `====`
 * marks where one ends and the next begins, so none of them may contain it.
 */
export const noticeText = [notice, preNotice, strategy].join('====');

/** The copy button copies the number after the colon. */
export const groupText = 'Players’ group：100200300====Follow us: ====Starveil';

/** The client removes empty lines from agreements, so each one gets a blank. */
const spaced = (text: string) => text.replaceAll('\n\n', '\n \n');

/**
 * `spaced` runs once, when the module loads. Paragraphs must be one empty line apart: of three
 * line breaks in a row only the first two are replaced, which leaves an empty line behind. Two
 * routes of the data server return this same string.
 */
export const userAgreement = spaced(`User agreement

1. What this is about
These terms hold for this local world. By entering the game you accept them.

2. Your account
Accounts are kept in a folder on the machine that runs the servers. Please do not use a password that you use elsewhere.

3. Playing together
Treat other players with respect. Do not use faults of the game to your advantage; tell us about them.

4. Virtual goods
Currencies, heroes and items have no value outside the game, and no purchase costs anything here.

5. Changes
The game may change at any time. What matters is announced in the notices.

6. Age
The game is made for players of 12 and older. Take breaks, and have a good time.`);

/**
 * What it says about passwords depends on `Accounts.signUp`, which stores the salt and hash from
 * `hashPassword` and not its input. A change to what is saved with an account has to be reflected
 * here.
 */
export const privacyPolicy = spaced(`Privacy policy

1. What is kept
The account name that you type and your progress in the game, in a folder on the machine that runs the servers. Of a password only a hash is kept.

2. What it is used for
To let you go on playing. Nothing is sent anywhere else.

3. For how long
Until that folder is deleted. Your browser keeps your settings.

4. Questions
The documents beside the source code say how everything works.`);
