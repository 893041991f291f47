/** A hero of another player. What the server does not send with his details is filled by the features that have lists of their own. */
export class PlayerCard {
  idCard = 0;
  card_type = 0;
  /** His place in the formation. */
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
