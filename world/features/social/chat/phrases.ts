/** The lines that residents and invented players say. "#3#" stands for a face. */
export const SMALL_TALK = [
  'Good evening, everyone! #1#',
  'Which camp is best for a first team?',
  'Finally past that boss #7#',
  'Anybody looking for an active guild?',
  'Ten scrolls, and not one five-star #10#',
  'Do not forget your chest before you go to bed.',
  'Put your healer in the back row, trust me.',
  'Add me, I send a gift every day #6#',
  'The arena is fierce this week.',
  'Who else is stuck in the trial tower?',
  'Three of one camp already give a bonus.',
  'My eudemon has hatched! #5#',
  'Save your diamonds for the ten draws.',
  'Thanks for the red envelope #2#',
  'Speed decides more battles than you think.',
  'Is the forge worth it before level 30?',
  'One more map, then I sleep #12#',
  'Two quick fights a day are free.',
  'Welcome to all newcomers #3#',
  'That last fight was close #9#',
];

export const PRIVATE_ANSWERS = [
  'Good to hear from you! #1#',
  'I am in the tower just now. Talk later?',
  'Ha, the same happened to me #2#',
  'Your gift is on its way #6#',
];
