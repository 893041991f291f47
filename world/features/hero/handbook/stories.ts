/** The texts of the biographies. */

/** The homes of heroes, by camp. */
export const homes: Readonly<Record<number, readonly [name: string, story: string]>> = {
  1: ['The Tide Coast', 'When the stars fell, the sea rose to look for them. Its people have lived on rooftops and decks ever since.'],
  2: ['Ember Canyon', 'A star came down here and has not cooled yet. The smiths say that it hums when a good blade is near.'],
  3: ['Silverwood', 'The trees caught the starlight in their leaves. Whoever grows up under them hears the wind speak in words.'],
  4: ['The High Pastures', 'So close to the empty sky, the storms have nothing to break on but the shepherds, who do not break.'],
  5: ['The Dawn Citadel', 'Its lamps have burnt since the first dark night. Its children swear to keep them lit until the stars return.'],
  6: ['The Edge of Night', 'Not everybody mourned the stars. Here they learnt to see without them, and saw what else was coming.'],
};

/** The trades, by profession. The story follows the hero's name. */
export const trades: Readonly<Record<number, readonly [name: string, story: string]>> = {
  1: ['Warrior', 'walks at the head of the company, and ends most quarrels before the others have caught up.'],
  2: ['Mage', 'keeps to the rear with a book or a grudge. The enemy notices only when the sky changes colour.'],
  3: ['Healer', 'counts the company every evening, and has not yet had to count one less.'],
  4: ['Guardian', 'stands wherever the blow will fall, and complains about the dents afterwards.'],
};

const F = 'Female';
const M = 'Male';

/** The profiles, by the heroes' names. */
export const profiles: Readonly<Record<string, readonly [sex: string, character: string, phrase: string]>> = {
  Rook: [M, 'Stubborn', 'Not through this gate.'],
  Nerida: [F, 'Curious', 'Hold your breath. This will sting.'],
  Corvin: [M, 'Charming', 'I was going to give it back.'],
  Isolde: [F, 'Proud', 'Winter can wait. I cannot.'],
  Maris: [M, 'Calm', 'Everything comes back with the tide.'],
  Yuki: [F, 'Shy', 'You did not see me.'],
  Pip: [F, 'Reckless', 'It was on fire when I found it.'],
  Borin: [M, 'Gruff', 'Give me that. You are holding it wrong.'],
  Sera: [F, 'Warm', 'Sit down. There is soup.'],
  Kaede: [F, 'Quick-tempered', 'Say that again.'],
  Ignis: [F, 'Imperious', 'Kneel, or at least duck.'],
  Drakon: [M, 'Blunt', 'Mother bit harder.'],
  Finn: [M, 'Dreamy', 'The oak says to go left.'],
  Wren: [F, 'Sly', 'Was this yours?'],
  Oakhart: [M, 'Patient', 'You call that a storm?'],
  Sylva: [F, 'Exact', 'One arrow will do.'],
  Zephyr: [M, 'Restless', 'I am only passing through.'],
  Elowen: [F, 'Gentle', 'Mind the seedlings.'],
  Tam: [M, 'Jumpy', 'Better not shake my hand.'],
  Gorm: [M, 'Loud', 'This is my quiet voice!'],
  Juno: [F, 'Dutiful', 'You have been warned.'],
  Merrow: [M, 'Scholarly', 'The storm sends its regards.'],
  Raiko: [F, 'Swift', 'It is already over.'],
  Thora: [F, 'Steadfast', 'Nobody stays behind.'],
  Arden: [M, 'Earnest', 'One star is enough to steer by.'],
  Lyra: [F, 'Cheerful', 'Sing along, it helps.'],
  Solenne: [F, 'Strict', 'The sun is up. Why are you not?'],
  Celeste: [F, 'Distant', 'Make a wish.'],
  Vex: [M, 'Secretive', 'Behind you.'],
  Nyx: [F, 'Serene', 'Close your eyes. It makes no difference.'],
  Morwen: [F, 'Wry', 'We shall settle up later.'],
  Thalassa: [F, 'Boundless', 'Come home.'],
  Pyrrhus: [M, 'Wrathful', 'Where did you get that torch?'],
  Aeolia: [F, 'Fickle', 'Oops.'],
  Taranis: [M, 'Solemn', 'I have not even begun to speak.'],
  Aurel: [M, 'Noble', 'It will be morning again.'],
  Erebus: [M, 'Weary', 'I have time.'],
};
