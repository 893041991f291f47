/** Another player who may appear on the running map. */
export class RunMapRole {
  id = 0;
  name = '';
  lookFace = 0;
  qua = 0;
  avatarUrl = '';
  dressId = 0;
  titleId = 0;
  prestige = 0;
  horseType = 0;
}
