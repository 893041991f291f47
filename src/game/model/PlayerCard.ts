/** A hero of another player. Features with lists of their own set the values that the server does not send with the player's details. */
export class PlayerCard {
  idCard = 0;
  card_type = 0;
  /** His position in the formation. */
  pos = 0;
  lev = 0;
  star = 0;
  skinID = 0;

  name = '';
  soul_lev = 0;
  awake_id = 0;
  destiny_lev = 0;
  destiny_shape = 0;
  toptenz_pos = 0;
  fight_pos = 0;
  refine_soul = 0;
  superEvolutionNum = 0;
  golden_lev = 0;
}
